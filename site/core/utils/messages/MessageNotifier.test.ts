/*
 * Checks how failures and notices turn into what the player reads, for notices by the text of the
 * toast once its markup is parsed.
 */
import { texts } from 'site/nls/i18n';
import { expect, test } from 'vitest';
import { ErrorForPlayer } from './ErrorForPlayer';
import { failureText, MessageNotifier } from './MessageNotifier';

test('players read of a failure what is meant for them, line by line, and of any other nothing in detail', () => {
  expect(failureText(new ErrorForPlayer('First Name is required\nPassword is required'))).toBe(
    'First Name is required<br>Password is required',
  );
  expect(failureText(new TypeError('rows is undefined'))).toBe(texts.generalError);
});

// Escaped tags are read as characters; parsed ones leave no text, so the image is gone from the
// second row.
test.each([
  ['is text', {}, '<i>5</i> < 6Won <img src="x">'],
  ['is markup where its sender says so', { isMarkup: true }, '5 < 6Won '],
])('what a push toast says %s', (_what, kind, shown) => {
  // A fresh bar for each row: a toast still on show would keep the next notice waiting.
  document.body.innerHTML = '<div id="globalMessageBar"></div>';
  const notifier = new MessageNotifier();
  notifier.queueMessage({ title: '<i>5</i> < 6', body: 'Won <img src="x">', ...kind });
  notifier.showToastChainedNotification();
  expect(document.querySelector('.toast__text')?.textContent).toBe(shown);
});
