/*
 * Signs players in and out on the platform, renews their tokens and reads what is known of them
 * into `Session`. Both sign-ins go through `enter`, which begins the session, runs the steps it is
 * given and undoes everything if one fails. Requests take time, and the player may change
 * meanwhile, so most readers remember the `Session.playerData` object and write only while it is
 * still the same one. Renewing takes turns between tabs, and a session that had run out is then
 * read anew by `resume`. Consents, verification and self-exclusion may stay unknown without
 * stopping a sign-in.
 */
import { MobileConfig } from 'site/config/MobileConfig';
import { gateKeepers } from 'site/core/routers/gateKeepers';
import { NavigationUtils } from 'site/core/utils/common/NavigationUtils';
import { PlayerHasLeft } from 'site/core/utils/messages/ErrorForPlayer';
import { MessageBus } from 'site/core/utils/messages/MessageBus';
import type { OAuthToken } from 'site/core/utils/session/OAuthToken';
import { playerStore } from 'site/core/utils/session/ofPlayer';
import { openTabs } from 'site/core/utils/session/openTabs';
import type { IsLast, SignInOptions } from 'site/core/utils/session/PlatformSession';
import type { PlayerData } from 'site/core/utils/session/PlayerData';
import { refreshTokens } from 'site/core/utils/session/refreshTokens';
import { Session } from 'site/core/utils/session/Session';
import { sessionCart } from 'site/core/utils/session/sessionCart';
import { sharedSession } from 'site/core/utils/session/sharedSession';
import { storedSession } from 'site/core/utils/session/storedSession';
import { pageVisit } from 'site/core/views/pageVisit';
import { outcomeOf } from 'site/externalServices/qz/services/callService';
import { ConsentsServiceManager } from 'site/externalServices/qz/services/v2/ConsentsServiceManager';
import { services } from 'site/externalServices/qz/utils/ExternalServiceManagerFactory';
import { texts } from 'site/nls/i18n';
import { reauthorize } from './reauthorize';

// What `Session` exchanges with the platform, as its `PlatformSession` asks.

const { EVENTS } = MessageBus;
const LOTTERY_SERVICE = 5001;
const LONGEST_NAME = 15;

// Set as soon as this module is loaded, before any of its functions is called.
gateKeepers.consents = ConsentsServiceManager;

export async function login(
  userName: string,
  password: string,
  { biometric, onAccepted, isLast }: SignInOptions & { isLast: IsLast },
) {
  const captions = texts.loginProgress;
  await sessionCart.addFreeTickets();
  const { body: tokens } = await services.login(userName, password, biometric);
  // The player gave up this sign-in while the platform was answering. Its session there is ended
  // without waiting, and nothing has been written to `Session` yet.
  if (!isLast()) {
    void endOnPlatform(tokens.find(({ tokenType }) => tokenType === 'OAuth')?.token);
    throw new PlayerHasLeft();
  }
  onAccepted?.();
  Session.convenienceLogin = false;
  // Each `tell` is also a checkpoint: it throws if the player has left or changed, so the step
  // after it doesn't run for nobody.
  await enter(tokens, isLast, async (tell) => {
    tell(captions.handleLogin);
    tell(captions.getPlayerServices);
    await noteFirstLogin();
    tell(captions.loadPlayerInfo);
    const known = await readPlayerInfo();
    tell(captions.savePlayerData);
    if (!Session.keepFor(known.userPlayerID) && pageVisit.isOfPlayer()) NavigationUtils.redirect('#');
    Session.update(known);
    await sessionCart.join();
    tell(captions.checkVerification);
    // These three catch their own failures, so none of them can undo the sign-in. A failure in
    // `noteFirstLogin` or `readPlayerInfo` above does.
    await Promise.all([askForVerification(), readConsents(), readExclusion()]);
    tell(captions.updateOauth);
    resetGameSession();
  });
  if (!Session.anonymousVoucherLogin) storedSession.forgetVoucherSession();
  MessageBus.publish(EVENTS.SESSION_LOGIN_ALL_PROCESSES_COMPLETE);
}

export async function loginPlm(pushId: string, deviceFamily: string) {
  const { body: tokens } = await services.loginPlm(pushId, deviceFamily);
  Session.convenienceLogin = true;
  // No later attempt can overtake this sign-in, as `isLast` is always true here. It still fails
  // when the player's record is replaced.
  await enter(
    tokens,
    () => true,
    async () => {
      Session.keepFor();
      await sessionCart.join();
      resetGameSession();
    },
  );
  storedSession.forgetVoucherSession();
  MessageBus.publish(EVENTS.SESSION_LOGINPLM_ALL_PROCESSES_COMPLETE);
}

