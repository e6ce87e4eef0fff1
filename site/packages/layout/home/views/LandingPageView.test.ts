import type { Draw } from 'site/externalServices/qz/models/Draw';
import { i18n as brisktabTexts } from 'site/game/brisktab/nls/i18n';
import type { GameConfig } from 'site/game/common/GameConfig';
import { GameConfigurationManager } from 'site/game/common/utils/rules/GameConfigurationManager';
import { GameFlowConfigurationManager } from 'site/game/common/utils/rules/GameFlowConfigurationManager';
import { i18n as kenoTexts } from 'site/game/keno/nls/i18n';
import { useStandIn } from 'standin/testing';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { LandingPageView } from './LandingPageView';

const standIn = useStandIn();
const MINUTE = 60_000;
const ORDER = 'landingPageWidgets.json';
const DRAWS = '/draw-games/draws';

/**
 * The second class of a section is what tells one widget from another; the list keeps the order of
 * the page.
 */
const sections = () =>
  [...document.querySelectorAll('#widgetContainer > section')].map(({ classList }) => classList[1]);
const textOf = (selector: string) => document.querySelector(selector)?.textContent?.replace(/\s+/g, ' ').trim() ?? '';
/**
 * A closed draw without results, unless the fields say otherwise: they are spread last, so a
 * status of OPEN given there wins.
 */
const draw = (gameName: string, fields: Partial<Draw>): Partial<Draw> => ({
  id: 1,
  gameName,
  status: 'CLOSED',
  results: [],
  ...fields,
});

/**
 * Resolves once the sections are in the page. Their widgets fill them afterwards, so tests that
 * read the text of a tile wait for it, while those that read only the order need not.
 */
async function openHome() {
  const page = new LandingPageView();
  await page.handlePageChange();
  return page;
}

let now = Date.now();

// Each visit long after the one before, so that it reads the draws anew.
beforeEach(async () => {
  now += 60 * MINUTE;
  // Only these three are faked. setTimeout stays real, because the replacement for frames below is
  // built on it and would otherwise never fire by itself.
  vi.useFakeTimers({ toFake: ['setInterval', 'clearInterval', 'Date'], now });
  vi.spyOn(console, 'warn').mockImplementation(() => {});
  document.body.innerHTML = '<main id="pageContent"></main>';
  window.scrollTo = () => {};
  // The test environment's own frames follow the clock that stands still here.
  window.requestAnimationFrame = (draw) => Number(setTimeout(draw));
  standIn.answer('gameCarouselOrder.json', [{ active: true, renderOrder: [] }]);
  GameFlowConfigurationManager.initialize();
  await GameFlowConfigurationManager.isLoaded();
});
afterEach(() => {
  vi.useRealTimers();
  vi.restoreAllMocks();
});

test('content gives the order of the page; what it names beyond this app is skipped', async () => {
  // Plain objects inherit the name "constructor", so a lookup that did not ask for own keys would
  // find something under it.
  standIn.answer(ORDER, [{ active: true, renderOrder: ['UserLinksWidget', 'constructor', 'Later', 'DbgWidget'] }]);
  await openHome();
  expect(sections()).toEqual(['user-links-widget', 'jackpot-carousel']);
});

test.each([
  ['missing', 404, ''],
  ['without an order', 200, [{ active: true }]],
])('with a document that is %s the page has its own order', async (_what, status, body) => {
  standIn.answer(ORDER, body, status);
  await openHome();
  expect(sections()).toEqual([
    'emergency-message-widget',
    'jackpot-carousel',
    'user-links-widget',
    'play-responsibly-widget',
  ]);
});

test('the tiles of fast games follow their news until the player leaves', async () => {
  const fast = { productId: '', showInCarouselWidget: true };
  const games: GameConfig[] = [
    {
      ...fast,
      classname: 'keno',
      apiName: 'KENO',
      displayName: 'Blinkwin',
      isKeno: true,
      i18n: kenoTexts,
      updateDelay: 4 * MINUTE,
    },
    {
      ...fast,
      classname: 'brisktab',
      displayName: 'Brisktab',
      isBrisktab: true,
      i18n: brisktabTexts,
      updateDelay: 2 * MINUTE,
    },
  ];
  GameConfigurationManager.arrange(games);
  const kenoDraw = (id: number, number: string) =>
    standIn.answer(DRAWS, {
      draws: [draw('KENO', { id, results: [{ drawType: 'regular', primary: ['12', number] }] })],
    });
  // The amount is in cents: 123,456,700 is shown as $1,234,567, and a hundred more as one dollar
  // more.
  const jackpot = (jackpotAmount: number) => standIn.answer('games/jackpot', { jackpotAmount, time: Date.now() });

  kenoDraw(7, '3');
  jackpot(123_456_700);
  const page = await openHome();
  await vi.waitFor(() => {
    // The draw gives 12 before 3 and the tile shows 3 before 12: sorted as numbers, since sorting
    // as text would leave 12 in front.
    expect(textOf('[data-qz-selector=keno-winningNumber-1]')).toMatch(/^Draw # 7 .* 3 12 N\/A$/);
    expect(textOf('[data-qz-selector=brisktab-jackpotAmount]')).toBe('$1,234,567');
    expect(textOf('[data-qz-selector=brisktab-winningNumbers]')).toMatch(/\$187,423.50 in prizes was won!$/);
  });

  kenoDraw(8, '4');
  jackpot(123_456_800);
  // As long as the longer updateDelay, and twice the shorter one, so both tiles are due for news.
  vi.advanceTimersByTime(4 * MINUTE);
  await vi.waitFor(() => {
    expect(textOf('[data-qz-selector=keno-winningNumber-1]')).toMatch(/^Draw # 8 .* 4 12 N\/A$/);
    expect(textOf('[data-qz-selector=brisktab-jackpotAmount]')).toBe('$1,234,568');
  });

  page.onViewRemove();
  const before = standIn.sent.length;
  // The longer delay fits into this hour fifteen times: a timer that outlived the page would show
  // as further requests.
  vi.advanceTimersByTime(60 * MINUTE);
  expect(standIn.sent.length).toBe(before);
});

test('a tile shows a single closed draw, promotions, and what is missing', async () => {
  standIn.answer(DRAWS, {
    draws: [
      draw('Pick 3', { name: 'EVENING', results: [{ drawType: 'Regular', primary: ['407'] }] }),
      draw('Cash 5', {
        status: 'OPEN',
        closeTime: Date.now() + MINUTE,
        estimatedJackpot: 45_000_000,
        promotion: 'GREEN-1 WHITE 3',
      }),
    ],
  });
  await openHome();
  // One result of three digits, "407", is shown digit by digit.
  await vi.waitFor(() => expect(textOf('[data-qz-selector=pck3-winningNumbers]')).toMatch(/^EVENING .*4 0 7$/));
  expect(document.querySelectorAll('[data-qz-selector=pck3-winningNumbers] .icon--moon')).toHaveLength(1);
  expect(textOf('[data-qz-selector=cash5-jackpotAmount]')).toBe('$ 450,000');
  // The only Cash 5 draw is still open, so there is a jackpot, 45,000,000 cents, but no numbers
  // yet.
  expect(textOf('[data-qz-selector=cash5-winningNumbers]')).toBe('Results not in');
  // The reply holds no Powerball draw at all, which leaves its tile without an amount.
  expect(textOf('[data-qz-selector=powerball-jackpotAmount]')).toBe('Not Available');
});
