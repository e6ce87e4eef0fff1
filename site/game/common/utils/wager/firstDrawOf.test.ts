/*
 * Checks which open draw firstDrawOf picks for the chosen draw names, with a fixed list in place
 * of the loaded draws.
 */
import { DrawInfoCollection } from 'site/externalServices/qz/models/DrawInfoCollection';
import { WagerModel } from 'site/externalServices/qz/models/WagerModel';
import { GameConfigurationLoader } from 'site/game/common/utils/rules/GameConfigurationLoader';
import { afterEach, expect, test, vi } from 'vitest';
import { firstDrawOf } from './firstDrawOf';

afterEach(() => vi.restoreAllMocks());

test.each([
  [['MIDDAY'], 9],
  [['EVENING'], 8],
  [['MIDDAY', 'EVENING'], 8],
  [['All'], 8],
  [[], 8],
  [['NIGHT'], undefined],
])('in the afternoon, a wager for %j plays in draw %s first', (drawNames, id) => {
  // Draw 8 is listed after 9 but closes sooner, so expecting 8 shows that closing time decides,
  // not the order here. Draw 7 closes first of all and must still lose, being closed.
  const draws = [
    { id: 9, name: 'Midday', status: 'OPEN', closeTime: 3 },
    { id: 8, name: 'Evening', status: 'OPEN', closeTime: 2 },
    { id: 7, name: 'Midday', status: 'CLOSED', closeTime: 1 },
  ].map((draw) => ({ ...draw, gameName: 'Pick 3' }));
  vi.spyOn(GameConfigurationLoader, 'latestDraws').mockReturnValue(new DrawInfoCollection(draws));
  expect(firstDrawOf(new WagerModel({ gameName: 'Pick 3', drawNames }))?.get('id')).toBe(id);
});
