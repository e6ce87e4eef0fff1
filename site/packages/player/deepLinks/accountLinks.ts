import { mobileapp } from 'site/core/mobileapp';
import { NavigationUtils } from 'site/core/utils/common/NavigationUtils';
import { loader } from 'site/core/utils/loader/Loader';
import { GlobalMessageNotifier } from 'site/core/utils/messages/GlobalMessageNotifier';
import { Session } from 'site/core/utils/session/Session';
import { ServiceError } from 'site/externalServices/qz/services/callService';
import { PlayerServiceManager } from 'site/externalServices/qz/services/v2/PlayerServiceManager';
import { texts } from 'site/nls/i18n';
import { idOf, valuesOf } from './readLink';

/** Confirms an e-mail address. */
export async function activateAccount(url: string) {
  const token = idOf(url);
  loader('show', texts.activationOnGoing);
  try {
    await PlayerServiceManager.activateAccount(token).catch(unlessConfirmed);
    // Lets a player who is signed in buy at once. The link may have been somebody else's, so the platform is asked.
    if (Session.isAuthenticated() && Session.accountEmailVerificationNeeded) await Session.readAgain();
    GlobalMessageNotifier.showSuccess(texts.accountActivated, texts.successCallbackGenericTitle);
  } catch (error) {
    GlobalMessageNotifier.showFailure(error);
  } finally {
    loader('hide');
  }
}

/** The link may come again, as after an answer that got lost. */
function unlessConfirmed(error: unknown) {
  if (!(error instanceof ServiceError) || error.code !== 'TOKEN_ALREADY_ACTIVATED') throw error;
}

export function resetPassword(url: string) {
  NavigationUtils.redirect(`#player/resetPassword/newPassword/${encodeURIComponent(idOf(url))}`);
}

/** A friend's invitation to join. */
export async function openRegistration(url: string) {
  if (Session.isAuthenticated()) {
    const mayLeave = await GlobalMessageNotifier.askToConfirm({
      header: texts.registerAccount,
      body: texts.registrationLoggedIn,
      confirmButtonLabel: texts.menuNavLogOut,
    });
    if (!mayLeave) return;
    Session.logout();
  }
  const { rafToken } = valuesOf(url);
  if (rafToken) mobileapp.registration = { ...mobileapp.registration, referToken: rafToken };
  NavigationUtils.redirect('#player/newRegistration');
}
