import { EinstantsOAuthServiceManager } from 'site/externalServices/qz/services/v1/EinstantsOAuthServiceManager';
import { LoginServiceManager } from 'site/externalServices/qz/services/v1/LoginServiceManager';
import { OAuthServiceManager } from 'site/externalServices/qz/services/v1/OAuthServiceManager';
import { ServicesServiceManager } from 'site/externalServices/qz/services/v1/ServicesServiceManager';
import { AccountServiceManager } from 'site/externalServices/qz/services/v2/AccountServiceManager';
import { AuthorizedDevicesServiceManager } from 'site/externalServices/qz/services/v2/AuthorizedDevicesServiceManager';
import { PersonalInfoServiceManager } from 'site/externalServices/qz/services/v2/PersonalInfoServiceManager';
import { PlayerServiceManager } from 'site/externalServices/qz/services/v2/PlayerServiceManager';
import { ProfileServiceManager } from 'site/externalServices/qz/services/v2/ProfileServiceManager';

/**
 * What the app asks of the lottery's services, a line for each client (`...WagersServiceManager`). An operation that
 * goes by another name here, or alone of its client, has a line of its own.
 */
export const services = {
  ...OAuthServiceManager,
  ...EinstantsOAuthServiceManager,
  ...LoginServiceManager,
  ...PlayerServiceManager,
  ...ServicesServiceManager,
  ...PersonalInfoServiceManager,
  ...ProfileServiceManager,
  getPlayerAccount: AccountServiceManager.getPlayerAccount,

  getDeviceData: AuthorizedDevicesServiceManager.getDeviceData,
  getAuthorizedDevices: AuthorizedDevicesServiceManager.getDevices,
  updateAuthorizedDevice: AuthorizedDevicesServiceManager.updateDevice,
  removeAuthorizedDevice: AuthorizedDevicesServiceManager.removeDevice,
  setFingerprintCredentialsAfterNextLogin: AuthorizedDevicesServiceManager.setFingerprintCredentialsAfterNextLogin,
};
