/*
 * Clicks through the number picker and checks which rows end up in the wager. open builds the
 * popup for a wager and hands back tap, which finds a number by its data-number and a button by
 * its selector. The game configurations must be set before a popup is opened, which beforeAll sees
 * to.
 */
import type { GameRuleSet } from 'site/externalServices/qz/models/Draw';
import { WagerModel } from 'site/externalServices/qz/models/WagerModel';
import type { GameConfig } from 'site/game/common/GameConfig';
import { GameConfigurationManager } from 'site/game/common/utils/rules/GameConfigurationManager';
import { GameFlowConfigurationManager } from 'site/game/common/utils/rules/GameFlowConfigurationManager';
import { flattenRow } from 'site/game/common/utils/wager/boards';
import { findGame } from 'standin/data/games';
import { beforeAll, expect, test } from 'vitest';
import { LottoBetSlipPopupView } from './LottoBetSlipPopupView';

beforeAll(() => {
  GameFlowConfigurationManager.initialize();
  for (const gameName of ['Powerball', 'Pick 4'])
    GameConfigurationManager.setGameParams({
      gameName,
      wagerAvailable: true,
      gameRuleSet: findGame(gameName)?.rules as GameRuleSet,
    });
});

function open(wagerModel: WagerModel, boardNumber: number | null = null) {
  const game = GameConfigurationManager.getGameConfiguration(wagerModel.get('gameName') ?? '') as GameConfig;
  const popup = new LottoBetSlipPopupView({ game, wagerModel, boardNumber });
  popup.createEl('#lottoBetslipPopup');
  const tap = (...targets: (number | string)[]) => {
    // trigger runs the handlers synchronously, so the wager can be checked right after tap
    // returns.
    for (const target of targets)
      popup.$(typeof target === 'number' ? `[data-number=${target}]` : target).trigger('click');
  };
  return { popup, tap };
}

test('a changed board keeps its place, and its quick picks their mark', () => {
  const wager = new WagerModel({ gameName: 'Powerball' });
  wager.addRow([1, 2, 3, 4, 5], [6], true);
  wager.addRow([11, 12, 31, 40, 50], [7], true);
  const { tap } = open(wager, 1);
  // 31 is already on the board, so tapping it takes it off, and 9 fills the gap. Sorting puts 9
  // first, which is why the first mark is false and the four numbers left from the quick pick stay
  // true.
  tap(31, 9, '#primaryConfirmButton', '#secondaryConfirmButton');
  const [, changed] = wager.get('rows');
  expect(flattenRow(changed)).toEqual([9, 11, 12, 40, 50, 7]);
  expect(changed?.primary.map(({ quickPick }) => quickPick)).toEqual([false, true, true, true, true]);
  expect(wager.get('rows')).toHaveLength(2);
});

test.each([
  ['in the order of the taps', [3, 1, 1, 2], [3, 1, 1, 2]],
  ['and not if no bet of the group takes them', [7, 7, 7, 7], undefined],
])('digits are kept %s', (_how, digits, kept) => {
  const wager = new WagerModel({ gameName: 'Pick 4', betType: 'BX24' });
  const { popup, tap } = open(wager);
  // One confirmation is enough here, as this game has no extra number to choose. The refused
  // digits leave the rows empty.
  tap(...digits, '#primaryConfirmButton');
  expect(wager.get('rows').map(flattenRow)).toEqual(kept ? [kept] : []);
  expect(popup.$('[role=alert]').text()).toBe(kept ? '' : 'You can only have 3 duplicated numbers for this bet type.');
});
