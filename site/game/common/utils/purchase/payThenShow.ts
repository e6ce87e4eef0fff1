import { loadScreen } from 'site/core/routers/BaseRouter';
import { NavigationUtils } from 'site/core/utils/common/NavigationUtils';
import { loader } from 'site/core/utils/loader/Loader';
import { GlobalMessageNotifier } from 'site/core/utils/messages/GlobalMessageNotifier';
import { MessageBus } from 'site/core/utils/messages/MessageBus';
import { asPayment, isPaying } from 'site/core/utils/session/payment';
import { Session } from 'site/core/utils/session/Session';
import { whilePlayerStays } from 'site/core/utils/session/whilePlayerStays';
import { pageVisit } from 'site/core/views/pageVisit';
import { outcomeOf, ServiceError } from 'site/externalServices/qz/services/callService';
import { AnonymousVoucherServiceManager as vouchers } from 'site/externalServices/qz/services/v2/AnonymousVoucherServiceManager';
import { UserBalanceManager } from 'site/game/common/managers/UserBalanceManager';
import { texts } from 'site/nls/i18n';

const { EVENTS } = MessageBus;

export interface Purchase<Bought> {
  /** The page on which it ends, by its route's pattern. */
  receipt: string;
  /**
   * Moves the money and gives what was bought; nothing, if it was stopped and the player has been told why. A service
   * call ends with its player; whatever else it awaits must be a `whilePlayerStays`, or the next player would pay.
   */
  pay(): Promise<Bought | undefined>;
  /** Leaves what was bought where its receipt finds it, and gives the receipt's route. */
  show(bought: Bought): string;
  /** Takes the place of `tellPurchaseFailure`. It may begin the purchase again. */
  tellFailure?(error: unknown): unknown;
}

/**
 * The one way from a payment to its receipt. While one runs no other begins, and the page is held. The receipt waits for
 * nothing that follows the payment. A failure has been told when this ends; a player who has gone is told nothing.
 */
export async function payThenShow<Bought>({ receipt, pay, show, tellFailure = tellPurchaseFailure }: Purchase<Bought>) {
  if (isPaying()) return;
  const isOnPage = pageVisit.presence();
  try {
    // The network may go right after the payment, and whoever sees no receipt takes the money for lost.
    await whilePlayerStays(loadScreen(receipt));
  } catch (error) {
    return GlobalMessageNotifier.showFailure(error);
  }
  if (isPaying() || !isOnPage()) return;
  let bought: Bought | undefined;
  try {
    bought = await asPayment(() => {
      loader('show', texts.orderProcessingText);
      return pay();
    });
  } catch (error) {
    // It may have cost money all the same.
    void reloadAccount();
    await tellFailure(error);
    return;
  }
  if (bought === undefined) return;
  MessageBus.publish(EVENTS.FORCE_CURRENT_POPUP_TO_CLOSE);
  NavigationUtils.redirect(show(bought));
  const isUsedUp = reloadAccount().then((isKnown) => isKnown && UserBalanceManager.tellIfUsedUp('#gameOverPopup'));
  if (Session.anonymousVoucherLogin)
    noteVouchersDraws(isUsedUp).catch((error) =>
      console.warn('[purchase] the stored voucher is not up to date', error),
    );
}

/** In the platform's words; a player whom it can't locate is shown the way to allow that. */
export function tellPurchaseFailure(error: unknown) {
  if (!reasonOf(error).includes('GEO_COMPLIANCE_OPT_IN_REQUIRED')) return GlobalMessageNotifier.showFailure(error);
  MessageBus.publish(EVENTS.OPEN_POPUP, {
    popupClass: () => import('site/game/common/views/MobileOptInPopupView'),
    createElPopupSelector: '#mobileOptInPopup',
    createElTemplateParams: { optInLink: '#player/managepersonalinfo/mobile' },
  });
}

/**
 * A `tellFailure` with words of its own for an unknown outcome, and perhaps the page on which it can be looked up. That
 * page comes at once: behind the message there is nothing that could be sent again.
 */
export const tellIfUnknown = (text: string, route?: string) => (error: unknown) => {
  if (outcomeOf(error) !== 'unknown') return tellPurchaseFailure(error);
  NavigationUtils.redirect(route);
  GlobalMessageNotifier.showAlert(text, texts.failureCallbackGenericTitle);
};

/** The whole reply as text: the platform puts its codes in several places, and lengthens some. */
export const reasonOf = (error: unknown) =>
  error instanceof ServiceError ? JSON.stringify(error.reply.body ?? '') : '';

/** Answers whether the balance is up to date. */
export async function reloadAccount(): Promise<boolean> {
  try {
    await Session.loadPlayerAccount(true);
  } catch (error) {
    console.warn('[purchase] the balance is not up to date', error);
    return false;
  }
  MessageBus.publish(EVENTS.DRAW_GAME_REFRESH_PAGE);
  return true;
}

/** A voucher stays in use for as long as it has money, its wagers wait for a draw, or its games to be played. */
async function noteVouchersDraws(isUsedUp: Promise<boolean>) {
  const voucher = vouchers.getVoucherInUse();
  if (!voucher) return;
  const upcomingDrawDate = await vouchers.getMaxPendingDraws();
  if (upcomingDrawDate > 0) vouchers.updateStoredVoucher(voucher.code, { upcomingDrawDate });
  if ((await isUsedUp) && !(await vouchers.hasGamesToPlay())) vouchers.markVoucherAsClosed(voucher.code);
}
