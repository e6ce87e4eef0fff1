import { MobileConfig } from 'site/config/MobileConfig';
import type { Fields } from 'site/core/framework';
import { mobileapp } from 'site/core/mobileapp';
import { storedCopies } from 'site/core/models/storedCopies';
import { NavigationManager } from 'site/core/utils/managers/NavigationManager';
import { MessageBus } from 'site/core/utils/messages/MessageBus';
import { type OAuthToken, readTokens } from './OAuthToken';
import { playerStore } from './ofPlayer';
import type { IsLast, PlatformSession, SignInOptions } from './PlatformSession';
import type { PlayerData, RegistrationLevelName } from './PlayerData';
import { refreshTokens } from './refreshTokens';
import { storedSession } from './storedSession';

/** What the session says of a route: run it, refuse it, sign in first, or complete the account first. */
export const Permission = { ALLOWED: 1, REFUSED: -1, SIGN_IN: 2, UPGRADE: 0 } as const;
export type Permission = (typeof Permission)[keyof typeof Permission];

let latestSignIn: object | undefined;

let platform = (): Promise<PlatformSession> => Promise.reject(new Error('The session is not connected'));

/** What is learnt of a player after the sign-in. */
const unknownPlayer = {
  accountEmailVerificationNeeded: undefined as boolean | undefined,
  /** The last renewal has had no answer. */
  isUnanswered: false,
  /** Excluded from playing, by own choice. */
  isSelfExcluded: false,
  /** The last replies about the player. */
  personalInfoModel: undefined as Fields | undefined,
  profileModel: undefined as Fields | undefined,
  model: undefined as Fields | undefined,
};

const signedOut = {
  ...unknownPlayer,
  playerData: undefined as PlayerData | undefined,
  /** End of the session, in milliseconds of the clock. */
  sessionTimeout: undefined as number | undefined,
  permissions: MobileConfig.anonymousUserPermissions,
  /** Signed in by the phone's push identifier: requests carry a token, but the player doesn't count as signed in. */
  convenienceLogin: false,
  anonymousVoucherLogin: false,
};

