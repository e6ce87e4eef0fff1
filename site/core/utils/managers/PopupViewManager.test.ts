/*
 * Drives `PopupViewManager` through the message bus, as the app does, and reads the headings in
 * the document to see which popup came. `ask` publishes a request and lets it settle, so a test
 * can go on from a popup that is open, waiting or held in `beforeOpen`. The manager's queue is
 * shared by the tests, so each closes what it opened.
 */
import { ErrorForPlayer } from 'site/core/utils/messages/ErrorForPlayer';
import { GlobalMessageNotifier } from 'site/core/utils/messages/GlobalMessageNotifier';
import { MessageBus } from 'site/core/utils/messages/MessageBus';
import { BasePopupView } from 'site/core/views/BasePopupView';
import { afterEach, beforeAll, expect, test, vi } from 'vitest';
import type { PopupRequest } from './PopupRequest';
import { PopupViewManager } from './PopupViewManager';

class Popup extends BasePopupView {
  override getTemplate() {
    // The id serves both as the popup's root selector and as what `skipPopupId` looks for.
    return () => `<h2 id="${this.options.name}">${this.options.name}</h2>`;
  }

  override beforeOpen() {
    return this.options.prepare?.();
  }
}

const settle = () => vi.dynamicImportSettled();
const shown = () => [...document.querySelectorAll('dialog h2')].map((heading) => heading.textContent);
async function ask(name: string, request: PopupRequest = {}) {
  const selector = { createElPopupSelector: `#${name}` };
  // The selector also tells requests apart: without a `popupID`, two with the same one and no
  // differing data count as the same popup. `request` comes last, so it can replace the class.
  MessageBus.publish(MessageBus.EVENTS.OPEN_POPUP, { popupClass: Popup, name, ...selector, ...request });
  await settle();
}

beforeAll(() => {
  // The test's document has no modal dialogs.
  Object.assign(HTMLDialogElement.prototype, {
    showModal(this: HTMLDialogElement) {
      this.open = true;
    },
    close(this: HTMLDialogElement) {
      this.open = false;
    },
  });
  document.body.innerHTML = '<div id="container"></div>';
  PopupViewManager.registerEvents();
});
afterEach(async () => {
  PopupViewManager.getCurrentPopup()?.close();
  await settle();
});

test('a new popup replaces the open one, whose cancel callback runs; one that may not waits, as long as it has a reason', async () => {
  const cancelled = vi.fn();
  await ask('first', { cancelCallback: cancelled });
  await ask('second');
  await ask('outdated', { forceClose: false, isOver: () => true });
  await ask('third', { forceClose: false });
  expect([shown(), cancelled.mock.calls.length]).toEqual([['second'], 1]);
  PopupViewManager.getCurrentPopup()?.close();
  // Closing first takes `outdated` from the queue, which is given up because `isOver` holds, and
  // only then `third`. Each turn starts from a timer, hence the polling.
  await vi.waitFor(() => expect(shown()).toEqual(['third']));
});

test.each<[string, () => unknown, string[]]>([
  ['another tap', () => ask('next'), ['next']],
  ['an urgent popup', () => ask('urgent', { urgent: true }), ['urgent']],
  ['a message', () => ask('slow', { popupClass: 'InfoPopupView' }), ['slow']],
  ['another page', () => history.replaceState(null, '', '#other'), []],
])('a popup that is slow to open, then %s', async (_, happen, expected) => {
  let finish = () => {};
  const cancelCallback = vi.fn();
  const prepare = () => new Promise<void>((resolve) => (finish = resolve));
  await ask('slow', { prepare, cancelCallback });
  await happen();
  // `finish` does nothing until `beforeOpen` has called `prepare`, which the settling in `ask`
  // allows for.
  finish();
  await settle();
  expect(shown()).toEqual(expected);
  expect(cancelCallback).toHaveBeenCalledTimes(expected[0] === 'slow' ? 0 : 1);
  history.replaceState(null, '', '#');
});

test('a popup that explains failures is followed by no message about them', async () => {
  await ask('expired', { explainsFailures: true });
  GlobalMessageNotifier.showFailure(new ErrorForPlayer('Not added.'));
  await settle();
  // A message that had been queued would show itself only after this.
  PopupViewManager.getCurrentPopup()?.close();
  await settle();
  expect(PopupViewManager.isPopupOpen()).toBe(false);
});

test('a popup that must be answered is neither closed nor replaced', async () => {
  await ask('required', { required: true });
  await ask('other');
  MessageBus.publish(MessageBus.EVENTS.FORCE_CURRENT_POPUP_TO_CLOSE);
  expect(shown()).toEqual(['required']);
  // `close` itself isn't held back by `required`; `other` has been waiting for it.
  PopupViewManager.getCurrentPopup()?.close();
  await settle();
  expect(shown()).toEqual(['other']);
});

test('a forced close leaves the popup that it names', async () => {
  await ask('dialog');
  PopupViewManager.forceCurrentPopupToClose({ skipPopupId: 'dialog' });
  expect(shown()).toEqual(['dialog']);
  PopupViewManager.forceCurrentPopupToClose({ skipPopupId: 'other' });
  expect(shown()).toEqual([]);
});

test.each<[string, PopupRequest, unknown[]]>([
  ['fails to load', { popupClass: () => Promise.reject('lost') }, [['lost']]],
  ['fails to prepare', { prepare: () => Promise.reject('lost') }, [['lost']]],
  ['decides not to open', { prepare: () => false }, []],
])('a popup that %s makes room for the next', async (_, request, told) => {
  // The stub keeps the failure itself from showing anything before `next` is asked for.
  const failure = vi.spyOn(GlobalMessageNotifier, 'showFailure').mockImplementation(() => {});
  await ask('broken', request);
  expect(failure.mock.calls).toEqual(told);
  failure.mockRestore();
  await ask('next');
  expect(shown()).toEqual(['next']);
});
