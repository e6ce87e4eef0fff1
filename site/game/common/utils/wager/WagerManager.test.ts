/*
 * Checks how the shared wager state is replaced and forgotten: changed playslips, a subscription
 * under edit, and what a logout leaves. The state outlives each test, so every test puts in what
 * it needs.
 */
import { MessageBus } from 'site/core/utils/messages/MessageBus';
import { SubscriptionModel } from 'site/externalServices/qz/models/SubscriptionModel';
import { WagerModel } from 'site/externalServices/qz/models/WagerModel';
import { expect, test } from 'vitest';
import { WagerManager } from './WagerManager';

test('a changed playslip takes the place of the one it was made from, by its number or as a copy', () => {
  const [stored, copied, other] = [new WagerModel({ id: 7 }), new WagerModel(), new WagerModel()];
  WagerManager.putPlayslipWagers([stored, copied, other]);
  // The first is matched by its id, the clone by its cid. The one with id 8 matches nothing and is
  // dropped, so the third place keeps its duration of 1.
  const changes = [
    new WagerModel({ id: 7, duration: 2 }),
    copied.clone().set('duration', 3),
    new WagerModel({ id: 8 }),
  ];
  for (const changed of changes) WagerManager.updatePlayslipWager(changed);
  expect(WagerManager.getPlayslipWagers()?.map((wager) => wager.get('duration'))).toEqual([2, 3, 1]);
});

test.each([
  ['another wager', () => WagerManager.putWagerModel(new WagerModel())],
  ['the logout', () => MessageBus.publish(MessageBus.EVENTS.SESSION_LOGOUT_COMPLETE)],
])('a subscription that was being edited goes with %s', (_cause, happen) => {
  const wager = new WagerModel();
  WagerManager.putSubscriptionModel(new SubscriptionModel({ id: 7, status: 'ACTIVE', wager }));
  // The subscription survives this only because it holds the very same wager object.
  WagerManager.putWagerModel(wager);
  expect(WagerManager.getSubscriptionModel().id).toBe(7);
  happen();
  expect(WagerManager.isSubscription()).toBe(false);
});

test.each([
  ['an item of the cart goes', { id: 7 }, false],
  ['a wager that was only begun stays', {}, true],
])('at logout %s', (_case, fields, stays) => {
  const wager = new WagerModel(fields);
  WagerManager.putWagerModel(wager);
  MessageBus.publish(MessageBus.EVENTS.SESSION_LOGOUT_COMPLETE);
  // A forgotten wager is replaced by a new empty one on request, so only identity tells whether it
  // stayed.
  expect(WagerManager.getWagerModel() === wager).toBe(stays);
});