/** The signed-in player: who it is, what is allowed, and every way in and out. */
export const Session = {
  ...signedOut,
  /** The renewal under way; requests that need the player wait for it. */
  renewal: undefined as Promise<void> | undefined,

  /** The app's start says what talks to the platform. */
  connect(load: typeof platform) {
    platform = load;
  },

  isAuthenticated(): boolean {
    const { playerData, convenienceLogin, sessionTimeout = 0 } = Session;
    const signedIn = !!playerData && !convenienceLogin && Date.now() < sessionTimeout;
    Session.permissions = signedIn ? MobileConfig.authenticatedUserPermissions : MobileConfig.anonymousUserPermissions;
    return signedIn;
  },

  /** A venue's guest is signed in without one. */
  hasAccount: (): boolean =>
    Session.isAuthenticated() && !Session.anonymousVoucherLogin && !Session.hasRegistrationLevelName('anonymous'),

  /** Somebody was signed in here and hasn't signed out: they are asked back, and find everything as they left it. */
  hasRunOut: (): boolean => !!Session.playerData && !Session.convenienceLogin && !Session.isAuthenticated(),

  /** Whether somebody is signed in, or will be without their doing: requests for them wait until then. */
  isPlayerExpected: (): boolean => Session.isAuthenticated() || (Session.hasRunOut() && storedSession.isKept()),

  /** Where the renewal of a kept session had no answer, the password would help as little. */
  needsSignIn: (): boolean => Session.hasRunOut() && !(Session.isUnanswered && storedSession.isKept()),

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

  getPlayerData: () => Session.playerData,
  getUserPlayerID: () => Session.playerData?.userPlayerID,
  getSessionExpirationTime: () => Session.sessionTimeout,
  hasRegistrationLevelName: (name: string) =>
    Session.isAuthenticated() && Session.playerData?.registrationLevelName === name,

  getRegistrationLevelName(level: number | undefined): RegistrationLevelName | undefined {
    if (!Session.isAuthenticated()) return undefined;
    if (level === MobileConfig.lightRegistrationLevel) return 'light';
    if (level === MobileConfig.fullRegistrationLevel) return 'full';
    return Session.anonymousVoucherLogin ? 'anonymous' : undefined;
  },

  /** Limits of single features; one that isn't listed has none. */
  getACL: (): { draw_games?: number; favorites?: number; eInstants?: boolean } => ({}),

  setBalanceMessageShown: storedSession.setBalanceMessageShown,
  getBalanceMessageShown: storedSession.getBalanceMessageShown,

  // Ways in

  /**
   * For all that ends in a sign-in, as a registration does. The last one that was asked for counts: the work learns
   * whether that is still this one, and a sign-in that has been overtaken enters nothing.
   */
  async asSignIn<Result>(work: (isLast: IsLast) => Promise<Result>): Promise<Result> {
    const signIn = {};
    latestSignIn = signIn;
    try {
      return await work(() => latestSignIn === signIn);
    } finally {
      if (latestSignIn === signIn) latestSignIn = undefined;
    }
  },
  isSigningIn: () => latestSignIn !== undefined,

  login(userName: string, password: string, options: SignInOptions = {}): Promise<void> {
    const { isLast } = options;
    if (isLast) return platform().then(({ login }) => login(userName, password, { ...options, isLast }));
    return Session.asSignIn((isLast) => Session.login(userName, password, { ...options, isLast }));
  },

  loginPlm: async (pushId: string, deviceFamily: string) => (await platform()).loginPlm(pushId, deviceFamily),

  async loginPlmIfNotLogged(pushId: string, deviceFamily: string) {
    if (!Session.isAuthenticated() && !Session.convenienceLogin) await Session.loginPlm(pushId, deviceFamily);
  },

  /** Comes before a voucher's session is entered, since the guest's level goes by the mark. */
  voucherLogin() {
    Session.anonymousVoucherLogin = true;
    storedSession.setVoucherSession(true);
  },

  registeredLogin() {
    Session.anonymousVoucherLogin = false;
    Session.convenienceLogin = false;
  },

  /** Who stays signed in is renewed as soon as that is needed. */
  async resumeKept() {
    if (Session.renewal || !Session.hasRunOut() || !storedSession.isKept()) return;
    await Session.refreshSessionTimeout().catch((error) => console.warn('[Session] not renewed', error));
  },

  /** Goes on with a session of another run or tab, unless it has ended before the script for that came. */
  async resume() {
    const { resume } = await platform();
    if (Session.isAuthenticated()) await resume();
  },

  /** For what tells whether somebody is signed in: whoever needs the player meanwhile waits for it, too. */
  whileUnknown(work: () => Promise<void>): Promise<void> {
    Session.renewal ??= work().finally(() => {
      Session.renewal = undefined;
    });
    return Session.renewal;
  },

  // A running session

  /** Begins a session with the tokens of a sign-in, before it is known whose it is. */
  begin(tokens: OAuthToken[]) {
    Object.assign(Session, unknownPlayer, { playerData: {} });
    Session._handleLogin(tokens);
  },

  /**
   * For each sign-in, as soon as it is known whose it is: what was kept for another player goes before anything is read
   * or joined. Where the sign-in leads stays, since that is the next one's wish. Answers whether everything could stay.
   * A voucher's guest leaves what they gather to the next player.
   */
  keepFor(playerId?: string | number): boolean {
    const owner = playerStore.getOwner();
    const mayStay = owner === undefined || owner === playerId;
    if (!mayStay) {
      playerStore.clear();
      tellOfEnd();
    }
    if (playerId !== undefined && !Session.anonymousVoucherLogin) playerStore.setOwner(playerId);
    return mayStay;
  },

  /** Takes the tokens of a sign-in or of a re-authorisation. */
  _handleLogin(tokens: OAuthToken[]) {
    if (!tokens.length) return;
    Session.takeTokens(tokens);
    storedSession.markLogin();
    storedSession.setBalanceMessageShown(false);
  },

  takeTokens(tokens: OAuthToken[]) {
    Session.playerData ??= {};
    const player = Session.playerData;
    const { refreshToken, ...access } = readTokens(tokens);
    Object.assign(player, access);
    Session.sessionTimeout = Date.now() + (player.sessionTTL ?? 0);
    storedSession.save(player, Session.sessionTimeout);
    if (refreshToken) void refreshTokens.keep(refreshToken, player.oAuthToken);
  },

  /** Adds to what is known of the player. */
  update(known: PlayerData) {
    if (Session.playerData) storedSession.savePlayer(Object.assign(Session.playerData, known));
  },

  refreshSessionTimeout: () =>
    Session.whileUnknown(async () => {
      Session.isUnanswered = true;
      await (await platform()).renew();
      Session.isUnanswered = false;
    }),

  async loadPlayerAccount(quiet?: boolean) {
    if (Session.isAuthenticated()) await (await platform()).loadPlayerAccount(quiet);
  },

  loadPlayerInfo: async () => (await platform()).loadPlayerInfo(),

  /** Before anybody is sent away for an unconfirmed address or a light account: both may be mended by now. Never fails. */
  readAgain: (quiet?: boolean) =>
    platform()
      .then(({ readAgain }) => readAgain(quiet))
      .catch((error) => console.warn('[Session] the platform was not asked', error)),

  /** The next game signs in anew. */
  updateOAuth: async () => (await platform()).resetGameSession(),

  // The way out

  /** Over at once, when the phone has forgotten the player. The platform is told meanwhile, unless it has ended the session. */
  logout(localOnly = false) {
    const token = Session.playerData?.oAuthToken;
    Session.forgetPlayer();
    storedSession.setVoucherSession(false);
    playerStore.clear();
    Session.leaveTab();
    platform()
      .then(({ leave }) => leave(localOnly ? undefined : token))
      .catch((error) => console.warn('[Session] nobody was told of the end', error));
  },

  /** Its session has ended without a logout. */
  forgetEarlierRun() {
    Session.forgetPlayer();
    playerStore.clear();
  },

  /** Leaves what a visitor has gathered: a sign-in that fails half-way doesn't cost the cart. */
  forgetPlayer() {
    Object.assign(Session, signedOut);
    storedSession.forget();
  },

  /** What all tabs have in common is seen to by the one in which the player has left. */
  leaveTab() {
    Object.assign(Session, signedOut);
    NavigationManager.reset();
    tellOfEnd();
  },
};

/** Whatever belongs to a player goes by itself. */
function tellOfEnd() {
  mobileapp.registration = { ...mobileapp.registration, firstTime: true };
  MessageBus.publish(MessageBus.EVENTS.SESSION_LOGOUT_COMPLETE);
  MessageBus.publish(MessageBus.EVENTS.HEADER_UPDATE_CART_ITEM_COUNT, 0);
}

MessageBus.subscribe(MessageBus.EVENTS.NETWORK_NO_CONNECTION_MODE_OFF, undefined, Session.resumeKept);
storedCopies.belongTo(Session.getUserPlayerID);
