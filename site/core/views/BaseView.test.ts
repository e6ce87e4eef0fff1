/*
 * Tests how page views, the router and the message bus work together when the player moves between
 * pages. Two small screens stand on routes of their own; a test navigates with `go`, decides when
 * a screen's load is answered or fails, and then checks the shared `log`, the page's text or the
 * current route. `log` is emptied before each test, while `loads` is kept and `go` replaces an
 * entry of the same name. The last two tests draw a plain `BaseView` without navigating.
 */
import { MobileConfig } from 'site/config/MobileConfig';
import { history } from 'site/core/framework';
import { BaseRouter } from 'site/core/routers/BaseRouter';
import { NavigationUtils } from 'site/core/utils/common/NavigationUtils';
import { GlobalMessageNotifier } from 'site/core/utils/messages/GlobalMessageNotifier';
import { MessageBus } from 'site/core/utils/messages/MessageBus';
import { MessageNotifier } from 'site/core/utils/messages/MessageNotifier';
import { Session } from 'site/core/utils/session/Session';
import { afterAll, afterEach, beforeAll, beforeEach, expect, test, vi } from 'vitest';
import { BaseView } from './BaseView';
import { pageVisit } from './pageVisit';

const REFRESH = MessageBus.EVENTS.REFRESH_CONTENT;
const log: string[] = [];
const loads: Record<string, ReturnType<typeof load>> = {};

/**
 * A promise together with the functions that settle it, so a test picks the moment. The promise
 * runs its function at once, so `answer` is set before it is spread.
 */
function load() {
  let answer!: { resolve(content: string): void; reject(error: unknown): void };
  const reply = new Promise<string>((resolve, reject) => {
    answer = { resolve, reject };
  });
  return { reply, ...answer };
}

/** Shows what its load answers; a route names the load. */
class Screen extends BaseView {
  declare content: string;

  override messageBusEventHandlers() {
    return { [REFRESH]: this.hear };
  }

  override async handlePageChange(name: string) {
    this.content = await loads[name]!.reply;
    await this.changePage();
    // Reached only by a screen that was really drawn: the tests take a missing "after" line as
    // proof that an overtaken screen stopped at `changePage`.
    log.push(`after ${name}`);
  }

  override render() {
    return this.renderTemplate(() => `<p>${this.content}</p>`);
  }

  override onViewRemove() {
    super.onViewRemove();
    log.push(`${this.content} leaves`);
  }

  hear() {
    log.push(`${this.content} hears`);
  }
}
/**
 * Adds nothing, but being another class it makes the router replace the screen, where a second
 * `Screen` is drawn again in place.
 */
class OtherScreen extends Screen {}

class Pages extends BaseRouter {
  override routes() {
    return { 'one/:load': 'one', 'other/:load': 'other' };
  }
  one() {
    return this.show(async () => ({ Screen }));
  }
  other() {
    return this.show(async () => ({ OtherScreen }));
  }
}

/**
 * A timer runs after the promise callbacks already queued, so answered loads have been dealt with
 * by then.
 */
const settle = () => new Promise((resolve) => setTimeout(resolve));
const page = () => document.querySelector('#pageContent')!.textContent;
async function go(route: string, answers = true) {
  const name = route.split('/')[1]!;
  // Must be there before navigating, since the screen looks its load up by the name in the route:
  // "one/a" needs `loads.a`.
  loads[name] = load();
  if (answers) loads[name].resolve(name);
  history.navigate(route, { trigger: true });
  await settle();
}

beforeAll(() => {
  document.body.innerHTML = '<div id="container"><main id="pageContent"></main></div>';
  window.scrollTo = () => {};
  new Pages({ panels: [] });
  history.start({ silent: true });
});
afterAll(() => history.stop());
beforeEach(() => {
  vi.spyOn(console, 'log').mockImplementation(() => {});
  log.length = 0;
});
afterEach(() => {
  vi.restoreAllMocks();
  Session.forgetPlayer();
});

test('a screen hears its topics while it is shown, also after it was drawn again in place', async () => {
  await go('one/a');
  // The same route again, without a new load: the answered one gives "a" once more. No "a leaves"
  // may come between the two "after a".
  NavigationUtils.redirect('#one/a');
  await settle();
  MessageBus.publish(REFRESH);
  await go('other/b');
  MessageBus.publish(REFRESH);
  expect(log).toEqual(['after a', 'after a', 'a hears', 'a leaves', 'after b', 'b hears']);
  expect(page()).toBe('b');
});

