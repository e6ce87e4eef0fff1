import { MobileConfig } from 'site/config/MobileConfig';
import { NavigationUtils } from 'site/core/utils/common/NavigationUtils';
import { PlayerHasLeft } from 'site/core/utils/messages/ErrorForPlayer';
import { GlobalMessageNotifier } from 'site/core/utils/messages/GlobalMessageNotifier';
import { Session } from 'site/core/utils/session/Session';
import { storedSession } from 'site/core/utils/session/storedSession';
import { AnonymousVoucherServiceManager } from 'site/externalServices/qz/services/v2/AnonymousVoucherServiceManager';
import { type StoredVoucher, storedVouchers } from 'site/externalServices/qz/utils/storedVouchers';
import { texts } from 'site/nls/i18n';
import { getParsedUpcomingAndPastWagers } from 'site/packages/player/scanStoreNotify/utils/days';
import { ScanStoreNotifyManager } from 'site/packages/player/scanStoreNotify/utils/ScanStoreNotifyManager';
import { AnonymousUtils, VoucherRefusal } from '../../anonymousVouchers/utils/AnonymousUtils';

/** Closes the voucher that was scanned last, once it has no money and nothing left to win. A doubt keeps it. */
export async function closeSpentVoucher() {
  const code = storedVouchers.getVoucherInUse()?.code;
  if (!code || code !== AnonymousUtils.getLastScannedCode() || !isSpent()) return;
  try {
    if (await mayStillWin()) return;
    // A draw may have paid since the balance was read.
    await Session.loadPlayerAccount(true);
  } catch {
    return;
  }
  if (isSpent() && storedVouchers.getVoucherInUse()?.code === code) storedVouchers.markVoucherAsClosed(code);
}

const isSpent = () =>
  Session.isAuthenticated() &&
  (Session.getPlayerData()?.balance ?? Number.POSITIVE_INFINITY) < MobileConfig.gameOverThreshold;

const mayStillWin = async () =>
  getParsedUpcomingAndPastWagers(await ScanStoreNotifyManager.getTickets()).upcomingWagers.length > 0 ||
  AnonymousVoucherServiceManager.hasGamesToPlay();

/** Leads home at once, which stays covered until the voucher is in use. */
export async function playVoucher(voucher: StoredVoucher) {
  const login = AnonymousUtils.login(voucher);
  NavigationUtils.redirect('#');
  try {
    await login;
  } catch (error) {
    if (error instanceof PlayerHasLeft) return;
    if (error instanceof VoucherRefusal) storedVouchers.markVoucherAsClosed(voucher.code);
    GlobalMessageNotifier.showAlert(texts.myVoucher.unableToVerify, texts.loginFailed);
  }
}

/** Its code signs in, so the phone keeps no copy of it. */
export function forgetVoucher(code: string) {
  if (storedVouchers.getLastUsedVoucher()?.code === code) storedSession.forgetVoucherSession();
  if (AnonymousUtils.getLastScannedCode() === code) AnonymousUtils.forgetLastScan();
  storedVouchers.deleteStoredVoucher(code);
}
