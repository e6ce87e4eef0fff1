/*
 * The tests open the playslip popup on a wager and check what it draws: the QR code through a real
 * decoder, the notice for Android, the total and the quick pick marks. `open` first puts the wager
 * among the playslips of `WagerManager`, since the popup is given only a `cid` and looks the wager
 * up there. `read` turns the drawn SVG back into pixels for the decoder. The game's rules and
 * price are set once for all tests, while the platform is reset after each.
 */
import jsQR from 'jsqr';
import { MobileConfig } from 'site/config/MobileConfig';
import type { Wager } from 'site/externalServices/qz/models/Wager';
import { WagerModel } from 'site/externalServices/qz/models/WagerModel';
import { GameConfigurationManager } from 'site/game/common/utils/rules/GameConfigurationManager';
import { GameFlowConfigurationManager } from 'site/game/common/utils/rules/GameFlowConfigurationManager';
import { WagerManager } from 'site/game/common/utils/wager/WagerManager';
import { afterEach, beforeAll, expect, test } from 'vitest';
import { ShowQCodePopupView } from './ShowQCodePopupView';

/**
 * `fields` go over the defaults of a plain wager for two draws, and `params` join the `cids` that
 * the popup is opened with.
 */
function open(fields: Partial<Wager>, params = {}) {
  const wager = new WagerModel({ gameName: 'Powerball', stake: 200, multiplier: false, duration: 2, ...fields });
  // A wager gets this board only where the test brings no `rows` of its own.
  if (!fields.rows) wager.addRow([5, 12, 23, 34, 45], [7]);
  WagerManager.putPlayslipWagers([wager, new WagerModel()]);
  const popup = new ShowQCodePopupView();
  popup.createEl('[data-qz-selector=qCodePopupView]', { cids: [wager.cid], ...params });
  return popup;
}

/** Paints the squares of the drawn code as a terminal's camera would see them. */
function read(code: SVGSVGElement) {
  // One unit of the view box becomes one pixel of four bytes. All start at 255, which is opaque
  // white.
  const { width } = code.viewBox.baseVal;
  const pixels = new Uint8ClampedArray(width * width * 4).fill(255);
  for (const [, x, y, size] of code.innerHTML.matchAll(/M(\d+),(\d+)h(\d+)/g)) {
    for (let row = Number(y); row < Number(y) + Number(size); row++) {
      // In a drawing 29 wide, `M3,2h1` starts at byte (2 * 29 + 3) * 4 = 244. Bytes 244 to 246
      // turn black and 247, the opacity, stays at 255.
      const start = (row * width + Number(x)) * 4;
      for (let place = start; place < start + Number(size) * 4; place++) if (place % 4 < 3) pixels[place] = 0;
    }
  }
  return jsQR(pixels, width, width)?.data;
}

beforeAll(() => {
  GameFlowConfigurationManager.initialize();
  const powerball = GameConfigurationManager.getGameConfiguration('powerball');
  // The totals below rest on this price: one board at 200 cents over two draws makes 400.
  Object.assign(powerball ?? {}, { basePrice: 200, hasMultiplier: true });
});
// The platform is a global of the window, so without this the test for Android would change what
// later tests see.
afterEach(() => {
  window.platform = '';
});

test('the code holds the whole playslip, as terminals read it', () => {
  const popup = open({ doublePlay: true, payoutOption: 'Annuity' });
  expect(read(popup.$('#canvas svg')[0] as unknown as SVGSVGElement)).toBe(
    `LOT${MobileConfig.siteId}:WPD2MNZYK0A1S051223344507JA`,
  );
});

test('a phone with Android shows the notice of its store alone', () => {
  window.platform = 'Android';
  const popup = open({});
  expect(popup.$('#canvas')).toHaveLength(0);
  expect(popup.$el.text()).toContain('To comply with Google Play Store policy');
});

// The first two cases share the figure 400, shown as dollars or as points without conversion. In
// the third, the stored 250 takes the place of the calculated price because `drawType` is
// `pastDraw`.
test.each([
  ['a wager', {}, {}, '$4.00'],
  ['a wager paid in points, which changes no other price', { paymentType: 'POINTS' as const }, {}, '400 points'],
  ['a ticket that cost something else when it was played', { price: 250 }, { drawType: 'pastDraw' }, '$2.50'],
])('the total of %s', (_what, fields, params, total) => {
  const popup = open(fields, params);
  expect(popup.$('dd').last().text()).toBe(total);
});

// The mark follows both groups of numbers or neither: one number the player chose, in either
// group, is enough to drop it from the whole board.
test.each([
  ['all numbers', true, true, '5 QP 7 QP'],
  ['the main numbers alone', true, false, '5 7'],
  ['the extra ball alone', false, true, '5 7'],
])('the marks of a board of which %s came by quick pick', (_what, main, extra, shown) => {
  const popup = open({
    rows: [{ primary: [{ number: 5, quickPick: main }], secondary: [{ number: 7, quickPick: extra }] }],
  });
  // Keeps the numbers and marks in the order in which they are shown, whatever markup or spacing
  // lies between them.
  const signs = popup
    .$('.balls')
    .text()
    .match(/\d+|QP/g);
  expect(signs?.join(' ')).toBe(shown);
});
