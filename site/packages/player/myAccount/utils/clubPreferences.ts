import { deepCopy } from 'site/core/utils/common/deepCopy';
import { ErrorForPlayer, failWith } from 'site/core/utils/messages/ErrorForPlayer';
import type { NotificationPreferencesCollection } from 'site/externalServices/qz/models/NotificationPreferencesCollection';
import { services } from 'site/externalServices/qz/utils/ExternalServiceManagerFactory';
import { texts } from 'site/nls/i18n';
import { isAsStored, toShownNumber, toStoredNumber } from 'site/packages/player/managePersonalInfo/utils/formValues';
import { moveNotices } from 'site/packages/player/notificationPreferences/utils/moveNotices';
import { chooseForThisPhone, readThisPhone } from 'site/packages/player/notificationPreferences/utils/thisPhone';
import { NotificationsPreferencesRaw } from 'site/packages/player/register/js/NotificationsPreferencesRaw';
import { CLAIM_EMAIL } from 'site/packages/player/register/utils/noticeBoxes';
import { type NoticeChoices, objectionToNumber, textsChosen } from 'site/packages/player/register/utils/noticeChoices';

/** The four records behind the club's page, and the choices that its tabs work on. */
export type ClubPreferences = Awaited<ReturnType<typeof readRecords>>;

export const readClubPreferences = (isUnsubscribed: boolean) =>
  readRecords(isUnsubscribed).catch(failWith(texts.failureCallbackGenericMessageWithKVHelpNumber));

async function readRecords(isUnsubscribed: boolean) {
  const { model: communication } = await services.getCommunicationPreferences();
  const { model: preferences } = await services.getNotificationPreferences();
  const { record: personalInfo, device } = await readThisPhone(services.getPlayerPersonalInfo);
  const { model: profile } = await services.getPlayerProfile();
  addClaimUpdates(preferences);
  const phones = personalInfo.get('phones');
  const choices: NoticeChoices = {
    preferences,
    primaryNumber: toShownNumber(phones?.HOME),
    mobileNumber: toShownNumber(phones?.MOBILE),
    acceptsPromotionalSms: profile.get('acceptsPromotionalSms') === true,
    marketingTermsAccepted: Boolean(profile.get('marketingTermsAccepted')),
    isUnsubscribed,
  };
  return { communication, personalInfo, profile, device, choices, textsBefore: textsChosen(choices) };
}

/** Only to what was changed here: another number, or more text messages. */
export function objectionToTexts({ personalInfo, choices, textsBefore }: ClubPreferences) {
  const isNewNumber = choices.mobileNumber !== toShownNumber(personalInfo.get('phones')?.MOBILE);
  const asksForMore = textsChosen(choices).some((id) => !textsBefore.includes(id));
  return isNewNumber || asksForMore ? objectionToNumber(choices) : undefined;
}

/** Older accounts have no record for it. */
function addClaimUpdates(preferences: NotificationPreferencesCollection) {
  if (preferences.getPreferencesByEventId(CLAIM_EMAIL)) return;
  const pattern = preferences.first()?.attributes ?? NotificationsPreferencesRaw[0];
  preferences.add({ ...deepCopy(pattern), id: CLAIM_EMAIL, eventType: CLAIM_EMAIL });
  preferences.setAllChannelsStateForEventId(CLAIM_EMAIL, 'enabled', false);
}

/** One record after another. What was saved before a failure stays saved. */
export async function saveClubPreferences(read: ClubPreferences) {
  const { preferences, acceptsPromotionalSms, marketingTermsAccepted } = read.choices;
  try {
    const changed = await changedPersonalInfo(read);
    await services.saveCommunicationPreferences(read.communication);
    await services.saveNotificationPreferences(
      moveNotices(preferences, read.personalInfo.attributes, changed.attributes),
    );
    await services.updatePlayerPersonalInfo(changed);
  } catch {
    throw new ErrorForPlayer(texts.failureCallbackGenericMessage);
  }
  await services.updatePlayerPersonalInfo(read.profile.set({ acceptsPromotionalSms, marketingTermsAccepted }));
}

/** A copy, so that the player can take a choice back after a refusal. A number that wasn't edited keeps its form. */
async function changedPersonalInfo({ personalInfo, choices }: ClubPreferences) {
  const changed = personalInfo.clone();
  const phones = personalInfo.get('phones');
  if (choices.mobileNumber || phones?.MOBILE) {
    const typed = choices.mobileNumber;
    const number = isAsStored(typed, phones?.MOBILE) ? (phones?.MOBILE?.number ?? '') : toStoredNumber(typed);
    const MOBILE = { type: 'MOBILE', extension: null, provider: null, ...phones?.MOBILE, number };
    changed.set('phones', { ...phones, MOBILE });
  }
  if (choices.isUnsubscribed) await chooseForThisPhone(false, changed);
  return changed;
}
