import { MobileConfig } from 'site/config/MobileConfig';
import { storedCopies } from 'site/core/models/storedCopies';
import { perRun, persistent } from 'site/core/utils/storage/storage';
import type { PlayerData } from './PlayerData';
import { refreshTokens } from './refreshTokens';

const keyOf = (name: string) => `${MobileConfig.appName}-${name}`;

/** Plain text, since the frame of a running game reads it too. */
const ACCESS_TOKEN = 'QZaccessToken';
const FORGOTTEN = ['playerData', 'sessionTimeout', 'keepLoggedIn', 'GEO_TOKEN', 'GEO_TOKEN_TIMESTAMP'];
const GAME_TOKENS = ['accessToken', 'refreshToken', 'accessTokenRefreshPeriod'];

/** As `Session` has it. */
export interface StoredSession {
  playerData: PlayerData;
  sessionTimeout: number | undefined;
  anonymousVoucherLogin: boolean;
}

/** What the phone keeps of a session beyond the run of the app. */
export const storedSession = {
  /** The token lies elsewhere. What a tab learns of a player who isn't the browser's any more is for nobody. */
  savePlayer({ oAuthToken, ...player }: PlayerData) {
    if (oAuthToken === storedSession.readAccessToken()) persistent.set(keyOf('playerData'), player);
  },

  /** The end comes last: the other tabs then find everything. */
  save(player: PlayerData, end: number) {
    if (player.oAuthToken) persistent.setText(ACCESS_TOKEN, player.oAuthToken);
    storedSession.savePlayer(player);
    persistent.set(keyOf('sessionTimeout'), end);
  },

  read(): StoredSession | undefined {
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

  /** Another tab has changed it. */
  whenChanged(follow: () => void) {
    const keys = [keyOf('playerData'), keyOf('sessionTimeout')];
    window.addEventListener('storage', ({ key }) => key && keys.includes(key) && follow());
  },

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

  /** The token first, since the others hear of the record. */
  forget() {
    for (const key of [ACCESS_TOKEN, ...GAME_TOKENS]) persistent.remove(key);
    for (const name of FORGOTTEN) persistent.remove(keyOf(name));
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
