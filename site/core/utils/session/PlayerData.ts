import type { Fields } from 'site/core/framework';

export type RegistrationLevelName = 'light' | 'full' | 'anonymous';

/** What the app knows of the signed-in player, gathered from several replies. Amounts are in cents. */
export interface PlayerData {
  /** Tokens live in memory only; the stored record has none. */
  oAuthToken?: string;
  refreshToken?: string;
  /** Lifetime of the session in milliseconds. */
  sessionTTL?: number;
  playerServiceDTO?: { serviceType: number; firstLoginDone: boolean };

  /** Both names are cut to fit the header. */
  userName?: string;
  firstName?: string;
  lastName?: string;
  addresses?: Record<string, Fields>;
  postalCode?: string;
  emails?: Fields;
  gender?: string;
  acceptsPromotionalEmail?: boolean;
  acceptsPromotionalSms?: boolean;
  acceptsEmail?: boolean;
  acceptsSms?: boolean;
  registrationLevelName?: RegistrationLevelName;
  pushClients?: Fields[];
  userPlayerID?: string | number;

  balance?: number;
  winningAmount?: number;
  accountModel?: Fields;
}
