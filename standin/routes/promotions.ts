/*
 * Serves the pages and lists of a promotion under its own path and with its own sessions. Each
 * route gets the player through playerOf and that player's collection through collectionOf. A page
 * opened with a barcode first enters the ticket and then draws, so the news and the new ticket
 * appear together. Sessions and collections are held in memory.
 */
import type { Context } from 'hono';
import { getCookie, setCookie } from 'hono/cookie';
import { DAY } from '../data/durations';
import { SAM } from '../data/playerIds';
import { appPages, couponPage, page } from '../data/symbolPages';
import { type Collection, createCollection, entryOf, NETTLECREST, ticketOf } from '../data/symbols';
import { refuse } from '../refuse';
import { ownerOf } from '../tokens';
import type { AddRoutes } from './AddRoutes';

const SITE = '/kv-symbols';

/** The outside promotion service: it knows players by the platform's sign-on, and then by a cookie of its own. */
export const promotions: AddRoutes = (app, world) => {
  // From session id to the player's number as text.
  const sessions = new Map<string, string>();

  function playerOf(context: Context): string {
    const known = sessions.get(context.req.query('JSESSIONID') ?? getCookie(context, 'JSESSIONID') ?? '');
    // The token stands in the address as it is, so that its "+" reads as a blank.
    const token = context.req.query('token')?.replaceAll(' ', '+');
    // A token takes precedence over a running session: if it has no owner, the request is refused
    // even with a good cookie.
    const player = token ? ownerOf(world, 'refresh', atob(token)) : known;
    if (!player) return refuse(401, 'SC_USER_UNAUTHORIZED');
    // A new session starts only when the player changes, so repeating the same token keeps the old
    // id.
    if (player !== known) {
      const id = crypto.randomUUID().replaceAll('-', '').toUpperCase();
      sessions.set(id, player);
      setCookie(context, 'JSESSIONID', id, { path: SITE, httpOnly: true });
    }
    return player;
  }

  // The key is made a text because the sessions hold players as texts, and a Map would not find a
  // number by its text.
  const collections = new Map<string, Collection>([[String(SAM), createCollection(world.startedAt)]]);

  function collectionOf(context: Context): Collection {
    const player = playerOf(context);
    if (!collections.has(player)) collections.set(player, { entries: [], coupons: [], tickets: [] });
    // The cast holds because the line before has filled any gap.
    return collections.get(player) as Collection;
  }

  // Each outcome comes back as a sentence for the page, also when nothing was entered.
  function enter({ entries, tickets }: Collection, barcode: string, promotion = NETTLECREST) {
    if (!/^\d{12,}$/.test(barcode)) return 'That is not the barcode of a ticket.';
    // Looks through the collections of all players, so a ticket counts once for everybody
    // together.
    const isKnown = [...collections.values()].some((each) => each.tickets.some((ticket) => ticket.barcode === barcode));
    if (isKnown) return 'This ticket has been entered before.';
    const now = world.clock.now();
    tickets.unshift(ticketOf(promotion, now, barcode, 1));
    if (promotion === NETTLECREST) return 'Your ticket has brought you a symbol.';
    // The date is counted from the start of the world, not from the moment of entry.
    entries.unshift(entryOf(promotion, now, world.startedAt + 20 * DAY));
    return 'Your ticket is in the drawing.';
  }

  // The pattern admits just these three names, which is what makes the cast to a key of Collection
  // hold.
  app.get(`${SITE}/api/protected/:list{entries|coupons|tickets}`, (context) => {
    const found = narrowed(collectionOf(context), context.req.query('promotion'));
    const items = found[context.req.param('list') as keyof Collection];
    return context.json({ list: items.map(({ promotion: _promotion, ...item }) => item) });
  });

  app.get(`${SITE}/app/:file`, (context) => {
    const draw = appPages[context.req.param('file')] ?? refuse(404, 'NOT_FOUND');
    const collection = collectionOf(context);
    const { barcode, promotion } = context.req.query();
    // Has to run before narrowed, which copies into new arrays and would miss a ticket added
    // later.
    const news = barcode && enter(collection, barcode, promotion);
    return context.html(page('Nettlecrest', draw(narrowed(collection, promotion)), news));
  });

  app.get(`${SITE}/coupon/coupon.jsp`, (context) => {
    const coupon = collectionOf(context).coupons.find(({ id }) => id === context.req.query('id'));
    return context.html(couponPage(coupon ?? refuse(404, 'NOT_FOUND')));
  });
};

function narrowed({ entries, coupons, tickets }: Collection, wanted?: string): Collection {
  // Without a wanted promotion everything belongs.
  const belongs = ({ promotion }: { promotion: string }) => !wanted || promotion === wanted;
  return { entries: entries.filter(belongs), coupons: coupons.filter(belongs), tickets: tickets.filter(belongs) };
}
