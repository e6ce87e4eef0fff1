/*
 * Opens alerts and questions through `GlobalMessageNotifier`, ends them by a tap, a key, the back
 * button or another popup, and checks what follows: the callback, the counted answer or the
 * promised result. Popups arrive by dynamic import, so a test awaits `settle` before it touches
 * the dialog. The open popup and the analytics spy are shared by the tests, and `beforeEach`
 * clears both.
 */
import { SiteAnalyticsManager } from 'site/core/analytics/SiteAnalyticsManager';
import { $ } from 'site/core/framework';
import { PopupViewManager } from 'site/core/utils/managers/PopupViewManager';
import { GlobalMessageNotifier } from 'site/core/utils/messages/GlobalMessageNotifier';
import { beforeAll, beforeEach, expect, test, vi } from 'vitest';
import type { BaseConfirmPopupView } from './BaseConfirmPopupView';

const settle = () => vi.dynamicImportSettled();
const tap = (selector: string) => void $(`dialog ${selector}`).trigger('click');
const pressEscape = () => void $('dialog').trigger('cancel');
const pressBack = () => PopupViewManager.forceCurrentPopupToClose({ cause: new Event('backbutton') });
const replace = () => GlobalMessageNotifier.showInfo('Other');
const answers = vi.spyOn(SiteAnalyticsManager, 'execute');

beforeAll(() => {
  // The test's document has no modal dialogs.
  Object.assign(HTMLDialogElement.prototype, { showModal() {}, close() {} });
  document.body.innerHTML = '<div id="container"></div>';
  PopupViewManager.registerEvents();
});
beforeEach(async () => {
  vi.spyOn(console, 'log').mockImplementation(() => {});
  // A test may leave a popup open, as `replace` does. It is closed before the spy is reset, so
  // that nothing counted on closing reaches the next test.
  PopupViewManager.forceCurrentPopupToClose();
  await settle();
  answers.mockReset().mockImplementation(() => {});
});

// After the way of closing come whether the callback runs and which answers are counted. Being
// replaced is no answer and gives neither.
test.each<[string, () => void, boolean, string[]]>([
  ['its button', () => tap('#closeButton'), true, ['close']],
  ['its cross', () => tap('[data-qz-selector=popupClose]'), true, ['x']],
  ['the Escape key', pressEscape, true, ['x']],
  ['a link in its text', () => tap('a'), true, ['x']],
  ["the phone's back button", pressBack, true, ['x']],
  ['the next popup', replace, false, []],
])('an alert that is closed by %s', async (_, close, goesOn, counted) => {
  const callback = vi.fn();
  GlobalMessageNotifier.showAlert('No card. <a href="#myCards">Cards</a>', 'Error', undefined, callback);
  await settle();
  close();
  expect(callback).toHaveBeenCalledTimes(goesOn ? 1 : 0);
  // Header and body become one label without markup, spaces, capitals or punctuation: "Error" and
  // "No card. Cards" give "errornocardcards".
  const expected = counted.map((buttonString) => [
    'tolvern-club_infoPopups',
    { label: 'errornocardcards', buttonString },
  ]);
  expect(answers.mock.calls).toEqual(expected);
});

test.each<[string, () => void, boolean]>([
  ['confirms', () => tap('#confirmButton'), true],
  ['cancels', () => tap('#cancelConfirmButton'), false],
  ['is asked something else', replace, false],
])('a player who %s has answered the question', async (_, answer, expected) => {
  const question = GlobalMessageNotifier.askToConfirm({ header: 'Remove?' });
  await settle();
  answer();
  expect(await question).toBe(expected);
});

test('a question stays while its answer is being worked on', async () => {
  GlobalMessageNotifier.showConfirmPopup({ data: { header: 'Remove?' } });
  await settle();
  const popup = PopupViewManager.getCurrentPopup() as BaseConfirmPopupView;
  // Until `enableGUI`, neither Escape nor the back button may close the popup.
  popup.disableGUI();
  pressEscape();
  pressBack();
  expect(PopupViewManager.getCurrentPopup()).toBe(popup);
  popup.enableGUI();
  pressEscape();
  expect(PopupViewManager.isPopupOpen()).toBe(false);
});
