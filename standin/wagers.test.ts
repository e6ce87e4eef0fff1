import type { Wager } from 'site/externalServices/qz/models/Wager';
import { WagerModel } from 'site/externalServices/qz/models/WagerModel';
import { services } from 'site/externalServices/qz/utils/ExternalServiceManagerFactory';
import { GameConfigurationLoader } from 'site/game/common/utils/rules/GameConfigurationLoader';
import { GameConfigurationManager } from 'site/game/common/utils/rules/GameConfigurationManager';
import { GameFlowConfigurationManager } from 'site/game/common/utils/rules/GameFlowConfigurationManager';
import { expect, test } from 'vitest';
import { useStandIn } from './testing';

const standIn = useStandIn();

// Prices are in cents and for two rows. Pick 3 shows the sum: a stake of 50 for 2 rows in 2 draws
// is 200, which the multiplier doubles to 400.
test.each<[game: string, options: Partial<Wager>, price: number]>([
  ['Powerball', { multiplier: true, doublePlay: true, duration: 2 }, 1600],
  ['Mega Millions', {}, 1000],
  ['Pick 3', { betType: 'BOX6', stake: 50, drawNames: ['MIDDAY', 'EVENING'], multiplier: true }, 400],
  ['Pick 4', { betType: 'STR', stake: 100 }, 200],
  ['Pick 6', {}, 400],
  ['Cash 5', { multiplier: true }, 600],
  ['Pellmark', { stdMultiplier: true }, 600],
])('a wager on %s is what the platform expects', async (gameName, options, price) => {
  await standIn.signIn();
  GameFlowConfigurationManager.initialize();
  await GameConfigurationLoader.loadGameRuleSets();
  // Comes after the rule sets are loaded, and the check below names the game if it is still
  // unknown.
  const game = GameConfigurationManager.getGameConfiguration(gameName);
  if (!game) throw new Error(`${gameName} is not registered`);

  const wager = new WagerModel({ gameName, ...options });
  const { model: quickPicks } = await services.getQuickPicks(game, 2);
  wager.addRowsFromQuickPicks(quickPicks, !!game.minSecondarySelections);
  const { model: placed } = await services.placeWager(wager, game);
  expect([placed.get('status'), placed.get('price')]).toEqual(['PLACED', price]);
});
