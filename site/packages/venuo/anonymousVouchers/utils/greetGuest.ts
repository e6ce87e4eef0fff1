import { inDollars } from 'site/core/utils/common/money';
import { NavigationUtils } from 'site/core/utils/common/NavigationUtils';
import { GlobalMessageNotifier } from 'site/core/utils/messages/GlobalMessageNotifier';
import { MessageBus } from 'site/core/utils/messages/MessageBus';
import { ErrorCodes } from 'site/core/utils/scanner/ErrorCodes';
import { ScanError } from 'site/core/utils/scanner/Scan';
import { Session } from 'site/core/utils/session/Session';
import { storedSession } from 'site/core/utils/session/storedSession';
import { persistent } from 'site/core/utils/storage/storage';
import { storedVouchers } from 'site/externalServices/qz/utils/storedVouchers';
import { AnonymousUtils, GUESTS_HOME, type VoucherLoginMode } from './AnonymousUtils';

const popups: Record<VoucherLoginMode, () => Promise<object>> = {
  AnonymousVoucherScanCallbackPopupView: () => import('../views/AnonymousVoucherScanCallbackPopupView'),
  AnonymousBigBalancePopupView: () => import('../views/AnonymousBigBalancePopup'),
  AnonymousSmallBalancePopupView: () => import('../views/AnonymousSmallBalancePopup'),
};

/** Scans a voucher, signs its guest in and shows the balance; it tells of its own failures. */
export async function scanVoucher(onCancel?: () => void) {
  try {
    const mode = await AnonymousUtils.scanBarcode();
    if (mode) greet(mode);
  } catch (error) {
    if (error instanceof ScanError && error.code === ErrorCodes.CANCELLED) onCancel?.();
    else GlobalMessageNotifier.showFailure(error);
  }
}

/** For popups, behind which there may be a page that isn't for somebody without a voucher. */
export const scanVoucherOrGoHome = () =>
  scanVoucher(() => {
    if (!['#', GUESTS_HOME].includes(NavigationUtils.getCurrentRoute())) NavigationUtils.redirect(GUESTS_HOME);
  });

/** Goes on with the voucher of the app's last run, unless its guest has signed out. Nobody has asked, so it fails unseen. */
export async function welcomeBack() {
  const voucher = storedVouchers.getLastUsedVoucher();
  const isReturning = storedSession.wasVoucherSession() && !persistent.get('lastLoggedInWithCredentials');
  if (!voucher || !isReturning || Session.isAuthenticated() || Session.isSigningIn()) return;
  const { RETURNING_VOUCHER_SMALL_BALANCE: SMALL, RETURNING_VOUCHER_BIG_BALANCE: BIG } =
    AnonymousUtils.voucherLoginModes;
  try {
    greet((await AnonymousUtils.login(voucher)) === SMALL ? SMALL : BIG);
  } catch (error) {
    // The failure itself holds the code, which signs in.
    console.warn('[vouchers] the guest was not signed in again', (error as Error).message);
  }
}

function greet(mode: VoucherLoginMode) {
  MessageBus.publish(MessageBus.EVENTS.OPEN_POPUP, {
    popupClass: popups[mode],
    createElTemplateParams: { balance: inDollars(Session.getPlayerData()?.balance ?? 0) },
    forceClose: false,
  });
}
