/*
 * Checks through `fillWithQuickPicks` that refused digits are replaced while good ones from the
 * same reply are kept. The service's replies are scripted, so the outcome doesn't hang on chance.
 */
import type { QuickPick } from 'site/externalServices/qz/models/WagerModel';
import { services } from 'site/externalServices/qz/utils/ExternalServiceManagerFactory';
import type { GameConfig } from 'site/game/common/GameConfig';
import { GameConfigurationLoader } from 'site/game/common/utils/rules/GameConfigurationLoader';
import { GameConfigurationManager } from 'site/game/common/utils/rules/GameConfigurationManager';
import { GameFlowConfigurationManager } from 'site/game/common/utils/rules/GameFlowConfigurationManager';
import { useStandIn } from 'standin/testing';
import { expect, test, vi } from 'vitest';
import { createWager } from './newWager';
import { fillWithQuickPicks } from './quickPicks';

useStandIn();

test('digits that the bet does not take are drawn again', async () => {
  // The configuration is looked up only after the rule sets have loaded.
  GameFlowConfigurationManager.initialize();
  await GameConfigurationLoader.loadGameRuleSets();
  const game = GameConfigurationManager.getGameConfiguration('Pick 3') as GameConfig;
  const draws = vi.spyOn(services, 'getQuickPicks');
  // One entry for each expected request: of the first two boards, 4 4 4 is refused and 1 2 3 kept,
  // so the second request is for 2 - 1 = 1 board.
  for (const digits of [
    [
      [4, 4, 4],
      [1, 2, 3],
    ],
    [[7, 0, 7]],
  ]) {
    const model: QuickPick[] = digits.map((board) => ({ boards: [board] }));
    draws.mockResolvedValueOnce({ model, body: model, options: {} } as Awaited<
      ReturnType<typeof services.getQuickPicks>
    >);
  }
  const wager = await fillWithQuickPicks(createWager(game).set('betType', 'CMB6'), game, 2);
  // Kept boards come first, then the replacement.
  expect(wager.get('rows').map(({ primary }) => primary.map(({ number }) => number))).toEqual([
    [1, 2, 3],
    [7, 0, 7],
  ]);
});
