import { MobileConfig } from 'site/config/MobileConfig';
import { recordWith } from 'site/core/utils/http/expectations';
import { callAddress } from 'site/externalServices/qz/services/callService';

interface RequestId {
  type: string | null;
  uid: string;
}

export const GamingSystemManager = {
  /** A new id, by which the platform knows a purchase again when it is sent twice. */
  getRequestId: () =>
    callAddress<RequestId>(
      `${MobileConfig.serviceHostExact}/api/v1/gaming-system/uid`,
      'create',
      'ERROR.OVK.GamingSystem',
      { body: { type: null, uid: null }, expects: recordWith('uid') },
    ),
};
