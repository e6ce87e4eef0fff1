import { $ } from 'site/core/framework';
import { PopupViewManager } from 'site/core/utils/managers/PopupViewManager';
import { useStandIn } from 'standin/testing';
import { expect, test, vi } from 'vitest';
import { confirmAge } from './age';
import { SecondChanceGameManager } from './SecondChanceGameManager';

const standIn = useStandIn();

test('pages are read while items are left, and a drawing on two of them counts once', async () => {
  const draws = (...numbers: number[]) => numbers.map((drawNumber) => ({ drawNumber, winnersPostedBy: drawNumber }));
  standIn.answer('/self/draws', { draws: draws(1, 2), nextItems: 2, nextPageUrl: '/page-two' });
  // Still names a further page, but with 0 items left, so that address must not be requested: two
  // requests in all.
  standIn.answer('/page-two', { draws: draws(2, 3), nextItems: 0, nextPageUrl: '/page-three' });
  // Drawing 2 is on both pages, yet three numbers come back, in descending order.
  expect((await SecondChanceGameManager.getDraws('all', 'all')).pluck('drawNumber')).toEqual([3, 2, 1]);
  expect(standIn.sent).toHaveLength(2);
});

test('the age is asked for until the player confirms it', async () => {
  // The test's document has no modal dialogs.
  Object.assign(HTMLDialogElement.prototype, { showModal() {}, close() {} });
  document.body.innerHTML = '<div id="container"></div>';
  PopupViewManager.registerEvents();
  async function answerWith(selector: string) {
    const answer = confirmAge();
    // The popup's view is imported on demand; a click before that would find no button.
    await vi.dynamicImportSettled();
    $(selector).trigger('click');
    return answer;
  }
  expect(await answerWith('[data-element=cancel]')).toBe(false);
  expect(await answerWith('[data-qz-selector=popupClose]')).toBe(false);
  // Has to come after the refusals, because confirming sets the flag that stops the question.
  expect(await answerWith('[data-element=confirm]')).toBe(true);
  // No click this time: the promise resolves without a popup.
  expect(await confirmAge()).toBe(true);
});
