import { MobileConfig } from 'site/config/MobileConfig';
import { persistent } from 'site/core/utils/storage/storage';
import type { PlayerData } from './PlayerData';

const keyOf = (name: string) => `${MobileConfig.appName}-${name}`;

/** What the session says of a route: run it, refuse it, sign in first, or complete the account first. */
export const Permission = { ALLOWED: 1, REFUSED: -1, SIGN_IN: 2, UPGRADE: 0 } as const;
export type Permission = (typeof Permission)[keyof typeof Permission];

/** The signed-in player. */
export const Session = {
  playerData: undefined as PlayerData | undefined,
  /** End of the session, in milliseconds of the clock. */
  sessionTimeout: undefined as number | undefined,
  permissions: MobileConfig.anonymousUserPermissions,
  /** Signed in by the phone's push identifier: requests carry a token, but the player doesn't count as signed in. */
  convenienceLogin: false,
  anonymousVoucherLogin: false,
  isSelfExcluded: false,
  accountEmailVerificationNeeded: undefined as boolean | undefined,

  isAuthenticated(): boolean {
    const end = Session.getSessionExpirationTime();
    const signedIn = !!Session.playerData && !Session.convenienceLogin && end !== undefined && Date.now() < end;
    Session.permissions = signedIn ? MobileConfig.authenticatedUserPermissions : MobileConfig.anonymousUserPermissions;
    return signedIn;
  },

  /** Whether one of the words, separated by blanks, is in force. */
  hasPermission(words?: string): Permission {
    if (!words) return Permission.ALLOWED;
    const wanted = words.split(' ');
    const signedIn = Session.isAuthenticated();
    const level = signedIn ? Session.playerData?.registrationLevelName : undefined;
    if (wanted.some((word) => word === level || Session.permissions.includes(word))) return Permission.ALLOWED;
    if (wanted.includes('Logged') && !signedIn) return Permission.SIGN_IN;
    return level && level !== MobileConfig.registrationLevels.FULL ? Permission.UPGRADE : Permission.REFUSED;
  },

  getPlayerData(): PlayerData | undefined {
    Session.playerData ??= persistent.get<PlayerData>(keyOf('playerData'));
    return Session.playerData;
  },

  getSessionExpirationTime(): number | undefined {
    Session.sessionTimeout ??= persistent.get<number>(keyOf('sessionTimeout'));
    return Session.sessionTimeout;
  },

  hasRegistrationLevelName: (name: string) =>
    Session.isAuthenticated() && Session.playerData?.registrationLevelName === name,

  getUserPlayerID: () => Session.playerData?.userPlayerID,
};
