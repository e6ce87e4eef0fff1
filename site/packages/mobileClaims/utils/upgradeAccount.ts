/*
 * Makes an account fit for claims by saving the tax number, the consents and the personal record
 * in this order. Each step waits for the one before, and a failure in any of them rejects and
 * leaves the later ones undone. Reading the player again may fail without harm to the result,
 * which comes from the headers of the saved record's reply.
 */
import { isValidSSN } from 'site/core/utils/common/masks';
import { MessageBus } from 'site/core/utils/messages/MessageBus';
import { Session } from 'site/core/utils/session/Session';
import { UserRoleManager } from 'site/core/utils/session/UserRoleManager';
import { type PersonalInfo, PersonalInfoModel } from 'site/externalServices/qz/models/PersonalInfoModel';
import { PlayerConsentsCollection } from 'site/externalServices/qz/models/PlayerConsentsCollection';
import { ConsentsServiceManager } from 'site/externalServices/qz/services/v2/ConsentsServiceManager';
import { services } from 'site/externalServices/qz/utils/ExternalServiceManagerFactory';

const CONSENTS = ['satisfies-age-requirement-claims', 'ssn-required-for-claims'];

/** Saves what a claimant's account needs, one thing after the other. Answers whether the platform granted the role. */
export async function upgradeAccount(record: PersonalInfo, taxNumber: string): Promise<boolean> {
  // A blank or incomplete number is passed over, as a non-resident may leave it out.
  if (isValidSSN(taxNumber)) await services.updateSSN(taxNumber);
  const consents = CONSENTS.map((consentName) => ({ consentName, version: 1, enabled: true }));
  await ConsentsServiceManager.updatePlayerConsents(new PlayerConsentsCollection(consents));
  const { options } = await services.savePlayerPersonalInfo(new PersonalInfoModel(record));
  await Session.loadPlayerInfo().catch(() => console.warn('[claims] the upgraded account was saved, but not read'));
  MessageBus.publish(MessageBus.EVENTS.DRAW_GAME_REFRESH_PAGE);
  // Each pair of name and value becomes a line "name: value". Without a reply the text is empty.
  const headers = [...(options.reply?.headers ?? [])].map((header) => header.join(': '));
  return UserRoleManager.rolesWereUpdated(headers.join('\n'));
}
