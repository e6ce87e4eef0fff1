/*
 * Looks up vouchers by code and turns one into a guest player when it is first validated. The
 * voucher's state steers this: ACTIVE becomes CONFIRMED and creates the guest, while a later
 * validation only reports the state. The login routes and the voucher routes share the same two
 * operations.
 */
import type { Context } from 'hono';
import { createPlayer } from '../data/players';
import { refuse } from '../refuse';
import { settings } from '../settings';
import type { AddRoutes } from './AddRoutes';

const GUEST_LEVEL = 3;

/** Vouchers by which guests of a venue sign in and pay. */
export const venueVouchers: AddRoutes = (app, world) => {
  const voucherOf = (code: string | undefined) =>
    world.venueVouchers.find((voucher) => voucher.code === code) ?? refuse(404, 321);
  const view = ({ code, state }: ReturnType<typeof voucherOf>) => ({ code, state, voucherState: state });

  async function validate(context: Context) {
    // The body is read only on routes without a code in their path.
    const voucher = voucherOf(context.req.param('code') ?? (await context.req.json()).code);
    if (!['ACTIVE', 'VALIDATED', 'CONFIRMED'].includes(voucher.state)) refuse(400, 'VOUCHER_WRONG_STATE');
    // Changing the state here keeps a repeated call from adding a second guest. No await stands
    // between the test and the change, so two requests can't both get through.
    if (voucher.state === 'ACTIVE') {
      voucher.state = 'CONFIRMED';
      // The voucher's code serves as the guest's email, and its whole balance becomes gaming
      // money.
      world.players.push(
        createPlayer(
          {
            id: world.nextId(),
            firstName: 'Guest',
            lastName: '',
            email: voucher.code,
            password: settings.APP_VOUCHER_LOGIN_PASSWORD ?? '',
            registrationLevel: GUEST_LEVEL,
            money: { gaming: voucher.balance, bonus: 0, winning: 0 },
            accepted: '2',
          },
          world.startedAt,
        ),
      );
    }
    return context.json(view(voucher));
  }

  app.get('/api/v2/vouchers/:code/login', (context) => context.json(view(voucherOf(context.req.param('code')))));
  app.put('/api/v2/vouchers/login', validate);
  app.put('/api/v2/vouchers/:code/login', validate);

  app.get('/api/v1/vouchers/voucher/:code', (context) => context.json(view(voucherOf(context.req.param('code')))));
  app.post('/api/v1/vouchers/voucher/validate', validate);
};
