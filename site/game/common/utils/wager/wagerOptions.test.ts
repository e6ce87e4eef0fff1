/*
 * Exercises the choices on real wager models, calling `choose` as a view would and then reading
 * the models. The first test works on a wager of its own; the second goes through the models held
 * by `WagerManager`, so it has to put them there before it asks for any choice.
 */
import { SubscriptionModel } from 'site/externalServices/qz/models/SubscriptionModel';
import { WagerModel } from 'site/externalServices/qz/models/WagerModel';
import type { GameConfig } from 'site/game/common/GameConfig';
import { expect, test } from 'vitest';
import { createWager } from './newWager';
import { playKindChoice, subscriptionDrawsChoice } from './subscribing';
import { WagerManager } from './WagerManager';
import { drawNameChoice, drawsChoice } from './wagerOptions';

const zenthar: GameConfig = {
  classname: 'znt',
  displayName: 'Zenthar',
  productId: 11,
  isZNT: true,
  drawNames: ['ALL', 'Morning', 'Noon', 'Evening', 'Night'],
};

// The duration is stored in draws but chosen in days. With "ALL" a day has 4 draws, so 3 days are
// stored as 12; "Noon" alone leaves 3 days of 1 draw, and "ALL" brings back 12.
test('days with several draws keep their number when the player changes which of the draws to play', () => {
  const wager = createWager(zenthar);
  expect([wager.get('duration'), drawsChoice(zenthar, wager).chosen?.value]).toEqual([4, 1]);
  drawsChoice(zenthar, wager).choose(3);
  expect(wager.get('duration')).toBe(12);
  drawNameChoice(zenthar, wager).choose('Noon');
  expect([wager.get('duration'), wager.get('drawNames')]).toEqual([3, ['Noon']]);
  drawNameChoice(zenthar, wager).choose('ALL');
  expect([wager.get('duration'), drawsChoice(zenthar, wager).chosen?.value]).toEqual([12, 3]);
});

test('a player who subscribes and thinks better of it finds both choices as they were', () => {
  const wager = new WagerModel({ duration: 5 });
  WagerManager.putWagerModel(wager);
  WagerManager.putSubscriptionModel(new SubscriptionModel());
  const subscription = WagerManager.getSubscriptionModel();

  // The first switch to a subscription links the wager and fills in the defaults: renewal on, one
  // draw.
  playKindChoice().choose('subscription');
  expect(subscription.attributes).toMatchObject({ wager, autoRenew: true, subscriptionDuration: 1 });
  subscriptionDrawsChoice(zenthar).choose(26);
  playKindChoice().choose('wager');
  // Choosing 26 draws went to the subscription, so the wager still has its 5.
  expect([WagerManager.isSubscription(), WagerManager.getWagerModel().get('duration')]).toEqual([false, 5]);
  playKindChoice().choose('subscription');
  // The second switch must not apply the defaults again: 26 stays, and renewal stays off.
  expect(subscription.attributes).toMatchObject({ autoRenew: false, subscriptionDuration: 26 });
});