/** Signs in with the tokens; when a later step fails, or the player leaves meanwhile, nobody is signed in. */
async function enter(
  tokens: OAuthToken[],
  isLast: IsLast,
  complete: (tell: (caption: string) => void) => Promise<void>,
) {
  // Must be read before `Session.begin`, which puts the new player in place of the one whose
  // session had run out.
  const earlier = Session.hasRunOut() ? Session.playerData : undefined;
  Session.begin(tokens);
  const player = Session.playerData;
  // Compares the object itself, not an id. `Session.update` therefore has to keep the same record,
  // or a sign-in would fail after its own update.
  const checkPlayer = () => {
    if (!player?.oAuthToken) throw new Error(texts.generalError);
    if (Session.playerData !== player || !isLast()) throw new PlayerHasLeft();
  };
  try {
    await complete((caption) => {
      checkPlayer();
      MessageBus.publish(EVENTS.PROGRESS_MESSAGE_CHANGE, caption);
    });
    // Checks once more, because the player can leave during the work that follows the last
    // caption.
    checkPlayer();
  } catch (error) {
    // If another record is there by now, it belongs to someone else's session and must not be
    // cleared.
    if (Session.playerData === player) {
      Session.forgetPlayer();
      // Whose session had run out can still come back to what they left.
      if (earlier && earlier.userPlayerID === playerStore.getOwner()) Session.playerData = earlier;
    }
    // The platform's session is ended in either case. `endOnPlatform` swallows its own failure, so
    // the caller gets the error that stopped the sign-in.
    await endOnPlatform(player?.oAuthToken);
    throw error;
  }
}

/** A session of another run or tab goes on here. */
export async function resume() {
  MessageBus.publish(EVENTS.SESSION_AUTOLOGIN_ALL_PROCESSES_COMPLETE);
  await Promise.all([readAgain(true), readConsents(true), readExclusion()]);
}

/** By one tab at a time, since a refresh token serves once: the others go on with what it has brought. */
export function renew(): Promise<void> {
  const player = Session.playerData;
  const accessToken = player?.oAuthToken;
  // Say two tabs start with the same access token. When the second gets its turn, storage holds
  // the token that the first has brought, so this is false: the second exchanges nothing and
  // follows the shared session.
  const isAsBefore = () => Session.playerData === player && storedSession.readAccessToken() === accessToken;
  return openTabs.inTurn(async () => {
    const refreshToken = await refreshTokens.read(accessToken);
    const tokens = refreshToken && isAsBefore() ? await exchange(refreshToken) : undefined;
    // Asked again after the exchange, since the player may have left while it ran; the tokens it
    // brought are then dropped.
    if (!isAsBefore()) return sharedSession.follow();
    // Either there was no refresh token or the platform refused it. Any other failure has thrown
    // before this line, so the refresh token is kept for another attempt.
    if (!tokens) return void refreshTokens.forget();
    // Has to be asked before the new tokens are taken, as they end that state.
    const hadRunOut = Session.hasRunOut();
    Session.takeTokens(tokens);
    // Not awaited, so the other tabs don't wait for these readings to get their turn.
    if (hadRunOut) void resume();
  });
}

/** Nothing after a refusal, which holds for good. */
async function exchange(refreshToken: string): Promise<OAuthToken[] | undefined> {
  try {
    return (await services.refreshAuthToken(refreshToken)).body;
  } catch (error) {
    // Only a refusal becomes `undefined`, on which `renew` forgets the refresh token. A lost
    // connection, say, must be thrown on.
    if (outcomeOf(error) === 'refused') return undefined;
    throw error;
  }
}

/** The platform hears of a player's first sign-in to the lottery, and gives out tokens that know of it. */
async function noteFirstLogin() {
  if (MobileConfig.loginNewFlow) return;
  const { body: playerServices } = await services.getPlayerSevices();
  const lottery = playerServices.find(({ serviceType }) => serviceType === LOTTERY_SERVICE);
  if (!lottery) return;
  Session.update({ playerServiceDTO: lottery });
  if (lottery.firstLoginDone) return;
  await services.firstLogin();
  await reauthorize();
}

export const loadPlayerInfo = () => learn(readPlayerInfo);

let reading: Promise<void> | undefined;

/** The account may have been confirmed or upgraded elsewhere since. Who asks meanwhile waits for the same answers. */
export function readAgain(quiet?: boolean): Promise<void> {
  // A second caller during the reading gets the running promise, and its own `quiet` has no
  // effect. `finally` clears the promise after a failure too, so the next call reads anew.
  reading ??= readStanding(quiet).finally(() => {
    reading = undefined;
  });
  return reading;
}

async function readStanding(quiet?: boolean) {
  const player = Session.playerData;
  // The state before the reading, to be compared with the state after it. A failed verification
  // check leaves the flag as it was, and so doesn't count as a confirmation.
  const { accountEmailVerificationNeeded: wasNeeded } = Session;
  const level = player?.registrationLevelName;
  try {
    await Promise.all([learn(() => readPlayerInfo(quiet)), askForVerification(quiet)]);
    const isConfirmed = wasNeeded && !Session.accountEmailVerificationNeeded;
    const hasOtherRights = isConfirmed || Session.playerData?.registrationLevelName !== level;
    // Only new tokens have them. A session that has run out meanwhile has no level, and isn't prolonged.
    if (hasOtherRights && Session.isAuthenticated()) await reauthorize();
  } catch (error) {
    console.warn('[Session] the player is known as before', error);
  }
  if (player && Session.playerData === player) Session.keepFor(player.userPlayerID);
}

