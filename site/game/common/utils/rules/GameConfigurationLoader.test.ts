import { useStandIn } from 'standin/testing';
import { beforeAll, expect, test } from 'vitest';
import { GameConfigurationLoader } from './GameConfigurationLoader';
import { GameConfigurationManager } from './GameConfigurationManager';
import { GameFlowConfigurationManager } from './GameFlowConfigurationManager';

useStandIn();
beforeAll(() => GameFlowConfigurationManager.initialize());

test('open draws bring every game that is played up to date, and are handed on', async () => {
  const draws = await GameConfigurationLoader.loadGameRuleSets();
  const names = GameConfigurationManager.getPlayableGameNames();
  expect(names.filter((name) => !draws.getOpenDrawByGameName(name))).toEqual([]);
  expect(names.filter((name) => !GameConfigurationManager.getGameConfiguration(name)?.isGameMatrixLoaded)).toEqual([]);
});
