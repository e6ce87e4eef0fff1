import { MobileConfig } from 'site/config/MobileConfig';
import { GlobalMessageNotifier } from 'site/core/utils/messages/GlobalMessageNotifier';
import { MessageBus } from 'site/core/utils/messages/MessageBus';
import { Session } from 'site/core/utils/session/Session';
import { untilRenewed } from 'site/core/utils/session/untilRenewed';
import { whilePlayerStays } from 'site/core/utils/session/whilePlayerStays';
import { pageVisit, whileOnPage } from 'site/core/views/pageVisit';
import { texts } from 'site/nls/i18n';

const { EVENTS } = MessageBus;

// Who may buy.

/**
 * Answers whether somebody is signed in; a visitor is asked to. `afterwards` belongs to that one popup and this page: it
 * runs once, and not at all when the player gives the sign-in up or is elsewhere by its end.
 */
export async function requireSignIn(afterwards?: () => unknown): Promise<boolean> {
  await whileOnPage(untilRenewed());
  if (Session.isAuthenticated()) return true;
  // Nobody answered the renewal, and the password would help as little.
  if (Session.hasRunOut() && !Session.needsSignIn()) {
    GlobalMessageNotifier.showAlert(texts.generalError, texts.failureCallbackGenericTitle);
    return false;
  }
  const isOnPage = pageVisit.presence();
  MessageBus.publish(EVENTS.OPEN_LOGIN_POPUP, {
    loginSuccessfulUrl: undefined,
    loginSuccessCallback: () => isOnPage() && afterwards?.(),
  });
  return false;
}

/**
 * The cart on the phone is that of the player whose session has run out: whoever wants to fill one says first who they are.
 * Answers whether they did, and nothing where the page has gone with the earlier player.
 */
export async function ownsCart(): Promise<boolean> {
  await Session.resumeKept();
  if (!Session.needsSignIn()) return true;
  const signedIn = new Promise<boolean>((answer) => {
    MessageBus.publish(EVENTS.OPEN_LOGIN_POPUP, {
      loginSuccessfulUrl: undefined,
      liesOver: true,
      displayPopupWhenLoginComplete: () => answer(true),
      // It closes after a sign-in, too; nothing follows one that is still under way then.
      cancelCallback: () => (Session.isAuthenticated() && !Session.isSigningIn()) || answer(false),
    });
  });
  return whileOnPage(signedIn);
}

/**
 * For every purchase: a visitor signs in first, and whoever may not buy is told why. `askAgain` shows a popup that asked
 * for it once more, after an upgrade of the account.
 */
export async function asBuyer(buy: () => unknown, askAgain?: () => unknown): Promise<void> {
  if ((await requireSignIn(() => asBuyer(buy, askAgain))) && (await mayBuy(askAgain))) await buy();
}

async function mayBuy(askAgain?: () => unknown): Promise<boolean> {
  if (tellIfExcluded()) return false;
  if (Session.accountEmailVerificationNeeded || !hasBuyersAccount()) await whilePlayerStays(Session.readAgain());
  if (Session.accountEmailVerificationNeeded)
    GlobalMessageNotifier.showAlert(texts.verifyEmailBody, texts.verifyEmailTitle);
  else if (!hasBuyersAccount())
    MessageBus.publish(EVENTS.OPEN_UPGRADE_ACCOUNT_POPUP, { displayPopupWhenUpgraded: askAgain });
  else return true;
  return false;
}

/** Answers whether the player is excluded from playing, by own choice, and has been told so. */
export function tellIfExcluded(): boolean {
  if (Session.isSelfExcluded) MessageBus.publish(EVENTS.SELF_EXCLUDED_PLAYER);
  return !!Session.isSelfExcluded;
}

export function hasBuyersAccount() {
  const { FULL, ANONYMOUS } = MobileConfig.registrationLevels;
  return [FULL, ANONYMOUS].some(Session.hasRegistrationLevelName);
}
