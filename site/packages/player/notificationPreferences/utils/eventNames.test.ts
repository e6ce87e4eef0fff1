/*
 * Checks the words that eventNamer gives to event ids: a handful of exact names first, then the
 * whole catalogue that a player can choose from.
 */
import { CommNotifPreferencesUtils as catalogue } from 'site/packages/player/register/utils/CommNotifPreferencesUtils';
import { expect, test } from 'vitest';
import { eventNamer } from './eventNames';

test.each([
  ['JACKPOT_PB_TEXT', 'Jackpot Alerts: Powerball (SMS)'],
  ['INSTANT_PRICE_5_INFO', 'Scratch Offs: $5 (Email)'],
  ['RAF_BONUS', 'Refer a friend bonus'],
  ['DRAW_DELAYED', 'Draw delayed'],
  ['DrawDelayed', 'Draw delayed'],
])('the event %s reads "%s"', (id, name) => {
  expect(eventNamer()(id)).toBe(name);
});

test('every event that a player can choose has words of its own', () => {
  const ids = [...catalogue.getGamesEvents(), ...catalogue.getPushEventsArray(), ...catalogue.getTextEventsArray()];
  const names = ids.map(eventNamer());
  // Collects the names without a channel at the end, which is how a spelled-out id such as "Draw
  // delayed" would show up.
  expect(names.filter((name) => !/\((Email|SMS|Push)\)$/.test(name))).toEqual([]);
  // Two ids with the same words would make the set smaller than the list.
  expect(new Set(names).size).toBe(ids.length);
});