test('a screen that was overtaken draws nothing and goes no further, also when it was overtaken by itself', async () => {
  await go('one/first', false);
  await go('one/second');
  // Answered late, when the second screen is already shown; its content must not replace "second".
  loads.first!.resolve('first');
  await go('other/third', false);
  await go('one/fourth');
  loads.third!.resolve('third');
  await settle();
  expect(page()).toBe('fourth');
  expect(log.filter((line) => line.startsWith('after'))).toEqual(['after second', 'after fourth']);
});

test('a load that fails is told to the player, unless the player has gone on', async () => {
  const failure = vi.spyOn(MessageNotifier.prototype, 'showFailure').mockImplementation(() => {});
  await go('one/gone', false);
  await go('other/failing', false);
  loads.gone!.reject('gone');
  loads.failing!.reject('failing');
  await settle();
  // The load "gone" fails too, but its screen was overtaken, so one message is expected and not
  // two.
  expect(failure.mock.calls).toEqual([['failing', '#']]);
});

test('a screen leads on only while the player is on its page, and stays there if the next one does not come', async () => {
  const drawn = vi.spyOn(Screen.prototype, 'render');
  vi.spyOn(MessageNotifier.prototype, 'showFailure').mockImplementation(() => {});
  await go('one/a');
  const [screen] = drawn.mock.contexts as Screen[];
  await go('other/b', false);
  // The address is already that of b although b is still loading, so the screen of a may no longer
  // lead anywhere.
  screen!.redirect('#one/c');
  expect(NavigationUtils.getCurrentRoute()).toBe('#other/b');
  loads.b!.reject('failed');
  await settle();
  // As b never came, the visit is again that of a, and the same screen may redirect after all.
  expect(pageVisit.address()).toBe('#one/a');
  loads.c = load();
  screen!.redirect('#one/c');
  expect(NavigationUtils.getCurrentRoute()).toBe('#one/c');
});

const shipped = { convenience: true, allowSecondChance: true, allowWagering: false };
const sales = { convenience: false, allowSecondChance: true, allowWagering: true };

// An element stays if its attribute is empty or its words fit the switches or the level. For the
// level "light", "light full" stays because one word matches, and "full" goes. Without a player
// the level marks all stay.
test.each([
  [shipped, '', 'data-qz-appfeature', ['', 'convenience', 'venuo secondChance'], ['venuo wagering', 'venuo default']],
  [sales, '', 'data-qz-appfeature', ['', 'venuo wagering', 'venuo default'], ['convenience', 'venuo']],
  [shipped, '', 'data-qz-levels', ['light', 'full', ''], []],
  [shipped, 'light', 'data-qz-levels', ['light full', 'light', ''], ['full', 'anonymous']],
])('with %o and a player of the level "%s", marks in %s keep %j', (switches, level, attribute, kept, removed) => {
  vi.spyOn(Session, 'isAuthenticated').mockReturnValue(Boolean(level));
  vi.spyOn(Session, 'getPlayerData').mockReturnValue({ registrationLevelName: level } as never);
  Object.assign(MobileConfig, switches);
  const marked = (words: string) => `<i ${attribute}="${words}">${words}</i>`;
  // The removed ones come first, so the elements left over are in the order of `kept`, which the
  // comparison needs.
  const view = new BaseView().renderTemplate(() => [...removed, ...kept].map(marked).join());
  expect(
    view
      .$('i')
      .get()
      .map((element) => element.textContent),
  ).toEqual(kept);
});

test('what the phone cannot do is refused before anything else hears the tap', () => {
  const { FEATURE_AVAILABILITY, GET_FEATURES } = MessageBus.EVENTS;
  const answer = (names: string[]) =>
    names.forEach((name) => void MessageBus.publish(FEATURE_AVAILABILITY, { name, isAvailable: name === 'sms' }));
  MessageBus.subscribe(GET_FEATURES, undefined, answer);
  const alert = vi.spyOn(GlobalMessageNotifier, 'showAlert').mockImplementation(() => {});
  const view = new BaseView({ el: '#pageContent' });
  view.renderTemplate(() => '<b data-feature-name="scanner"></b><b data-feature-name="sms"></b>');
  const tapped = vi.fn();
  // The listeners sit on the elements themselves, so a refusal that waited for the tap to bubble
  // up to the view would come too late. Only "sms" is available: one alert for "scanner", one tap
  // heard.
  for (const element of view.$('b').on('click', tapped).get()) element.click();
  MessageBus.unsubscribe(GET_FEATURES, answer);
  expect([alert.mock.calls.length, tapped.mock.calls.length]).toEqual([1, 1]);
});
