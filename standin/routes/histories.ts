/*
 * Answers questions about a player's past purchases from that player's own tickets, money
 * movements and orders. Since only the signed-in player's record is searched, the id of another
 * player's ticket or order is simply not found. Each list is filtered by the query, where an
 * absent parameter does not restrict anything. The first version's ticket list and the orders are
 * cut by paged, the other lists come whole. Nothing stored is changed.
 */
import type { Context } from 'hono';
import type { Ticket } from '../data/purchases';
import { refuse } from '../refuse';
import { playerOf } from '../tokens';
import type { AddRoutes } from './AddRoutes';

/** What a player has played, won and ordered. */
export const histories: AddRoutes = (app, world) => {
  const ticketsOf = (context: Context) => playerOf(context, world).purchases.tickets;

  app.get('/api/v1/players/self/transactions/lottery', (context) => {
    const query = context.req.query();
    // Any txType asks for validations and makes the other parameter irrelevant. Otherwise quotes
    // around the type are dropped, so "WAGER" with its quotes finds WAGER, and an empty type finds
    // all types.
    const type = query.txType ? 'VALIDATION' : (query.lotteryTransactionType ?? '').replaceAll('"', '');
    const found = ticketsOf(context).filter(
      (ticket) =>
        isWithin(ticket.transactionDate, query) &&
        (!type || ticket.lotteryTransactionType === type) &&
        (!query.productId || String(ticket.product) === query.productId),
    );
    // The list leaves out each ticket's body; asking for a single ticket by id returns it.
    return context.json(paged(context, 'transactions', found.map(withoutBody)));
  });

  app.get('/api/v1/players/self/transactions/lottery/:id', (context) =>
    context.json(
      ticketsOf(context).find(({ id }) => String(id) === context.req.param('id')) ?? refuse(404, 'TICKET_NOT_FOUND'),
    ),
  );

  app.get('/api/v2/players/self/transactions/lottery', (context) => {
    const { globalTransactionId, product, lotteryTransactionType, startDrawNumber, endDrawNumber } =
      context.req.query();
    // A transaction id finds the ticket itself and also those whose wonBy names it. Draw numbers
    // match by overlap: a ticket for draws 100 to 110 is found with start 105 and end 120, as 110
    // >= 105 and 100 <= 120. A missing draw number counts as 0.
    const found = ticketsOf(context).filter(
      (ticket) =>
        (!globalTransactionId || [ticket.globalTransId, ticket.wonBy].includes(globalTransactionId)) &&
        (!product || String(ticket.product) === product) &&
        (!lotteryTransactionType || ticket.lotteryTransactionType === lotteryTransactionType) &&
        (!startDrawNumber || (ticket.endDrawNumber ?? 0) >= Number(startDrawNumber)) &&
        (!endDrawNumber || (ticket.startDrawNumber ?? 0) <= Number(endDrawNumber)),
    );
    // Reversing works in place, but on the new array made by filter, so the stored tickets keep
    // their order.
    return context.json({ transactions: found.reverse() });
  });

  app.get('/api/v1/players/self/account/linked-transactions', (context) => {
    const ticket = ticketsOf(context).find(({ id }) => String(id) === context.req.query('id'));
    // An unknown id gives an empty list here, not a 404.
    return context.json({ transactions: ticket ? [ticket] : [] });
  });

  app.get('/api/v2/players/self/account/transactions', (context) => {
    const { money } = playerOf(context, world).purchases;
    return context.json({
      transactions: money.filter(({ transactionDate }) => isWithin(transactionDate, context.req.query())),
    });
  });

  app.get('/api/v2/players/self/orders', (context) => {
    const query = context.req.query();
    const found = playerOf(context, world).purchases.orders.filter(
      ({ timestampCreate, status }) => isWithin(timestampCreate, query) && (!query.status || status === query.status),
    );
    return context.json(paged(context, 'orders', found));
  });
  app.get('/api/v2/players/self/orders/cart/:id', (context) => {
    const { orders } = playerOf(context, world).purchases;
    return context.json(
      orders.find(({ cartId }) => cartId === context.req.param('id')) ?? refuse(404, 'ORDER_NOT_FOUND'),
    );
  });
  app.get('/api/v2/players/self/orders/:id', (context) => {
    const { orders } = playerOf(context, world).purchases;
    const wanted = context.req.param('id');
    // The same path takes either the uuid or the numeric id, the latter compared as text.
    return context.json(
      orders.find(({ id, uuid }) => uuid === wanted || String(id) === wanted) ?? refuse(404, 'ORDER_NOT_FOUND'),
    );
  });
};

const withoutBody = ({ body: _body, ...ticket }: Ticket) => ticket;

/**
 * Both bounds are included, and the upper one reaches to the end of its second: with date-to 5000,
 * a time of 5999 still matches.
 */
const isWithin = (time: number, { 'date-from': from, 'date-to': to }: Record<string, string>) =>
  (!from || time >= Number(from)) && (!to || time <= Number(to) + 999);

/** Pages are counted from 1; the next one is named in full. */
function paged<Item>(context: Context, name: string, items: Item[]) {
  // Without a size the whole list is one page.
  const { page = 1, size = items.length } = context.req.query();
  // With 25 items and size 10, page 2 ends at 20 and names page 3. Page 3 ends at 30, returns
  // items 21 to 25 and names no further page.
  const end = Number(page) * Number(size);
  // Starting from the request's own address keeps its filters; only the page number changes.
  const next = new URL(context.req.url);
  next.searchParams.set('page', String(Number(page) + 1));
  return {
    [name]: items.slice(end - Number(size), end),
    ...(items.length > end && { nextPageUrl: next.href }),
  };
}