async function readPlayerInfo(quiet?: boolean): Promise<PlayerData> {
  const [{ model: info }, { model: profile }] = await Promise.all([
    services.getPlayerPersonalInfo(quiet),
    services.getPlayerProfile(quiet),
  ]);
  Session.personalInfoModel = info;
  Session.profileModel = profile;
  const { id, firstName, lastName, addresses, emails, gender, pushClients } = info.attributes;
  const { acceptsPromotionalEmail, acceptsPromotionalSms, acceptsEmail, acceptsSms } = profile.attributes;
  const userName = shorten(profile.get('userName'));
  return {
    ...{ addresses, emails, gender, pushClients, userName },
    ...{ acceptsPromotionalEmail, acceptsPromotionalSms, acceptsEmail, acceptsSms },
    userPlayerID: id,
    firstName: shorten(firstName) || userName,
    lastName: lastName ?? '',
    postalCode: addresses?.MAILING?.postalCode ?? undefined,
    registrationLevelName: Session.getRegistrationLevelName(profile.get('registrationLevel')),
  };
}

/**
 * A name of 15 letters stays whole; one of 16 becomes its first 14 and three dots. Null and
 * undefined give an empty text, which lets `firstName` fall back to the user name.
 */
const shorten = (name: string | null = '') =>
  name && name.length > LONGEST_NAME ? `${name.slice(0, LONGEST_NAME - 1)}...` : (name ?? '');

/** The balance counts at once; the loyalty points follow when their own service answers. */
export async function loadPlayerAccount(quiet?: boolean) {
  await learn(async () => {
    const { model: account } = await services.getPlayerAccount(quiet);
    Session.model = account;
    // Carries over the points known so far. Without them the new account would show 0 points until
    // the loyalty service answers.
    const { points } = Session.playerData?.accountModel?.balances ?? {};
    return {
      balance: account.getBalance() ?? 0,
      winningAmount: account.getAmoutAvailableForWithdraw() ?? 0,
      accountModel: withPoints(account.toJSON(), points?.balance),
    };
  });
  // Runs only after the account has been read, and isn't awaited. `accountModel` is looked up
  // after the answer, so the points are added to the latest account; a failure leaves the earlier
  // points.
  void learn(async () => {
    const { model: loyalty } = await services.getPoints(quiet);
    return { accountModel: withPoints(Session.playerData?.accountModel, loyalty.get('points')) };
  }).catch((error) => console.warn('[Session] no loyalty points', error));
}

const withPoints = (account: PlayerData['accountModel'], balance = 0) => ({
  ...account,
  balances: { ...account?.balances, points: { type: 'points', balance } },
});

/** Adds what was read to the player's record, unless another player is there by then. */
async function learn(read: () => Promise<PlayerData>) {
  // Remembered before the request, because afterwards it would be too late to notice a change of
  // player. What `read` throws goes to the caller, and the record stays untouched.
  const player = Session.playerData;
  const known = await read();
  if (Session.playerData === player) Session.update(known);
}

/** From then on the routes know whether new terms await the player's answer. */
async function readConsents(quiet?: boolean) {
  try {
    await ConsentsServiceManager.getPlayerFullConsents(quiet);
  } catch (error) {
    console.warn('[Session] consents unknown', error);
  }
}

/** So that an excluded player is told before anything is sent. Where it stays unknown, the platform still refuses. */
async function readExclusion() {
  const player = Session.playerData;
  try {
    const acl = (await services.getRemainingSessionLimits(true))?.body.acl;
    // An answer without the flag counts as not excluded. A failed request changes nothing.
    if (Session.playerData === player) Session.isSelfExcluded = Boolean(acl?.self_excluded);
  } catch (error) {
    console.warn('[Session] self-exclusion unknown', error);
  }
}

async function askForVerification(quiet?: boolean) {
  const player = Session.playerData;
  try {
    // Anything but a plain `true` means that no verification is needed.
    const isNeeded = (await services.isVerificationNeeded(quiet)).body === true;
    if (Session.playerData === player) Session.accountEmailVerificationNeeded = isNeeded;
  } catch (error) {
    console.warn('[Session] verification unknown', error);
  }
}

/** The next e-instant game signs on anew. */
export function resetGameSession() {
  if (MobileConfig.allowEInstants) services.oAuthLogout();
}

export async function leave(accessToken?: string) {
  resetGameSession();
  await endOnPlatform(accessToken);
}

/**
 * Without a token there is nothing to end. It never rejects over a failed logout, so callers may
 * leave it unawaited.
 */
async function endOnPlatform(accessToken?: string) {
  if (!accessToken) return;
  try {
    await services.logout(accessToken);
  } catch (error) {
    console.warn('[Session] the platform kept the session', error);
  }
}
