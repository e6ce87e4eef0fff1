import { MessageBus } from 'site/core/utils/messages/MessageBus';
import { texts } from 'site/nls/i18n';
import 'site/nls/messages';
import { afterEach, expect, test, vi } from 'vitest';
import { ErrorMessagesHelper } from './ErrorMessagesHelper';

const failed = (body: unknown) => ({ status: 400, body });
const published = () => vi.mocked(MessageBus.publish).mock.calls.map(([topic]) => topic);

vi.spyOn(MessageBus, 'publish').mockReturnValue(MessageBus);
afterEach(() => {
  vi.mocked(MessageBus.publish).mockClear();
  vi.unstubAllGlobals();
});

const LOGIN = 'ERROR.OVK.OAuth.Login';
const REGISTER = 'ERROR.OVK.Player.Registration.RegisterPlayer';
const UPDATE = 'ERROR.OVK.Player.PersonalInfo.UpdatePersonalInfo';
const CLAIM = 'ERROR.OVK.MOBILE_CLAIMS';
const SUPPORT = 'If the problem persists you can contact customer support';
const invalid = (...fieldErrors: object[]) => ({ code: 'INPUT_VALIDATION_FAILED', fieldErrors });

test.each([
  ['the code', LOGIN, { code: 3 }, 'Your login and/or password are not correct'],
  [
    'an exclusion that has just begun',
    'ERROR.OVK.GroupPlay.JoinGroup',
    { code: 'PLAYER_IS_SELF_EXCLUDED' },
    'You have Self Excluded from Playing.',
  ],
  ['the first error code', LOGIN, { errors: [{ code: 'ACCOUNT_CLOSED' }] }, 'Your account has been closed.'],
  [
    'a line for each field',
    REGISTER,
    invalid(
      { code: 'INVALID_NULL', fieldPath: 'personalInfo.firstName', field: 'First Name' },
      { code: 'INVALID_VALUE', fieldPath: 'personalInfo.addresses.CONTACT.city' },
    ),
    'First Name is required\nCity field should accept characters only',
  ],
  [
    'a field error without code, by the name of its field',
    REGISTER,
    { code: 'INPUT_VALIDATION_FAILED.INVALID_NULL', fieldErrors: [{ code: -1, field: 'Password' }] },
    'Password is required',
  ],
  [
    'the operation, when no field has a text',
    UPDATE,
    invalid({ code: 'INVALID_NULL', field: 'First Name' }),
    `Update Personal Info Failed, please try again. ${SUPPORT} on 1-877-555-0142.`,
  ],
  [
    'the code under any operation, before the operation',
    'ERROR.OVK.Locations',
    { code: 'SERVICEUNAVAILABLE' },
    'This game is not available. Try a different game, or come back later.',
  ],
  [
    'the operation, for an unknown code',
    LOGIN,
    { code: 9 },
    `There has been some sort of error, please try again. ${SUPPORT} at 1-877-555-0142.`,
  ],
  ['the operation, without code', 'ERROR.OVK.Activation', {}, texts.failureCallbackGenericMessage],
  [
    'the operation, for a body that is no JSON',
    'ERROR.OVK.Locations',
    '<html>Bad gateway</html>',
    `Unable to get results, please try again. ${SUPPORT} on 1-877-555-0142.`,
  ],
  ['general words, where nothing else is known', CLAIM, { code: 'NEW_REASON' }, texts.failureCallbackGenericMessage],
  ['general words, where nothing came back', CLAIM, undefined, texts.failureCallbackGenericMessage],
])('a failed call reads by %s', (_by, key, body, text) => {
  expect(ErrorMessagesHelper.translateOVKErrorMessage(key, failed(body))).toBe(text);
  expect(published()).toEqual([]);
});

test('a reply can switch the app to maintenance, and still has a text', () => {
  const text = ErrorMessagesHelper.translateOVKErrorMessage(CLAIM, failed({ code: 'MAINTENANCE_MODE' }));
  expect(text).toBe(texts.failureCallbackGenericMessage);
  expect(published()).toEqual(['maintenanceMode:on']);
});

test('without network every failure reads the same, whatever the reply', () => {
  vi.stubGlobal('navigator', { onLine: false });
  const text = ErrorMessagesHelper.translateOVKErrorMessage(LOGIN, failed({ code: 'MAINTENANCE_MODE' }));
  expect(text).toBe(texts.noNetworkConnection);
  expect(published()).toEqual(['noNetworkConnectionMode:on']);
});

test('the club says once what several tickets have in common', () => {
  const fieldErrors = ['SC_ENTRY_DUPLICATE_SELF', 'SC_ENTRY_UNKNOWN', 'SC_ENTRY_DUPLICATE_SELF'].map((code) => ({
    code,
  }));
  const text = ErrorMessagesHelper.translateTolvernClubOVKErrorMessage(
    'ERROR.OVK.SecondChance.Players.Submissions',
    failed({ code: 'SC_MULTIPLE', fieldErrors }),
  );
  expect(text).toBe('Already entered into drawing.\nYour Ticket number is an invalid entry');
});

test.each([
  ['ERROR.OVK.Player.PaymentSources.AddBankAccount', 'Number <7 refused', /^Number &lt;7 refused$/],
  ['ERROR.OVK.Player.PaymentSources.AddPaymentCard', 'DEPOSIT_LIMITS_EXCEEDED', /^Your card limits reached/],
])('the payment provider has the word only where we have none: %s', (key, code, text) => {
  expect(ErrorMessagesHelper.translatePaymentServiceProviderError(key, failed({ code }))).toMatch(text);
});

test('a wager refused inside a successful reply reads like a failed call', () => {
  const refused = ErrorMessagesHelper.translateWagerErrorXHR({ status: 'REJECTED', error: { code: 'INVALID_ROLE' } });
  const text = ErrorMessagesHelper.translateOVKErrorMessage('ERROR.OVK.DrawGames.Wagers.placeWager', refused!);
  expect(text).toMatch(/^Light Registration users/);
  expect(ErrorMessagesHelper.translateWagerErrorXHR({ status: 'ACCEPTED', error: null })).toBeUndefined();
});
