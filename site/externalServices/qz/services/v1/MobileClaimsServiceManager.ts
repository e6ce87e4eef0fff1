import { MobileConfig } from 'site/config/MobileConfig';
import { claimsApiKey } from 'site/config/secrets';
import type { BaseModel } from 'site/core/models/BaseModel';
import { type Claim, MyClaimsCollection } from 'site/externalServices/qz/models/MyClaimsModel';
import { callAddress, callService, type ServiceOptions } from 'site/externalServices/qz/services/callService';
import { ErrorMessagesHelper, type FailedReply } from 'site/externalServices/qz/utils/ErrorMessagesHelper';
import { format } from 'site/nls/format';

const CLAIMS = 'ERROR.OVK.MOBILE_CLAIMS';
const PATH = 'v1/mobile-claims/players/self/claims';

interface Submission {
  mobileClaimsDomain: string;
  oAuthToken: string;
  mobileClaimsSubmissionModel: BaseModel;
}

/** The service stands apart from the platform, and knows the app by a key. */
const headersFor = (oAuthToken: string) => ({
  Authorization: `Bearer ${oAuthToken}`,
  'X-SITE-ID': MobileConfig.claimsSiteID,
  'X-SITE-ENV-ID': MobileConfig.claimsSiteEnvID,
  'X-API-KEY': claimsApiKey,
});

/** `apiHost` ends in "/api/". */
const addressAt = (apiHost: string) =>
  (MobileConfig.mockClaims ? `${MobileConfig.mockClaimsTRELVOHost}/api/` : apiHost) + PATH;

/** The service's own maintenance leaves the app open. */
const ofClaims = {
  translate(errorKey: string, reply: FailedReply) {
    const isClosed = ErrorMessagesHelper.getReasonCode(reply) === 'MAINTENANCE_MODE';
    return ErrorMessagesHelper.translateOVKErrorMessage(errorKey, isClosed ? { ...reply, body: undefined } : reply);
  },
};

/** Testers read the reason itself. */
const withReason: ServiceOptions = {
  translate(errorKey, reply: FailedReply) {
    const text = ofClaims.translate(errorKey, reply);
    if (!['qa1-local', 'qa1-debug'].includes(MobileConfig.environment)) return text;
    const { fieldErrors } = (reply.body ?? {}) as { fieldErrors?: unknown };
    const code = ErrorMessagesHelper.getReasonCode(reply);
    return text + format('<br><br>Error Code: {0}<br>Error Message: {1}', code, JSON.stringify(fieldErrors));
  },
};

/** Claims prizes that are too high for a shop. */
export const MobileClaimsServiceManager = {
  /** The service may take a claim without naming it. */
  submitMobileClaim: ({ mobileClaimsDomain, oAuthToken, mobileClaimsSubmissionModel }: Submission) =>
    callService<BaseModel, Partial<Claim> | undefined>(mobileClaimsSubmissionModel, 'create', CLAIMS, {
      url: addressAt(`${mobileClaimsDomain}/api/`),
      headers: headersFor(oAuthToken),
      ...withReason,
    }),

  getMyClaims: ({ claimsHost, oAuthToken }: { claimsHost: string; oAuthToken: string }) =>
    callService<MyClaimsCollection, Claim[]>(new MyClaimsCollection(), 'read', CLAIMS, {
      url: addressAt(claimsHost),
      headers: headersFor(oAuthToken),
      ...ofClaims,
    }),

  /** The letter that says which debts were taken off the prize. */
  sendSetoffLetterToEmail(claimsApi: string, id: string | number) {
    const api = MobileConfig.environment === 'mock' ? `${MobileConfig.mockClaimsTRELVOHost}/api` : claimsApi;
    return callAddress(`${api}/${PATH}/setoffsemail`, 'create', CLAIMS, { body: { id }, ...ofClaims });
  },
};
