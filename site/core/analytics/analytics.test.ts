import { MobileConfig } from 'site/config/MobileConfig';
import { MessageBus } from 'site/core/utils/messages/MessageBus';
import type { PhonePlugins } from 'site/core/utils/plugins/phone';
import { persistent } from 'site/core/utils/storage/storage';
import { afterEach, beforeEach, describe, expect, test, vi } from 'vitest';
import { AnalyticsManager } from './AnalyticsManager';
import { pageNameOf } from './pageNames';
import { FirebaseAnalyticsPlugin } from './plugins/FirebaseAnalyticsPlugin';
import { GAnalyticsPlugin } from './plugins/GAnalyticsPlugin';
import { GAnalyticsSDKPlugin } from './plugins/GAnalyticsSDKPlugin';
import { SiteAnalyticsManager } from './SiteAnalyticsManager';

/**
 * A timer runs only after the promise callbacks already waiting, so by then the services are
 * loaded and the queued sends are done.
 */
const settle = () => new Promise((resolve) => setTimeout(resolve));

/** A kit of the phone that notes its calls without their callbacks. */
function noteCalls() {
  const calls: unknown[][] = [];
  // Any property asked for is a function that notes its own name and arguments, so a plugin can
  // call whatever method it likes. Callbacks are left out of the notes, as two functions would not
  // compare as equal.
  const kit = new Proxy(
    {},
    {
      get:
        (_kit, name) =>
        (...values: unknown[]) =>
          calls.push([name, ...values.filter((value) => typeof value !== 'function')]),
    },
  );
  return { calls, kit: kit as PhonePlugins['analytics'] & PhonePlugins['firebase'] };
}

beforeEach(() => void vi.spyOn(console, 'log').mockImplementation(() => {}));
// The offline queue, the client id and the time of the last visit live in storage and would leak
// into the next test, as would the platform.
afterEach(() => {
  vi.restoreAllMocks();
  localStorage.clear();
  window.platform = '';
});

test('what happened offline goes out once, in order, before what comes next; a service that fails stops nobody', async () => {
  vi.spyOn(console, 'warn').mockImplementation(() => {});
  const heard: string[] = [];
  const service = (name: string) => ({
    execute: (command: string, values = {}) => {
      heard.push(`${name} ${command} ${JSON.stringify(values)}`);
      // Noted before it throws, so the list shows that the second service and the later commands
      // are still served.
      if (command === 'first') throw new Error('broken');
    },
  });
  const manager = new AnalyticsManager(async () => [service('a'), service('b')]);
  const onLine = vi.spyOn(navigator, 'onLine', 'get').mockReturnValue(false);
  manager.execute('first', { game: 'Cash 5' });
  manager.execute('second');
  await settle();
  expect(heard).toEqual([]);
  onLine.mockReturnValue(true);
  // This call finds the two stored commands and sends them ahead of its own; the fourth finds an
  // empty queue.
  manager.execute('third');
  manager.execute('fourth');
  await settle();
  // Each command reaches both services before the next one starts: 'a first', 'b first', 'a
  // second' and so on.
  expect(heard).toEqual(
    ['first {"game":"Cash 5"}', 'second {}', 'third {}', 'fourth {}'].flatMap((each) => [`a ${each}`, `b ${each}`]),
  );
  expect(persistent.keys()).toEqual([]);
});

// The first value is no list at all. The second is a list whose entries have no usable `cmd`:
// null, a text, and a number where a list belongs.
test.each([{ a: 1 }, [null, 'b', { cmd: 3 }]])('a damaged queue, as %j, keeps no command back', async (queue) => {
  persistent.set('analyticsmanager-cmds', queue);
  const execute = vi.fn();
  new AnalyticsManager(async () => [{ execute }]).execute('next');
  await settle();
  expect(execute.mock.calls).toEqual([['next', undefined]]);
});

