/*
 * Reads the three records behind the preferences page into one object and later saves what was
 * changed in it. The page's tabs work on `choices`, while `stored`, `textsBefore`, `personalInfo`
 * and `profile` keep the state at reading. Saving reads the records afresh and carries over just
 * the differences between those two states. Before that, objectionToTexts tells whether the mobile
 * number stands in the way.
 */
import { deepCopy } from 'site/core/utils/common/deepCopy';
import { withChanges } from 'site/core/utils/common/withChanges';
import { ErrorForPlayer, failWith, PlayerHasLeft } from 'site/core/utils/messages/ErrorForPlayer';
import type { NotificationPreferencesCollection } from 'site/externalServices/qz/models/NotificationPreferencesCollection';
import type { PersonalInfoModel } from 'site/externalServices/qz/models/PersonalInfoModel';
import type { PlayerProfile } from 'site/externalServices/qz/models/PlayerProfileModel';
import { services } from 'site/externalServices/qz/utils/ExternalServiceManagerFactory';
import { texts } from 'site/nls/i18n';
import { isAsStored, toShownNumber, toStoredNumber } from 'site/packages/player/managePersonalInfo/utils/formValues';
import { moveNotices } from 'site/packages/player/notificationPreferences/utils/moveNotices';
import { chooseForThisPhone, readThisPhone } from 'site/packages/player/notificationPreferences/utils/thisPhone';
import { NotificationsPreferencesRaw } from 'site/packages/player/register/js/NotificationsPreferencesRaw';
import { CLAIM_EMAIL } from 'site/packages/player/register/utils/noticeBoxes';
import { type NoticeChoices, objectionToNumber, textsChosen } from 'site/packages/player/register/utils/noticeChoices';

/** The records behind the club's page, and the choices that its tabs work on. */
export type ClubPreferences = Awaited<ReturnType<typeof readRecords>>;

export const readClubPreferences = (isUnsubscribed: boolean) =>
  readRecords(isUnsubscribed).catch(failWith(texts.failureCallbackGenericMessageWithKVHelpNumber));

async function readRecords(isUnsubscribed: boolean) {
  const { model: preferences } = await services.getNotificationPreferences();
  const { record: personalInfo, device } = await readThisPhone(services.getPlayerPersonalInfo);
  const { model: profile } = await services.getPlayerProfile();
  // Has to come before `choices` and `stored` are made, so that both contain the record for claims
  // and its mere addition doesn't count as a change by the player.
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
  // A deep copy, because `choices.preferences` is the live collection that the page changes;
  // sharing its objects would make before and after look the same.
  const stored = deepCopy(preferences.toJSON());
  return { personalInfo, profile, device, stored, choices, textsBefore: textsChosen(choices) };
}

/** Only to what was changed here: another number, or more text messages. */
export function objectionToTexts({ personalInfo, choices, textsBefore }: ClubPreferences) {
  // Both numbers are compared in their shown form, so a difference in how the number is stored
  // isn't taken for a new one. A player who just gives up text messages and leaves the number
  // alone gets no objection, even if that number is a poor one.
  const isNewNumber = choices.mobileNumber !== toShownNumber(personalInfo.get('phones')?.MOBILE);
  const asksForMore = textsChosen(choices).some((id) => !textsBefore.includes(id));
  return isNewNumber || asksForMore ? objectionToNumber(choices) : undefined;
}

/** Older accounts have no record for it. */
function addClaimUpdates(preferences: NotificationPreferencesCollection) {
  if (preferences.getPreferencesByEventId(CLAIM_EMAIL)) return;
  // The first record lends its shape, or the raw default when the collection is empty. It is
  // copied deeply so that the changes to the new record don't reach the pattern.
  const pattern = preferences.first()?.attributes ?? NotificationsPreferencesRaw[0];
  preferences.add({ ...deepCopy(pattern), id: CLAIM_EMAIL, eventType: CLAIM_EMAIL });
  // The pattern brings the player's choices for another event along; they are all switched off
  // here, so nobody is signed up by the copying.
  preferences.setAllChannelsStateForEventId(CLAIM_EMAIL, 'enabled', false);
}

/**
 * One record after another, each as it is by now with what was changed on the page: the rest may have been changed on
 * another phone. What was saved before a failure stays saved.
 */
export async function saveClubPreferences(read: ClubPreferences) {
  const { personalInfo, profile, choices } = read;
  // Read outside the try, like the update at the end: a failure of either reaches the caller as it
  // was thrown. Failures in between become the generic message, except that the player has left.
  const { model: now } = await services.getPlayerProfile();
  try {
    const { model: notices } = await services.getNotificationPreferences();
    addClaimUpdates(notices);
    const { model: info } = await services.getPlayerPersonalInfo();
    // moveNotices needs the details from before and after the change. The clone keeps the old
    // number, since changeNumber puts a new phones object in place and doesn't alter the old one.
    const before = info.clone().attributes;
    // Measured against the number read when the page opened, not the fresh one. If the player left
    // the field alone, a number changed elsewhere in the meantime stays.
    if (!isAsStored(choices.mobileNumber, personalInfo.get('phones')?.MOBILE)) changeNumber(info, choices.mobileNumber);
    if (choices.isUnsubscribed) await chooseForThisPhone(false, info);
    notices.reset(withChanges(notices.toJSON(), read.stored, choices.preferences.toJSON()));
    // `info` must have all its changes by now, as they are compared with `before`. The notices are
    // saved first; if that fails, the new number isn't saved either.
    await services.saveNotificationPreferences(moveNotices(notices, before, info.attributes));
    await services.updatePlayerPersonalInfo(info);
  } catch (error) {
    if (error instanceof PlayerHasLeft) throw error;
    throw new ErrorForPlayer(texts.failureCallbackGenericMessage);
  }
  // A missing answer and a refusal both become false, so that the one turning into the other
  // doesn't count as a change.
  const answers = ({ acceptsPromotionalSms, marketingTermsAccepted }: Answers) => ({
    acceptsPromotionalSms: acceptsPromotionalSms === true,
    marketingTermsAccepted: Boolean(marketingTermsAccepted),
  });
  // If the page opened with false and the player ticked the box, true is saved. An answer left as
  // it was keeps the value that the profile has by now.
  const changed = withChanges(answers(now.attributes), answers(profile.attributes), answers(choices));
  await services.updatePlayerPersonalInfo(now.set(changed));
}

type Answers = Pick<PlayerProfile, 'acceptsPromotionalSms' | 'marketingTermsAccepted'>;

function changeNumber(info: PersonalInfoModel, typed: string) {
  const phones = info.get('phones');
  const number = toStoredNumber(typed);
  // The order of the spreads matters: the nulls fill in for a player without a mobile record, an
  // existing record's own values replace them, and the new number wins over the stored one. Other
  // phones, such as HOME, are kept in the next line.
  const MOBILE = { type: 'MOBILE', extension: null, provider: null, ...phones?.MOBILE, number };
  info.set('phones', { ...phones, MOBILE });
}
