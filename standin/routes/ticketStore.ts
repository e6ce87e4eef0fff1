/*
 * Lets players keep, list, change and remove paper tickets in their own storedTickets list. Adding
 * looks a ticket up among those of the world and stores a new record around its wager. Prizes
 * aren't written at that point; withPrizes is applied whenever the list or a single ticket is
 * read. A separate lookup finds a ticket without storing it.
 */
import type { Context } from 'hono';
import type { PlayerTicket } from 'site/externalServices/qz/models/PlayerTicketModel';
import { pageOf } from '../pageOf';
import { refuse } from '../refuse';
import { findTicket, withPrizes } from '../tickets';
import { playerOf } from '../tokens';
import type { AddRoutes } from './AddRoutes';

/** The paper tickets that players keep in the app. */
export const ticketStore: AddRoutes = (app, world) => {
  const path = '/api/v1/ticket-store/draw-games/wagers';
  const storeOf = (context: Context) => playerOf(context, world).storedTickets;
  const ticketOf = (context: Context) =>
    storeOf(context).find(({ wager }) => String(wager.id) === context.req.param('id')) ??
    refuse(404, 'TICKET_NOT_FOUND');

  app.get(path, (context) => {
    const { 'date-from': from = 0, 'date-to': to = Number.MAX_SAFE_INTEGER, page } = context.req.query();
    // Keeps tickets whose span of draws overlaps the range asked for, even in part. Draws from 10
    // to 20 match a range from 15 to 30, since 20 >= 15 and 10 <= 30.
    const found = storeOf(context)
      .filter(({ wager }) => Number(wager.drawEndDate) >= Number(from) && Number(wager.drawStartDate) <= Number(to))
      .map((ticket) => withPrizes(world, ticket));
    // Without a page the whole list goes out, and the paging fields are left out.
    if (page === undefined) return context.json({ tickets: found });
    const { items, ...around } = pageOf(context, found, 50);
    return context.json({ tickets: items, ...around });
  });

  app.post(path, async (context) => {
    const store = storeOf(context);
    const wanted: { serialNumber: string }[] = await context.req.json();
    // The whole list is checked before the store is touched, so one refused ticket means that none
    // is added.
    const added = wanted.map(({ serialNumber }): PlayerTicket => {
      const ticket = findTicket(world, serialNumber) ?? refuse(404, 'TICKET_NOT_FOUND');
      const isKept = ({ storedTickets }: { storedTickets: PlayerTicket[] }) =>
        storedTickets.some((each) => each.serialNumber === ticket.serialNumber);
      // The player's own store comes before the search through all players, so that a ticket
      // already held here isn't reported as somebody else's.
      if (isKept({ storedTickets: store })) refuse(400, 'TICKET_ALREADY_EXISTS');
      if (world.players.some(isKept)) refuse(400, 'TICKET_ASSIGNED_TO_ANOTHER_PLAYER');
      return { serialNumber: ticket.serialNumber, wager: ticket.wager, ticketType: 'PAPER', sentToSecondChance: false };
    });
    store.unshift(...added);
    return context.json(added[0]);
  });

  app.get(`${path}/:id`, (context) => context.json(withPrizes(world, ticketOf(context))));
  app.put(`${path}/:id`, async (context) => {
    const { sentToSecondChance, ticketType } = await context.req.json();
    return context.json(Object.assign(ticketOf(context), { sentToSecondChance, ticketType }));
  });
  app.delete(`${path}/:id`, (context) => {
    const ticket = ticketOf(context);
    const store = storeOf(context);
    // Removes in place, because the array belongs to the player. The ticket must be the very
    // object from this store: for a copy, indexOf would give -1 and splice would remove the last
    // ticket instead.
    store.splice(store.indexOf(ticket), 1);
    return context.body(null, 204);
  });

  app.post('/api/v1/draw-games/transaction-lookup', async (context) => {
    playerOf(context, world);
    const { wagers } = await context.req.json();
    const ticket = findTicket(world, wagers[0]?.serialNumber);
    // An unknown ticket is an ordinary answer here, with a status and an empty list, not a 404.
    return context.json(ticket ? { status: 'FOUND', wagers: [ticket.wager] } : { status: 'NOT_FOUND', wagers: [] });
  });
};
