/*
 * Checks how the loader keeps rules and open draws up to date, by moving two clocks separately:
 * the phone's through fake timers and the platform's through `standIn.setClock`. Readings are told
 * apart by the object they return, by the calls to `getDrawInfo` and by `DRAW_HAS_CLOSED` on the
 * message bus. Tests that fake the time give it back when they finish.
 */
import { DAY, SECOND } from 'site/config/durations';
import { MessageBus } from 'site/core/utils/messages/MessageBus';
import { DrawGamesServiceManager } from 'site/externalServices/qz/services/v1/DrawGamesServiceManager';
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
  // Compared with an empty list, so that a failure names the games that were left out.
  expect(names.filter((name) => !draws.getOpenDrawByGameName(name))).toEqual([]);
  expect(names.filter((name) => !GameConfigurationManager.getGameConfiguration(name)?.isGameMatrixLoaded)).toEqual([]);
});

test("a phone's wrong clock neither closes a draw that is open nor keeps a reading fresh", async () => {
  // Only `Date` is faked; timers run on, so that requests can finish as usual.
  vi.useFakeTimers({ toFake: ['Date'] });
  onTestFinished(() => void vi.useRealTimers());
  vi.setSystemTime('2030-07-07T00:00:00-04:00');
  await standIn.setClock('2026-07-04T12:00:00-04:00');
  const draws = await GameConfigurationLoader.loadGameRuleSets();
  const tonights = draws.getOpenDrawByGameName('Powerball')?.getDrawTime();
  // In UTC: 02 or 03 o'clock on the 5th is 22 or 23 o'clock on the 4th at -04:00. By the phone's
  // clock of 2030 that draw would be long over.
  expect(new Date(Number(tonights)).toISOString()).toMatch(/^2026-07-05T0[23]/);
  expect(GameConfigurationLoader.latestDraws()?.getOpenDrawByGameName('Powerball')?.getDrawTime()).toBe(tonights);

  // The clock jumps back four years, which makes the last reading seem to come from the future. It
  // must be read anew and not pass for fresh.
  vi.setSystemTime('2026-07-04T12:00:00-04:00');
  expect(await GameConfigurationLoader.loadGameRuleSets()).not.toBe(draws);
});

test('pages hear of a draw that has closed, whoever reads of it, but not while nobody sees them', async () => {
  vi.useFakeTimers({ toFake: ['Date', 'setTimeout', 'clearTimeout'], now: Date.parse('2026-07-05T12:00:00-04:00') });
  onTestFinished(() => void vi.useRealTimers());
  await standIn.setClock('2026-07-05T12:00:00-04:00');
  await GameConfigurationLoader.loadGameRuleSets();
  const heard = vi.fn();
  MessageBus.subscribe(MessageBus.EVENTS.DRAW_HAS_CLOSED, undefined, heard);
  // A whole day goes by while the page is hidden, so a close has been passed by the time it is
  // seen again.
  const isHidden = vi.spyOn(document, 'hidden', 'get').mockReturnValue(true);
  vi.advanceTimersByTime(DAY);
  expect(heard).not.toHaveBeenCalled();
  isHidden.mockReturnValue(false);
  document.dispatchEvent(new Event('visibilitychange'));
  await vi.waitFor(() => expect(heard).toHaveBeenCalledOnce());
  // Moves the date without running any timer, so the second message has to come from the reading
  // itself.
  vi.setSystemTime(Date.now() + DAY);
  await GameConfigurationLoader.loadGameRuleSets();
  expect(heard).toHaveBeenCalledTimes(2);
});

test('a failed reading is tried again after ever longer pauses, and at once when the network is back', async () => {
  vi.useFakeTimers({ toFake: ['Date', 'setTimeout', 'clearTimeout'], now: Date.parse('2026-07-06T12:00:00-04:00') });
  onTestFinished(() => void vi.useRealTimers());
  const heard = vi.fn();
  MessageBus.subscribe(MessageBus.EVENTS.DRAW_HAS_CLOSED, undefined, heard);
  const read = vi.spyOn(DrawGamesServiceManager, 'getDrawInfo');
  standIn.answer('/draw-games/draws', {}, 500);
  await expect(GameConfigurationLoader.loadGameRuleSets()).rejects.toThrow();
  // Seconds to let pass, and the readings made by then. The second comes within 10 seconds; 19
  // more bring nothing and the 20th brings the third; after that even 39 are not enough.
  for (const [seconds, readings] of [
    [10, 2],
    [19, 2],
    [1, 3],
    [39, 3],
  ] as const) {
    await vi.advanceTimersByTimeAsync(seconds * SECOND);
    // Lets the failed readings settle before the clock moves on, since the next pause can start
    // only after a failure.
    await Promise.allSettled(read.mock.results.map(({ value }) => value));
    expect(read).toHaveBeenCalledTimes(readings);
  }
  expect(heard).not.toHaveBeenCalled();

  standIn.answer('/draw-games/draws');
  MessageBus.publish(MessageBus.EVENTS.NETWORK_HAS_ACCESS);
  // No time passes here, so the reading is owed to the network's return and not to a pause that
  // has run out.
  await vi.advanceTimersByTimeAsync(0);
  await vi.waitFor(() => expect(heard).toHaveBeenCalledOnce());
});
