import { useStandIn } from 'standin/testing';
import { beforeAll, expect, onTestFinished, test, vi } from 'vitest';
import { GameConfigurationLoader } from './GameConfigurationLoader';
import { GameConfigurationManager } from './GameConfigurationManager';
import { GameFlowConfigurationManager } from './GameFlowConfigurationManager';

const standIn = useStandIn();
beforeAll(() => GameFlowConfigurationManager.initialize());

test('open draws bring every game that is played up to date, and are handed on', async () => {
  const draws = await GameConfigurationLoader.loadGameRuleSets();
  const names = GameConfigurationManager.getPlayableGameNames();
  expect(names.filter((name) => !draws.getOpenDrawByGameName(name))).toEqual([]);
  expect(names.filter((name) => !GameConfigurationManager.getGameConfiguration(name)?.isGameMatrixLoaded)).toEqual([]);
});

test("a phone's wrong clock neither closes a draw that is open nor keeps a reading fresh", async () => {
  vi.useFakeTimers({ toFake: ['Date'] });
  onTestFinished(() => void vi.useRealTimers());
  vi.setSystemTime('2030-07-07T00:00:00-04:00');
  await standIn.setClock('2026-07-04T12:00:00-04:00');
  const draws = await GameConfigurationLoader.loadGameRuleSets();
  const tonights = draws.getOpenDrawByGameName('Powerball')?.getDrawTime();
  expect(new Date(Number(tonights)).toISOString()).toMatch(/^2026-07-05T0[23]/);
  expect(GameConfigurationLoader.latestDraws()?.getOpenDrawByGameName('Powerball')?.getDrawTime()).toBe(tonights);

  vi.setSystemTime('2026-07-04T12:00:00-04:00');
  expect(await GameConfigurationLoader.loadGameRuleSets()).not.toBe(draws);
});
