/*
 * Checks retrying, paging by date, learning from wagers and voice shortcuts through their public
 * calls. The first three run on a fake clock, so that waits and date windows come out exact, and
 * the hook below gives the real clock back. The last sets a platform and a phone plugin on
 * `window` and takes both away again.
 */
import { BaseCollection } from 'site/core/models/BaseCollection';
import { NavigationUtils } from 'site/core/utils/common/NavigationUtils';
import { UserActionsLearner } from 'site/core/utils/common/UserActionsLearner';
import { MessageBus } from 'site/core/utils/messages/MessageBus';
import type { PhonePlugins } from 'site/core/utils/plugins/phone';
import { afterEach, expect, test, vi } from 'vitest';
import { PaginationManager } from './PaginationManager';
import { TaskRetryManager } from './TaskRetryManager';
import { VoiceCommandsManager } from './VoiceCommandsManager';

afterEach(() => vi.useRealTimers());

test('a task is tried again after growing waits, and its last failure reaches the caller', async () => {
  vi.useFakeTimers({ now: 0 });
  const attempts: number[] = [];
  const run = TaskRetryManager.runWithRetry({
    retryLogicFunction: () => {
      attempts.push(Date.now());
      throw new Error(`attempt ${attempts.length}`);
    },
    retryLimit: 3,
    timeBetweenAttempts: 100,
    timeBetweenAttemptsMultiplier: 2,
  });
  // Attached before the clock moves: the rejection comes while the timers run, and would count as
  // unhandled if nobody listened by then.
  const outcome = expect(run).rejects.toThrow('attempt 3');
  await vi.runAllTimersAsync();
  await outcome;
  // The multiplier applies to the first wait already: 100 × 2 = 200, then 200 × 2 = 400. The third
  // failure uses up the limit.
  expect(attempts).toEqual([0, 200, 600]);
});

test('pages back in time until a window is empty', async () => {
  vi.useFakeTimers({ now: 10 * 3_600_000 });
  class Notes extends BaseCollection {
    override url = () => '/notes?size=20';
  }
  // The third list is never handed out: the empty second one ends the paging, and the third call
  // answers without a read.
  const contents = [[{ id: 1 }], [], [{ id: 2 }]];
  const read = vi.fn(async (list: Notes, _url: string) => list.reset(contents.shift()));
  const pages = new PaginationManager({ collection: Notes, period: 4, read });
  expect(await pages.getNextByDate()).toMatchObject({ model: { length: 1 } });
  expect(await pages.getNextByDate()).toMatchObject({ model: { length: 0 } });
  expect(await pages.getNextByDate()).toEqual({ finish: true });
  // A period of 4 hours is 14400000 ms: 36000000 − 14400000 = 21600000, where the next window
  // ends.
  expect(read.mock.calls.map(([, url]) => url)).toEqual([
    '/notes?size=20&date-from=21600000&date-to=36000000',
    '/notes?size=20&date-from=7200000&date-to=21600000',
  ]);
});

test('keeps the three latest wagers and offers equal quick picks once', () => {
  vi.useFakeTimers();
  UserActionsLearner.initialize();
  const wager = { type: 'wager', gameName: 'cash5', duration: 1, price: 200, boards: [{ quickpick: true }] };
  // Four wagers for three places: the one with 9 is pushed out, and the two equal ones make one
  // pick.
  for (const duration of [9, 1, 1, 2]) {
    vi.advanceTimersByTime(1000);
    MessageBus.publish(MessageBus.EVENTS.TEACH, { ...wager, duration });
  }
  expect(UserActionsLearner.getRecentWagersLearned('cash5')).toHaveLength(3);
  expect(UserActionsLearner.getRecentQuickPicks('cash5')).toEqual([
    { quickPickRows: 1, quickPickDraws: 1, gameName: 'cash5', price: '$2.00' },
    { quickPickRows: 1, quickPickDraws: 2, gameName: 'cash5', price: '$2.00' },
  ]);
});

// The first address holds two command words; `favorites` wins because it stands before `jackpot`
// in the table of actions, not for its place in the address.
test.each([
  ['app://favorites?game=cash5&then=jackpot', '#game/cash5/wizard/1/favorites'],
  ['app://replayLast?game=keno', '#game/keno/wizard/1/recentPlay'],
  ['#player/messages', '#player/messages'],
  ['app://jackpot', undefined],
])('the voice shortcut %s leads to %s', async (url, route) => {
  const redirect = vi.spyOn(NavigationUtils, 'redirect').mockImplementation(() => {});
  const tellJackpots = vi.fn();
  VoiceCommandsManager.addAction('jackpot', tellJackpots);
  const siriShortcuts = { getActivated: (answer: (shortcut: object) => void) => answer({ userInfo: { url } }) };
  window.plugins = { siriShortcuts } as unknown as Partial<PhonePlugins>;
  window.platform = 'iOS';
  VoiceCommandsManager.getActivatedShortcut();
  expect(redirect.mock.calls).toEqual(route ? [[route]] : []);
  expect(tellJackpots).toHaveBeenCalledTimes(route ? 0 : 1);
  // Otherwise the spy would carry this row's redirects into the next.
  vi.restoreAllMocks();
  window.platform = '';
  delete window.plugins;
});
