/*
 * Checks that a wager picked in the recent plays popup becomes a new one in WagerManager, with the
 * right options, payment type and wizard step. The redirect and the popup's close are replaced by
 * mocks, so that the tests can look at the stored wager and the route alone.
 */
import { NavigationUtils } from 'site/core/utils/common/NavigationUtils';
import type { Wager } from 'site/externalServices/qz/models/Wager';
import { WagerModel } from 'site/externalServices/qz/models/WagerModel';
import type { GameConfig } from 'site/game/common/GameConfig';
import { GameConfigurationManager } from 'site/game/common/utils/rules/GameConfigurationManager';
import { GameFlowConfigurationManager } from 'site/game/common/utils/rules/GameFlowConfigurationManager';
import { WagerManager } from 'site/game/common/utils/wager/WagerManager';
import { beforeAll, expect, test, vi } from 'vitest';
import { PlayRecentPlayPopupView } from './PlayRecentPlayPopupView';

/**
 * A purchase that is already made. Its draws and options should carry over, while its identifiers,
 * status and price should not.
 */
const played: Partial<Wager> = {
  id: 71,
  status: 'PLACED',
  requestId: 'r-1',
  serialNumber: '12-71',
  price: 1000,
  duration: 2,
  doublePlay: true,
};

beforeAll(() => {
  GameFlowConfigurationManager.initialize();
  // These durations decide the second case: 26 draws aren't among 1 and 2, so one draw is expected
  // instead.
  Object.assign(GameConfigurationManager.getGameConfiguration('powerball') ?? {}, {
    basePrice: 200,
    durations: [1, 2],
  });
});

// In the Keno case a price of 1000 over 2 draws gives a stake of 500 for each, and with the
// multiplier on, the expected amount per draw is half of that, 250.
test.each<[string, string, Partial<Wager>, Partial<Wager>, string]>([
  ['powerball', 'its draws and options', {}, { duration: 2, doublePlay: true, stake: 200 }, '2/recent'],
  ['powerball', 'one draw where it had more than can be chosen', { duration: 26 }, { duration: 1 }, '2/recent'],
  [
    'keno',
    'the amount that each draw had',
    { multiplier: true, boards: [{ multiplier: true, primarySelections: [8, 15] }] },
    { stake: 500, amountPerDraw: 250 },
    '1/recent',
  ],
])('a wager of %s is played again as a new one, with %s', (name, _what, fields, expected, step) => {
  const redirect = vi.spyOn(NavigationUtils, 'redirect').mockReturnValue(undefined);
  const game = GameConfigurationManager.getGameConfiguration(name) as GameConfig;
  const boards = [{ primarySelections: ['8', '15'], secondarySelections: [3], quickpick: true }];
  // The case's own fields go into the second wager, and the second button is clicked below, so the
  // test also shows that a button plays the wager of its own slide.
  const wagers = [{}, fields].map((each) =>
    new WagerModel({ gameName: game.apiName, boards, ...played, ...each }).populateRowsFromBoards(),
  );
  const popup = new PlayRecentPlayPopupView();
  vi.spyOn(popup, 'close').mockReturnValue(false);
  popup.createEl('#recentPlayPopup', { game, wagers });
  popup.$('button').eq(1).trigger('click');

  const wager = WagerManager.getWagerModel();
  expect(wager.attributes).toMatchObject({ ...expected, price: null, status: null, boards: [] });
  // The main numbers were strings in the boards and have to arrive in the rows as numbers.
  expect(wager.get('rows')[0]?.primary.map(({ number }) => number)).toEqual([8, 15]);
  for (const field of ['id', 'requestId', 'serialNumber'] as const) expect(wager.has(field)).toBe(false);
  expect(redirect).toHaveBeenCalledWith(`#game/${name}/wizard/${step}`);
});

test('what was paid in points is shown and played in points', () => {
  vi.spyOn(NavigationUtils, 'redirect').mockReturnValue(undefined);
  const game = GameConfigurationManager.getGameConfiguration('powerball') as GameConfig;
  const wager = new WagerModel({ ...played, gameName: 'Powerball', paymentType: 'POINTS', paymentAmount: 500 });
  const popup = new PlayRecentPlayPopupView();
  vi.spyOn(popup, 'close').mockReturnValue(false);
  popup.createEl('#recentPlayPopup', { game, wagers: [wager] });
  // The 500 comes from paymentAmount; the price of 1000 must not show up for a wager paid in
  // points.
  expect(popup.$('.amount').text()).toBe('500 Points');
  popup.$('button').trigger('click');
  expect(WagerManager.getWagerModel().get('paymentType')).toBe('POINTS');
});
