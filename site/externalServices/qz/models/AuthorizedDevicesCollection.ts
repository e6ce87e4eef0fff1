import { MobileConfig } from 'site/config/MobileConfig';
import { BaseCollection } from 'site/core/models/BaseCollection';
import { BaseModel } from 'site/core/models/BaseModel';

/** A phone from which the player signs in; times in milliseconds. */
export interface AuthorizedDevice {
  /** Absent while the platform doesn't know the phone. */
  id?: string | number;
  /** What the phone calls itself at every sign-in. */
  uid: string | null;
  name: string | null;
  /** The player may sign in with a finger or a face. */
  authenticationEnabled: boolean;
  lastPasswordLogin: number | null;
  lastFingerPrintLogin: number | null;
  dateCreated: number | null;
  dateUpdated: number | null;
}

const address = () => `${MobileConfig.playersServiceHost}/players/self/biometric-devices`;

export class AuthorizedDeviceModel extends BaseModel<AuthorizedDevice> {
  override get urlRoot() {
    return address();
  }

  override defaults() {
    return {
      uid: null,
      name: null,
      authenticationEnabled: false,
      lastPasswordLogin: null,
      lastFingerPrintLogin: null,
      dateCreated: null,
      dateUpdated: null,
    };
  }
}

export class AuthorizedDevicesCollection extends BaseCollection<AuthorizedDeviceModel> {
  override get model() {
    return AuthorizedDeviceModel;
  }

  override url() {
    return address();
  }
}
