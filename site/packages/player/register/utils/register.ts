import { MobileConfig } from 'site/config/MobileConfig';
import { TaskRetryManager } from 'site/core/utils/managers/TaskRetryManager';
import { PlayerHasLeft } from 'site/core/utils/messages/ErrorForPlayer';
import { ofPlayer } from 'site/core/utils/session/ofPlayer';
import { Session } from 'site/core/utils/session/Session';
import { storedSession } from 'site/core/utils/session/storedSession';
import type { PlayerConsent } from 'site/externalServices/qz/models/PlayerConsentsCollection';
import type { RegistrationForm } from 'site/externalServices/qz/models/RegistrationForm';
import { outcomeOf } from 'site/externalServices/qz/services/callService';
import { ConsentsServiceManager } from 'site/externalServices/qz/services/v2/ConsentsServiceManager';
import { services } from 'site/externalServices/qz/utils/ExternalServiceManagerFactory';
import { pushDevice } from 'site/externalServices/qz/utils/pushDevice';
import { toStoredNumber } from 'site/packages/player/managePersonalInfo/utils/formValues';
import { readyToSignIn } from 'site/packages/player/session/readyToSignIn';
import { reauthorize } from 'site/packages/player/session/reauthorize';
import { addressNotices, type NoticeChoices } from './noticeChoices';

const BALANCE_ATTEMPTS = 7;

/** The address of an account whose making went unanswered. */
const unsettled = ofPlayer(() => ({ email: undefined as RegistrationForm['email'] }));

/** Whether the account may be there already, so that a taken address is no objection. */
export const mayBeOurs = (email: RegistrationForm['email']) => !!email && email === unsettled.email;

/** Throws only while there is no account. Once there is one, it tells which of the steps after that went well. */
export const register = (form: RegistrationForm, choices: NoticeChoices, accepted: PlayerConsent[]) =>
  Session.asSignIn((isLast) => registerAndEnter(form, choices, accepted, isLast));

async function registerAndEnter(
  form: RegistrationForm,
  choices: NoticeChoices,
  accepted: PlayerConsent[],
  isLast: () => boolean,
) {
  const { mobileNumber: mnumber, acceptsPromotionalSms: textReceiveAgree } = choices;
  const [userName, password] = [form.email ?? '', form.password ?? ''];
  const signIn = () => Session.login(userName, password, { isLast });
  let isSignedIn = false;
  // Not after it: whoever has an account by then would hear nothing of it.
  await readyToSignIn();
  try {
    await services.registerPlayer({ ...form, mnumber, textReceiveAgree, syncHeader: true });
  } catch (error) {
    const isUnknown = outcomeOf(error) === 'unknown';
    if (isUnknown) unsettled.email = userName;
    if (!mayBeOurs(userName)) throw error;
    // Where only the answer got lost, now or at an earlier try, the account is there, and lets its player in.
    await signIn().catch((refusal) => {
      // It has another password, and too many wrong ones would lock it.
      if (!isUnknown && outcomeOf(refusal) === 'refused') unsettled.email = undefined;
      throw refusal instanceof PlayerHasLeft ? refusal : error;
    });
    isSignedIn = true;
  }

  addressNotices(choices, { EMAIL: userName, SMS: toStoredNumber(mnumber), PUSH_CLIENT: pushDevice.getPushId() });
  const hasPreferences = await succeeds(
    services.saveNotificationPreferencesForNewUser(choices.preferences, { userName, password }),
  );
  isSignedIn ||= await succeeds(signIn());
  if (isSignedIn) {
    storedSession.setKept(false);
    // A registration has no place for these answers; without them the player would be asked again at once.
    const awaited = accepted.filter(({ id }) => ConsentsServiceManager.hasUpdate(String(id)));
    for (const answer of awaited) await succeeds(ConsentsServiceManager.updateConsent(answer));
    goOnAsRegistered();
  }
  return { hasPreferences, isSignedIn };
}

/** As `register`. A session that doesn't know of the new level is ended, so that the next sign-in does. */
export async function upgrade(form: RegistrationForm) {
  let isSignedIn = false;
  try {
    await services.upgradePlayer(form);
  } catch (error) {
    if (outcomeOf(error) === 'unknown') unsettled.email = form.email;
    isSignedIn = mayBeOurs(form.email) && (await succeeds(learnNewLevel()));
    if (!Session.hasRegistrationLevelName('full')) throw error;
  }
  isSignedIn ||= await succeeds(learnNewLevel());
  if (isSignedIn) goOnAsRegistered();
  else Session.logout();
  return { isSignedIn };
}

async function learnNewLevel() {
  await reauthorize();
  await Session.loadPlayerInfo();
  await succeeds(ConsentsServiceManager.getPlayerFullConsents());
}

/** The platform opens the account's pockets a little after the account. */
function goOnAsRegistered() {
  Session.registeredLogin();
  storedSession.forgetVoucherSession();
  const balance = TaskRetryManager.runWithRetry({
    label: 'first balance',
    retryLogicFunction: Session.loadPlayerAccount,
    retryLimit: BALANCE_ATTEMPTS,
    timeBetweenAttempts: MobileConfig.transactionPollingStartingDelay,
    timeBetweenAttemptsMultiplier: 1.5,
  });
  void succeeds(balance);
}

async function succeeds(step: Promise<unknown>) {
  try {
    await step;
    return true;
  } catch (error) {
    if (error instanceof PlayerHasLeft) throw error;
    console.warn('[registration] a step after the account was made failed', error);
    return false;
  }
}
