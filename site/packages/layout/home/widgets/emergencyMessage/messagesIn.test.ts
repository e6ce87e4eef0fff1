/*
 * Checks that an encoded body and the same body as plain markup give equal messages.
 */
import { expect, test } from 'vitest';
import { messagesIn } from './messagesIn';

test('finds the bars of a body written with entities, and leaves out what could harm', () => {
  const body = `<h1>Not shown</h1>
    <div class="messagebar"><b>Storm</b> &amp; rain<button type="button" class="close">x</button></div>
    <div class="messagebar" onclick="go()">Closed<img src="x" onerror="go()"><a href="javascript:go()">on Monday</a></div>`;
  // The ampersand has to go first, or those of the new entities for the angle brackets would be
  // encoded a second time.
  const encoded = body.replaceAll('&', '&amp;').replaceAll('<', '&lt;').replaceAll('>', '&gt;');
  const messages = [
    { html: '<b>Storm</b> &amp; rain', canBeClosed: true },
    { html: 'Closed<img src="x"><a>on Monday</a>', canBeClosed: false },
  ];
  expect(messagesIn(encoded)).toEqual(messages);
  expect(messagesIn(body)).toEqual(messages);
});
