import { MobileConfig } from 'site/config/MobileConfig';
import { BaseModel } from 'site/core/models/BaseModel';
import { noWebPage } from 'site/core/utils/http/expectations';
import { callAddress, callService, ServiceError, toServiceError } from 'site/externalServices/qz/services/callService';
import { profileDevice } from 'site/externalServices/qz/utils/deviceProfile';
import { ErrorMessagesHelper } from 'site/externalServices/qz/utils/ErrorMessagesHelper';
import { pushDevice } from 'site/externalServices/qz/utils/pushDevice';

/** Whether the player lets the lottery look up the phone's position by its number. */
export interface OptIn {
  status: 'OPT_IN_CONFIRMED' | 'OPTED_IN' | 'OPTED_OUT' | 'NOT_OPTED_IN';
  mobilePhone?: { mobileNumber?: string };
}

const address = (path: string) => `${MobileConfig.serviceHost}v1/geo-compliance/self/${path}`;
const OPT_IN = 'ERROR.OVK.GeoCompliance.Player.SubmitOptinData';

export class OptinModel extends BaseModel<OptIn> {
  override url() {
    return address('opt-in');
  }

  isOptIn() {
    return this.has('status') && !['OPTED_OUT', 'NOT_OPTED_IN'].includes(this.get('status'));
  }
}

/** What the platform needs to locate a phone, beside the phone's own proof. */
export const GeoComplianceServiceManager = {
  setMobileInfo: (mobileNumber: string) =>
    callAddress<{ mobileNumber: string }>(
      address('mobile-phone'),
      'update',
      'ERROR.OVK.GeoCompliance.Player.MobilePhone.SetMobileInfo',
      { body: { mobileNumber } },
    ),

  getMobileInfo: () =>
    callAddress<{ mobileNumber: string }>(
      address('mobile-phone'),
      'read',
      'ERROR.OVK.GeoCompliance.Player.MobilePhone.GetMobileInfo',
    ),

  async submitOptinData(mobileNumber: string) {
    await GeoComplianceServiceManager.setMobileInfo(mobileNumber);
    return callService(new OptinModel(), 'create', OPT_IN, { body: {} });
  },

  deleteOptinData: (optIn = new OptinModel()) => callService(optIn, 'delete', OPT_IN),

  /** Never fails: without an answer, the player counts as not opted in. */
  async getOptIn() {
    const optIn = new OptinModel();
    return callService(optIn, 'read', OPT_IN).catch(() => {
      optIn.set('status', 'NOT_OPTED_IN');
      return { model: optIn, body: optIn.attributes, options: {} };
    });
  },

  /** The text that an opt-in by SMS ends with. */
  optInSms: () => callAddress<{ content: string }>(address('opt-in-sms'), 'read', OPT_IN),

  /** "MOBILE" for a phone on a data plan, which needs the opt-in. */
  async checkConnection(): Promise<{ status?: 'MOBILE' | 'NON_MOBILE'; tmxSessionId?: string }> {
    const errorKey = 'ERROR.OVK.Player.AUTH_CHECK.GEO_COMPLIANCE_DENIED';
    const { headers, sessionId: tmxSessionId } = await profileDevice().catch((error) => {
      throw toServiceError(error, undefined, errorKey);
    });
    try {
      const { body } = await callAddress(`${MobileConfig.serviceHost}v2/draw-games/device-auth`, 'read', errorKey, {
        headers,
        expects: noWebPage,
      });
      const needsOptIn = ErrorMessagesHelper.getReasonCode({ status: 200, body }) === 'GEO_COMPLIANCE_OPT_IN_REQUIRED';
      return { status: needsOptIn ? 'MOBILE' : 'NON_MOBILE', tmxSessionId };
    } catch (error) {
      const { code } = error as ServiceError;
      if (code === 'GEO_COMPLIANCE_DENIED') throw error;
      return { status: code === 'GEO_COMPLIANCE_OPT_IN_REQUIRED' ? 'MOBILE' : undefined, tmxSessionId };
    }
  },

  /** Lets the platform reach the phone when it wants to know where it is. */
  async registerDeviceByPushId() {
    const errorKey = 'ERROR.OVK.PlayerLocation.registerDevice';
    const [pushIdType, pushId = null] = [pushDevice.getPlatform(), pushDevice.getPushId()];
    if (!pushIdType) throw ServiceError.unsent('Error message', undefined);
    return callAddress(`${MobileConfig.serviceHostExact}/api/v1/player-location/register`, 'create', errorKey, {
      headers: { 'x-site-id': MobileConfig.siteId },
      body: { pushIdType, pushId },
    });
  },
};
