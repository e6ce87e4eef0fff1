/*
 * Checks which consents the app still has to ask for, and what it sends when the player accepts or
 * withdraws them. The tests load the consents first where they ask what is pending, since that is
 * when the service works it out.
 */
import { MessageBus } from 'site/core/utils/messages/MessageBus';
import { Session } from 'site/core/utils/session/Session';
import { services } from 'site/externalServices/qz/utils/ExternalServiceManagerFactory';
import { useStandIn } from 'standin/testing';
import { afterEach, beforeEach, expect, test } from 'vitest';
import { ConsentsServiceManager } from './ConsentsServiceManager';

const standIn = useStandIn();

// The service asks `Session` for the registration level, both to make up first answers and to pick
// the privacy policy that applies.
beforeEach(() => {
  Object.assign(Session, { playerData: { registrationLevelName: 'full' }, sessionTimeout: Date.now() + 60_000 });
});
afterEach(() => {
  Object.assign(Session, { playerData: undefined, sessionTimeout: undefined });
});

/**
 * Terms first, privacy policy second.
 */
const isAsked = () => [
  ConsentsServiceManager.hasNewVersionOfTermsAndConditions(),
  ConsentsServiceManager.hasNewVersionOfPrivacyPolicy(),
];

test('new terms await an answer until the player accepts them, in their new version', async () => {
  await standIn.signIn('alex@example.com');
  const { model: consents } = await ConsentsServiceManager.getPlayerFullConsents();
  expect(isAsked()).toEqual([true, true]);
  const answer = consents.get('9')?.get('playerConsent');
  if (!answer) throw new Error('No answer');
  await ConsentsServiceManager.acceptConsent(answer);
  // The next version has become the accepted one, and the marks that asked for it are cleared.
  expect(standIn.sent.at(-1)).toMatchObject({
    method: 'PUT',
    path: '/api/v2/players/self/consents/9',
    body: { enabled: true, version: '2', nextVersion: null, requiresConsent: null, language: 'en_US' },
  });
  expect(isAsked()).toEqual([false, true]);
});

test('a mandatory consent that was never answered awaits the player, and nobody after the logout', async () => {
  const name = { firstName: 'Uma', lastName: 'Fenn', dobMM: 2, dobDD: 29, dobYYYY: 2000 };
  await services.registerPlayer({ ...name, email: 'uma@example.com', password: 'Lottery1' });
  await standIn.signIn('uma@example.com');
  const { model: consents } = await ConsentsServiceManager.getPlayerFullConsents();
  // The new player has no stored answer to this one; the service made it up, not enabled, from the
  // consent.
  expect(consents.get('12')?.get('playerConsent')).toMatchObject({ id: '12', enabled: false });
  expect(isAsked()).toEqual([true, true]);
  // The service empties its pending set on this message.
  MessageBus.publish(MessageBus.EVENTS.SESSION_LOGOUT_COMPLETE);
  expect(isAsked()).toEqual([false, false]);
});

test('withdrawing everything leaves terms and privacy policy alone', async () => {
  await standIn.signIn();
  await ConsentsServiceManager.withdrawAllConsents();
  // The last request is the update; the answers were read before it. Terms and policies are
  // missing from it altogether, not sent as enabled.
  const sent: { id: string; enabled: boolean }[] = standIn.sent.at(-1)?.body;
  expect(sent.map(({ id, enabled }) => [id, enabled])).toEqual([
    ['11', false],
    ['12', false],
    ['13', false],
  ]);
});
