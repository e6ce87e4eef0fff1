/*
 * Checks the wagers that are offered for buying again: what they take over from a held wager, what
 * they cost, and when an offer counts as already ordered. The last test covers which of a game's
 * triggers is picked.
 */
import { TriggersCollection } from 'site/externalServices/qz/models/TriggerModel';
import type { Wager } from 'site/externalServices/qz/models/Wager';
import { GameFlowConfigurationManager } from 'site/game/common/utils/rules/GameFlowConfigurationManager';
import { createWager } from 'site/game/common/utils/wager/newWager';
import { requireGame } from 'site/game/common/utils/wager/quickPicks';
import { useStandIn } from 'standin/testing';
import { beforeEach, expect, test } from 'vitest';
import { createOfferedWager, isOrdered } from './triggers';

useStandIn();
beforeEach(() => GameFlowConfigurationManager.initialize());

// Prices are in cents. The first two rows differ in the held game: `doublePlay` passes from one
// Powerball wager to the next (300) but not from `pick6` (200), and the held multiplier and 9
// draws give way to the offer's. The held stake of 500 and the amount of 1000 fall back to the
// game's base price. Mega has no such multiplier to sell, hence 0.
test.each<[offered: string, multiplier: boolean, held: string, options: Partial<Wager>, price: number]>([
  ['powerball', false, 'powerball', { doublePlay: true, multiplier: true, duration: 9 }, 300],
  ['powerball', false, 'pick6', { doublePlay: true }, 200],
  ['pck3', false, 'pck3', { addonPlayed: true, stake: 500, betType: 'Box' }, 50],
  ['keno', true, 'keno', { amountPerDraw: 1000 }, 200],
  ['mega', true, 'mega', {}, 0],
])(
  'a play of %s (multiplier: %s) beside a wager of %s with %o costs %i',
  async (offered, multiplier, held, options, price) => {
    const wager = createWager(await requireGame(held)).set({ ...options, requestId: 'bought', paymentType: 'POINTS' });
    // The held wager is already bought, so its request id and payment type must not reach the new
    // order.
    const sent = createOfferedWager(await requireGame(offered), { duration: 1, rows: 1, multiplier }, wager).toJSON();
    expect([sent.price, sent.requestId, sent.paymentType]).toEqual([price, undefined, undefined]);
  },
);

test('an offer of the same price is another order when it plays something else', async () => {
  const game = await requireGame('powerball');
  // Each call creates a new wager, so the comparison rests on the choices and not on the same
  // object.
  const withPowerPlay = () => createOfferedWager(game, { duration: 1, rows: 1, multiplier: true });
  const inDoublePlay = createWager(game).set('doublePlay', true);
  const withDoublePlay = createOfferedWager(game, { duration: 1, rows: 1, multiplier: false }, inDoublePlay);
  const stored = withPowerPlay().toJSON();
  // The equal price is the point: `isOrdered` must tell the two apart by their options alone.
  expect(withDoublePlay.get('price')).toBe(stored.price);
  expect([withPowerPlay(), withDoublePlay].map((offered) => isOrdered(offered, stored))).toEqual([true, false]);
});

test("of a game's triggers the player sees one that buys", () => {
  const actions = [{ wager: { gameName: 'Powerball' } }];
  // The enabled trigger stands in the middle, so taking simply the first or the last would fail.
  const states = ['DISABLED', 'ENABLED', 'SUSSPENDED'];
  const triggers = new TriggersCollection(states.map((state) => ({ id: state, state, actions })));
  expect(triggers.findOfGame('Powerball')?.id).toBe('ENABLED');
});
