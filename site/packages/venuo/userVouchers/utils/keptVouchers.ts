import { MobileConfig } from 'site/config/MobileConfig';
import { NavigationUtils } from 'site/core/utils/common/NavigationUtils';
import { GlobalMessageNotifier } from 'site/core/utils/messages/GlobalMessageNotifier';
import { Session } from 'site/core/utils/session/Session';
import { storedSession } from 'site/core/utils/session/storedSession';
import { EinstantGamesServiceManager } from 'site/externalServices/qz/services/v1/EinstantGamesServiceManager';
import { type StoredVoucher, storedVouchers } from 'site/externalServices/qz/utils/storedVouchers';
import { texts } from 'site/nls/i18n';
import { getParsedUpcomingAndPastWagers } from 'site/packages/player/scanStoreNotify/utils/days';
import { ScanStoreNotifyManager } from 'site/packages/player/scanStoreNotify/utils/ScanStoreNotifyManager';
import { AnonymousUtils, VoucherRefusal } from '../../anonymousVouchers/utils/AnonymousUtils';

/** Closes the voucher that was scanned last, once it has no money and nothing left to win. A doubt keeps it. */
export async function closeSpentVoucher() {
  const code = storedVouchers.getVoucherInUse()?.code;
  const balance = Session.getPlayerData()?.balance ?? Number.POSITIVE_INFINITY;
  const isSpent =
    Session.isAuthenticated() && Session.anonymousVoucherLogin && balance < MobileConfig.gameOverThreshold;
  if (!isSpent || !code || code !== AnonymousUtils.getLastScannedCode()) return;
  if (!(await mayStillWin().catch(() => true))) storedVouchers.markVoucherAsClosed(code);
}

async function mayStillWin() {
  const { getEinstanceUnfinishedWagers, getEinstanceUnattemptedWagers } = EinstantGamesServiceManager;
  return (
    getParsedUpcomingAndPastWagers(await ScanStoreNotifyManager.getTickets()).upcomingWagers.length > 0 ||
    (await getEinstanceUnfinishedWagers(true)).model.length > 0 ||
    (await getEinstanceUnattemptedWagers(true)).model.length > 0
  );
}

/** Leads home at once, and signs in meanwhile. */
export async function playVoucher(voucher: StoredVoucher) {
  const login = AnonymousUtils.login(voucher);
  NavigationUtils.redirect('#');
  try {
    await login;
  } catch (error) {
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
