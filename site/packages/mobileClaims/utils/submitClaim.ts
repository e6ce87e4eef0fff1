import { MobileConfig } from 'site/config/MobileConfig';
import { Session } from 'site/core/utils/session/Session';
import { services } from 'site/externalServices/qz/utils/ExternalServiceManagerFactory';
import { MobileClaimsManager } from './MobileClaimsManager';

const CLAIM_EMAIL = 'CLAIM_EMAIL';

/** Sends the claim that is under way, and answers with its id if the service names one. */
export async function submitClaim() {
  try {
    const { body } = await services.submitMobileClaim({
      mobileClaimsDomain: MobileConfig.claimsTRELVOHost,
      oAuthToken: Session.getPlayerData()?.oAuthToken ?? '',
      mobileClaimsSubmissionModel: MobileClaimsManager.getSubmissionDTO(),
    });
    if (!body?.id) return undefined;
    MobileClaimsManager.setClaimSubmissionResponse(body.id, { id: body.id });
    return body.id;
  } finally {
    allowMailAboutClaims().catch(() => console.warn(`[claims] ${CLAIM_EMAIL} was not switched on`));
  }
}

/** Whoever submits a claim agrees to mail about it. Nobody waits for this. */
async function allowMailAboutClaims() {
  const { model: preferences } = await services.getNotificationPreferences({ quiet: true });
  if (preferences.isEnabled('EMAIL', CLAIM_EMAIL) !== false) return;
  preferences.setChannelsStateForEventId(CLAIM_EMAIL, ['EMAIL'], 'enabled', true);
  await services.saveNotificationPreferences(preferences, undefined, { quiet: true });
}