describe('each service hears its own words', () => {
  test('the web library', () => {
    const library = vi.fn();
    const plugin = new GAnalyticsPlugin(library, { account: 'UA-1' });
    // Quotes and a backslash have to come through filling unchanged.
    plugin.execute('games-quick_pick', { game: 'The "big" \\ one' });
    plugin.execute('mobile_preferences-geo_locate-yes');
    plugin.execute('login-forgot_password-submit_error');
    plugin.execute('login-forgot_password');
    plugin.execute('nobody-knows');
    // The plugin's own account wins over the caller's. As this yields the fifth call, the unknown
    // name before it made none.
    plugin.execute('setupPlugin', { account: 'of the caller', device: { uuid: 7 }, timeBetweenVisits: 2 });
    expect(library.mock.calls.slice(0, 5)).toEqual([
      ['send', 'event', 'games', 'quick pick', 'The "big" \\ one'],
      ['send', 'event', 'mobile preferences', 'geo locate', 'yes'],
      ['send', 'event', 'login', 'forgot password', 'submit-error'],
      ['send', 'event', 'password reset', 'clicked : forgotten password', 'forgottenpassword'],
      ['create', 'UA-1', { storage: 'none', clientId: '7' }],
    ]);
    expect(library).toHaveBeenCalledWith('send', 'event', 'time', 'time between visits', 2, { metric1: 2 });
  });

  test('the phone’s analytics kit', () => {
    const { kit, calls } = noteCalls();
    const plugin = new GAnalyticsSDKPlugin(kit, {});
    plugin.execute('navigation-open_menu');
    plugin.execute('preferences-promo_alerts-no');
    plugin.execute('trackScreenView', { url: 'Home' });
    plugin.execute('ecommerce-addTransaction', { transactionId: 5, price: '12.50' });
    // A missing label becomes '' and a missing value 0. Dimensions are set before their event, the
    // id becomes text and '12.50' a number, and the screen view makes no call.
    expect(calls).toEqual([
      ['sendEvent', { category: 'navigation', action: 'open menu', label: '', value: 0 }],
      ['setDimension', 7, 'no'],
      ['sendEvent', { category: 'preferences', action: 'promo alerts', label: 'no', value: 0 }],
      ['sendTransaction', { id: '5', affiliation: 'Brimlow rOziruro', revenue: 12.5 }],
    ]);
  });

  test('the kit with one name for each event', () => {
    const { kit, calls } = noteCalls();
    const plugin = new FirebaseAnalyticsPlugin(kit);
    plugin.execute('scanner-result-ios', { result: 'success', platform: 'iOS', model: 'X', os: 17 });
    // Blanks become underscores, and the name is cut after 40 characters, here in the middle of
    // the game's name.
    plugin.execute('home-page-play-btn', { gameName: 'a game with quite a long name' });
    plugin.execute('trackPageView', { url: 'Home' });
    plugin.execute('trackScreenView', { url: 'Home' });
    // Page view and screen view together name the screen once.
    expect(calls).toEqual([
      ['logEvent', 'scanner_success_iOS', { model: 'X', os: '17' }],
      ['logEvent', 'clicked_home_play_now_a_game_with_quite_', {}],
      ['setScreenName', 'Home'],
    ]);
  });
});

// Ids, e-mail addresses and reset codes must not reach the services, so they appear as 'Id',
// 'Email' or 'Secret'. After 'question' the whole rest becomes one 'Secret', and the query is
// dropped. Draw numbers stay as they are.
test.each([
  ['#', 'Home'],
  ['#game/keno/watchdrawings/123/5', 'Game > Keno > Watchdrawings > 123 > 5'],
  ['#player/howtoplay', 'Player > How to play'],
  ['#player/resetPassword/newPassword/abcdefgh', 'Player > Resetpassword > Newpassword > Secret'],
  ['#player/resetPassword/question/4/Pet/sam%40example.com', 'Player > Resetpassword > Question > Secret'],
  ['#player/managePayments/manageaccounts/123', 'Player > Managepayments > Manageaccounts > Id'],
  ['#player/messages/inbox/6f1d2c3b-0000-4000-8000-000000009001', 'Player > Messages > Inbox > Id'],
  ['#player/register/sam@example.com?token=abc', 'Player > Register > Email'],
])('%s is reported as %s', (route, name) => {
  // Phones get these readable names; without a platform the page is named by its path, as the
  // visit test below expects.
  window.platform = 'iOS';
  expect(pageNameOf(route)).toBe(name);
});

test('a visit and its pages are reported, each page once in a row', async () => {
  // Only the date is faked; real timers keep running, so waiting inside `setup` can't hang.
  vi.useFakeTimers({ toFake: ['Date'], now: new Date('2026-12-26T14:05:00Z') });
  const report = vi.spyOn(SiteAnalyticsManager, 'execute').mockImplementation(() => {});
  await SiteAnalyticsManager.setup({ isAuthenticated: () => true });
  // 1500 ms later the gap is 1.5 seconds, which rounds to 2.
  vi.setSystemTime(Date.now() + 1500);
  await SiteAnalyticsManager.setup({ isAuthenticated: () => true });
  const visit = { timeOfVisit: '08:05', minute: '05', url: `/${MobileConfig.appName}Desktop/#` };
  expect(report.mock.calls).toMatchObject([
    ['setupPlugin', { ...visit, timeBetweenVisits: 0 }],
    ['setupPlugin', { ...visit, timeBetweenVisits: 2 }],
  ]);
  vi.useRealTimers();
  report.mockClear();
  // The first '#' is the page that `setup` already counted, and the second '#menu' repeats the one
  // before. The other two are each reported as a page and as a screen, which makes four calls.
  for (const route of ['#', '#menu', '#menu', '#']) {
    window.location.hash = route;
    MessageBus.publish(MessageBus.EVENTS.ANALYTICS_TRACK_PAGE_VIEW);
  }
  SiteAnalyticsManager.trackMenuClick('#', 'logout');
  // Neither table knows this id, so only the 'logout' click adds a fifth call.
  SiteAnalyticsManager.trackMenuClick('#', 'other');
  expect(report.mock.calls.map(([name]) => name)).toEqual([
    'trackPageView',
    'trackScreenView',
    'trackPageView',
    'trackScreenView',
    'navigation-menu_item',
  ]);
});
