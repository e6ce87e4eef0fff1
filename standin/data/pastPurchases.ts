/*
 * Gives the first player in the world a past: a deposit, wagers, two prizes, a subscription,
 * scanned paper tickets and a jackpot trigger. The steps run from the oldest date to the newest
 * and go through shared recording functions, with times counted back from the world's start. The
 * players and paper tickets must already be in the world.
 */
import type { WagerRecord } from 'site/externalServices/qz/models/Wager';
import { recordMoney, recordPrize, recordSubscription, recordWager } from '../purchase';
import type { World } from '../world';
import { draftWager } from './draftWager';
import { DAY } from './durations';
import { addLongHistory } from './longHistory';
import { KEPT_BY_SAM } from './paperTickets';

/** What the first player did before the stand-in started. */
export function addPastPurchases(world: World) {
  const player = world.players[0];
  if (!player) return;
  const ago = (days: number) => world.startedAt - days * DAY;
  // Hands back the recorded wager, which the prize calls below need.
  const buy = (days: number, wager: WagerRecord) => recordWager(world, player, wager, { time: ago(days) });

  recordMoney(world, player, { amount: 5000, type: 'VALUE LOAD', comment: 'Visa ending in 4242', time: ago(13) });
  const powerball = draftWager(
    'Powerball',
    [
      [[7, 19, 23, 40, 58], [11]],
      [[2, 14, 33, 47, 69], [5]],
    ],
    { duration: 2 },
  );
  buy(11, powerball);
  const digits = draftWager('Pick 3', [[[4, 0, 7]]], { stake: 100, drawNames: ['EVENING'] });
  recordPrize(world, player, buy(9, digits), 27_500, 'Straight');
  // A boxed bet needs its type on the board, so the board is given outright and the rows stay
  // empty.
  const box = { betType: 'BX12', primarySelections: [1, 9, 8, 9], quickPickCount: 0, quickpick: false };
  buy(8, draftWager('Pick 4', [], { stake: 50, price: 50, drawNames: ['MIDDAY'], boards: [box] }));
  buy(6, draftWager('Cash 5', [[[5, 12, 18, 31, 44]]]));
  recordSubscription(
    world,
    player,
    {
      autoRenew: true,
      autoTopUp: false,
      name: '1',
      description: 'Every draw, the same numbers',
      subscriptionDuration: 26,
      drawDays: ['Wednesday', 'Saturday'],
      wager: { ...draftWager('Powerball', [[[3, 9, 27, 45, 61], [20]]]), id: undefined, status: null, rows: [] },
    },
    ago(5),
  );
  buy(2, draftWager('Pick 6', [[[6, 13, 22, 30, 39, 46]]], { duration: 3 }));
  const keno = draftWager('KENO', [[[8, 15, 21, 34, 42, 77]]], { stake: 200, duration: 5 });
  recordPrize(world, player, buy(1, keno), 1400, '5 of 6');

  for (const { serialNumber, wager } of world.paperTickets) {
    // The kept tickets share their wager object with the world's paper tickets, so a change to one
    // shows in the other.
    if (KEPT_BY_SAM.includes(Number(wager.id))) player.storedTickets.push({ serialNumber, wager, ticketType: 'PAPER' });
  }

  player.purchases.triggers.push({
    id: world.nextId(),
    state: 'ENABLED',
    status: 'NOT_RUN',
    rule: { name: 'Powerball Jackpot >= $500 M', definition: 'jackpot >= 50000000000' },
    actions: [{ type: 'JACKPOT_WAGER_TRIGGER', wager: powerball }],
  });

  // Must stay last: it restores the recent wagers and stored tickets as they are at this point, so
  // the ones added above survive.
  addLongHistory(world, player);
}
