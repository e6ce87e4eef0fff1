import { useStandIn } from 'standin/testing';
import { expect, test } from 'vitest';
import { KenoDrawCache } from './KenoDrawCache';
import { type KenoTicket, KenoTicketDraw } from './KenoTicketDraw';
import { kenoGame } from './kenoGame';
import { getTicketPrizePool } from './ticketPrize';

const standIn = useStandIn();

test('a ticket has a card in each of its draws, with the prize of that draw', async () => {
  const yesterday = new Date(Date.now() - 86_400_000).toISOString().slice(0, 10);
  await standIn.setClock(`${yesterday}T17:02:00Z`);
  await fetch('/stand-in/keno/tickets', { method: 'POST' });
  await standIn.signIn();
  const open = (await KenoDrawCache.getCurrentDraws(kenoGame())).open.id;
  const drawsOf = ({ tickets }: { tickets: KenoTicket[] }) => tickets.map(({ drawId }) => drawId - open);

  expect((await KenoTicketDraw.getMyTickets(open)).tickets).toMatchObject([
    { numbers: [7, 14, 28, 56], qp: true, multi: false, amountPerDraw: 100 },
    { drawId: open, multi: true, amountPerDraw: 200 },
  ]);
  expect(drawsOf(await KenoTicketDraw.getPendingTickets(open + 1))).toEqual([1, 2, 3, 4, 5]);

  const previous = await KenoTicketDraw.getPreviousTickets(open - 1);
  // Ten cards remain after the cut, sorted from the latest draw back, and isCut says that there
  // were more.
  expect(drawsOf(previous)).toEqual([-1, -2, -3, -34, -35, -36, -37, -38, -39, -40]);
  expect(previous.isCut).toBe(true);
  // Prizes are in cents, so 1400 is $14. A draw without a positive prize has undefined, not an
  // amount of zero.
  expect(previous.tickets.slice(0, 3)).toMatchObject([
    { prize: { amount: 2_000_000, isToClaim: true }, amountPerDraw: 200, duration: 3 },
    { prize: { amount: 1400, isToClaim: false } },
    { prize: undefined },
  ]);
});

// The ticket costs 200 cents a draw unless the case changes it, which doubles the amounts. Text
// without an amount stays as it is, and three numbers find no row for their spots, which gives $0.
test.each([
  ['$100,000', {}, '$200,000'],
  ['$2.50', { amountPerDraw: 100 }, '$2.50'],
  ['Up to $1,000,000 cash', {}, 'Up to $2,000,000 cash'],
  ['Free play', {}, 'Free play'],
  ['$11', { numbers: [1, 2, 3] }, '$0'],
])('the top prize %s on a ticket with %j', (value, differences, text) => {
  const ticket = { numbers: [1, 2], amountPerDraw: 200, multi: false, ...differences } as KenoTicket;
  const odds = [{ spots: '2', matches: ['2', '1'], winningValues: [value, '$1'], overAllWinning: '' }];
  expect(getTicketPrizePool(ticket, odds)).toBe(text);
});
