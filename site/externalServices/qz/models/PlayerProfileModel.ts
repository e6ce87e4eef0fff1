import { MobileConfig } from 'site/config/MobileConfig';
import { BaseModel } from 'site/core/models/BaseModel';

export interface PlayerProfile {
  userName?: string;
  nickName?: string | null;
  /** The platform's number, as in the configuration's `fullRegistrationLevel`. */
  registrationLevel?: number;
  acceptsEmail?: boolean;
  acceptsSms?: boolean;
  acceptsPromotionalEmail?: boolean;
  acceptsPromotionalSms?: boolean;
  /** The consent to push messages. */
  marketingTermsAccepted?: boolean;
}

export class PlayerProfileModel extends BaseModel<PlayerProfile> {
  override url() {
    return `${MobileConfig.playersServiceHost}/players/self/profile`;
  }
}
