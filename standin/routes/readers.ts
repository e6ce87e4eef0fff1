import { MINUTE } from '../data/durations';
import { refuse } from '../refuse';
import type { AddRoutes } from './AddRoutes';

/** A phone that has vanished doesn't block a terminal for good. */
const LOCK_TIME = MINUTE;

/** The Bluetooth readers of a shop's terminals: each serves one cart at a time. */
export const readers: AddRoutes = (app, { readerLocks, clock }) => {
  const path = '/api/v2/carts/:cart/dongle-lock';

  app.put(path, async (context) => {
    const cartId = context.req.param('cart');
    const isFree = ({ id }: { id: string | number }) => {
      const lock = readerLocks.get(String(id));
      return !lock || lock.cartId === cartId || lock.until < clock.now();
    };
    const reader = (await context.req.json()).find(isFree) ?? refuse(409, 'DONGLE_NOT_AVAILABLE');
    readerLocks.set(String(reader.id), { cartId, until: clock.now() + LOCK_TIME });
    return context.json(reader);
  });

  app.delete(path, async (context) => {
    const id = String((await context.req.json()).id);
    if (readerLocks.get(id)?.cartId === context.req.param('cart')) readerLocks.delete(id);
    return context.body(null, 204);
  });
};
