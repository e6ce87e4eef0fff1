import { MobileConfig } from 'site/config/MobileConfig';
import { storedCopies } from 'site/core/models/storedCopies';
import { perRun, persistent } from 'site/core/utils/storage/storage';
import type { SharedSession } from './openTabs';
import type { PlayerData } from './PlayerData';
import { refreshTokens } from './refreshTokens';

const keyOf = (name: string) => `${MobileConfig.appName}-${name}`;

/** Plain text, since the frame of a running game reads it too. */
const ACCESS_TOKEN = 'QZaccessToken';
const FORGOTTEN = ['playerData', 'sessionTimeout', 'keepLoggedIn', 'GEO_TOKEN', 'GEO_TOKEN_TIMESTAMP'];
const GAME_TOKENS = ['accessToken', 'refreshToken', 'accessTokenRefreshPeriod'];

/** What the phone keeps of a session beyond the run of the app. */
export const storedSession = {
  /** The tokens lie elsewhere. */
  savePlayer({ oAuthToken: _access, refreshToken: _refresh, ...player }: PlayerData) {
    persistent.set(keyOf('playerData'), player);
  },

  saveTokens({ oAuthToken = '', refreshToken }: PlayerData) {
    persistent.setText(ACCESS_TOKEN, oAuthToken.replaceAll('"', ''));
    if (refreshToken) void refreshTokens.keep(refreshToken, oAuthToken);
  },

  saveEnd: (end: number) => persistent.set(keyOf('sessionTimeout'), end),

  /** All of it but the refresh token. */
  read(): SharedSession | undefined {
    const player = persistent.get<PlayerData>(keyOf('playerData'));
    return (
      player && {
        playerData: { ...player, oAuthToken: storedSession.readAccessToken() },
        sessionTimeout: persistent.get<number>(keyOf('sessionTimeout')),
        anonymousVoucherLogin: storedSession.wasVoucherSession(),
      }
    );
  },
  readAccessToken: () => persistent.getText(ACCESS_TOKEN),
  readRefreshToken: refreshTokens.read,
  /** Not in a new tab, nor in one that was put aside while another one has renewed the session. */
  isOfThisRun: () => !!window.platform || refreshTokens.isFor(storedSession.readAccessToken()),

  /** The player chose it at the sign-in; without it a session ends with the run of the app. */
  isKept: () => persistent.get(keyOf('keepLoggedIn')) === true,
  setKept: (kept: boolean) => persistent.set(keyOf('keepLoggedIn'), kept),

  /** Before the app loads itself anew: this run goes on after it, also for who didn't choose to stay signed in. */
  keepOverReload: () => perRun.set(keyOf('goesOn'), true),
  /** Answers once. */
  goesOn() {
    const goesOn = perRun.get(keyOf('goesOn')) === true;
    perRun.remove(keyOf('goesOn'));
    return goesOn;
  },

  forget() {
    for (const name of FORGOTTEN) persistent.remove(keyOf(name));
    for (const key of [ACCESS_TOKEN, ...GAME_TOKENS]) persistent.remove(key);
    storedCopies.forgetPersonal();
    void refreshTokens.forget();
  },

  markLogin: () => persistent.set('loginTime', Date.now()),

  setBalanceMessageShown: (shown: boolean) => persistent.set(keyOf('balanceMessageShown'), shown),
  getBalanceMessageShown: () => persistent.get<boolean>(keyOf('balanceMessageShown')),

  /** Whether the last session was a voucher's; such a player is led back to the voucher pages. */
  wasVoucherSession: () => persistent.get('isPreviousAnonymousSessionActive') === true,
  setVoucherSession: (active: boolean) => persistent.set('isPreviousAnonymousSessionActive', active),
  forgetVoucherSession: () => persistent.remove('isPreviousAnonymousSessionActive'),
};
