import { texts } from 'site/nls/i18n';
import { expect, test } from 'vitest';
import { ErrorForPlayer } from './ErrorForPlayer';
import { failureText } from './MessageNotifier';

test('players read of a failure what is meant for them, line by line, and of any other nothing in detail', () => {
  expect(failureText(new ErrorForPlayer('First Name is required\nPassword is required'))).toBe(
    'First Name is required<br>Password is required',
  );
  expect(failureText(new TypeError('rows is undefined'))).toBe(texts.generalError);
});
