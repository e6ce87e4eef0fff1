import type { Fields } from 'site/core/framework';
import type { PersonalInfo } from 'site/externalServices/qz/models/PersonalInfoModel';
import type { PlayerService } from 'site/externalServices/qz/services/v1/ServicesServiceManager';

export type RegistrationLevelName = 'light' | 'full' | 'anonymous';

/** What the app knows of the signed-in player, gathered from several replies. Amounts are in cents. */
export interface PlayerData {
  /** The stored record goes without it. */
  oAuthToken?: string;
  /** Lifetime of the session in milliseconds. */
  sessionTTL?: number;
  playerServiceDTO?: PlayerService;

  /** Both names are cut to fit the header. */
  userName?: string;
  firstName?: string;
  lastName?: string;
  addresses?: PersonalInfo['addresses'];
  postalCode?: string;
  emails?: PersonalInfo['emails'];
  gender?: string | null;
  acceptsPromotionalEmail?: boolean;
  acceptsPromotionalSms?: boolean;
  acceptsEmail?: boolean;
  acceptsSms?: boolean;
  registrationLevelName?: RegistrationLevelName;
  pushClients?: PersonalInfo['pushClients'];
  userPlayerID?: string | number;

  balance?: number;
  winningAmount?: number;
  accountModel?: Fields;
}
