import { MobileConfig } from 'site/config/MobileConfig';
import { ErrorForPlayer } from 'site/core/utils/messages/ErrorForPlayer';
import { Session } from 'site/core/utils/session/Session';
import { ClaimTicketTypeEnum } from 'site/externalServices/qz/models/MyClaimsModel';
import { outcomeOf } from 'site/externalServices/qz/services/callService';
import { dashedTicketId } from 'site/externalServices/qz/utils/dashedTicketId';
import { services } from 'site/externalServices/qz/utils/ExternalServiceManagerFactory';
import { texts } from 'site/nls/i18n';
import { MobileClaimsManager } from './MobileClaimsManager';

const CLAIM_EMAIL = 'CLAIM_EMAIL';

/** Sends the claim that is under way, and answers with its id if the service names one. */
export async function submitClaim() {
  const oAuthToken = Session.getPlayerData()?.oAuthToken ?? '';
  try {
    const id = await services
      .submitMobileClaim({
        mobileClaimsDomain: MobileConfig.claimsTRELVOHost,
        oAuthToken,
        mobileClaimsSubmissionModel: MobileClaimsManager.getSubmissionDTO(),
      })
      .then(
        ({ body }) => body?.id,
        (error) => findArrived(error, oAuthToken),
      );
    if (!id) return undefined;
    MobileClaimsManager.setClaimSubmissionResponse(id, { id });
    return id;
  } finally {
    allowMailAboutClaims().catch(() => console.warn(`[claims] ${CLAIM_EMAIL} was not switched on`));
  }
}

/** The answer got lost, and the player's claims don't tell whether this one is among them yet. */
export class ClaimUnconfirmed extends ErrorForPlayer {}

/** Where only the answer got lost, the claim stands among the player's. */
async function findArrived(error: unknown, oAuthToken: string) {
  if (outcomeOf(error) !== 'unknown') throw error;
  const { mobileClaims_ticketId: code = '', mobileClaims_ticketType: type } = MobileClaimsManager.getClaimsModel();
  const claimsHost = `${MobileConfig.claimsTRELVOHost}/api/`;
  const known = await services.getMyClaims({ claimsHost, oAuthToken }).catch(() => undefined);
  const claim = known?.model.getClaimForTicket(type === ClaimTicketTypeEnum.ONLINE ? dashedTicketId(code) : code);
  if (!claim) throw new ClaimUnconfirmed(texts.claimSteps.unconfirmed);
  return claim.get('mceClaimId') ?? undefined;
}

/** Whoever submits a claim agrees to mail about it. Nobody waits for this. */
async function allowMailAboutClaims() {
  const { model: preferences } = await services.getNotificationPreferences({ quiet: true });
  if (preferences.isEnabled('EMAIL', CLAIM_EMAIL) !== false) return;
  preferences.setChannelsStateForEventId(CLAIM_EMAIL, ['EMAIL'], 'enabled', true);
  await services.saveNotificationPreferences(preferences, undefined, { quiet: true });
}
