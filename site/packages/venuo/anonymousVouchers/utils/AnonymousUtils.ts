import { MobileConfig } from 'site/config/MobileConfig';
import { voucherLoginPassword } from 'site/config/secrets';
import { NavigationUtils } from 'site/core/utils/common/NavigationUtils';
import { whileWaiting } from 'site/core/utils/loader/Loader';
import { NavigationManager } from 'site/core/utils/managers/NavigationManager';
import { ErrorForPlayer, PlayerHasLeft } from 'site/core/utils/messages/ErrorForPlayer';
import { MessageBus } from 'site/core/utils/messages/MessageBus';
import { BarcodeScannerPlugin } from 'site/core/utils/scanner/BarcodeScannerPlugin';
import { Symbology } from 'site/core/utils/scanner/Symbology';
import { Session } from 'site/core/utils/session/Session';
import { storedSession } from 'site/core/utils/session/storedSession';
import { persistent } from 'site/core/utils/storage/storage';
import { ServiceError } from 'site/externalServices/qz/services/callService';
import { AnonymousVoucherServiceManager as vouchers } from 'site/externalServices/qz/services/v2/AnonymousVoucherServiceManager';
import type { ScannedVoucher } from 'site/externalServices/qz/utils/storedVouchers';
import { texts } from 'site/nls/i18n';

const { EVENTS } = MessageBus;

const LAST_SCAN = '_scanvoucher_pdf_raw';
/** Any other failure says nothing of the voucher. */
const REFUSALS = [400, 401, 403, 404, 409, 410];
/** Nor do these codes, which are about a session or the token that went along. */
const OF_SESSION = /^(TOKEN|SESSION)_/;

/** The home page, under the name by which a guest without a voucher comes to it. */
export const GUESTS_HOME = '#anonymousPlayer';

/** Each names the popup that greets the guest. */
const voucherLoginModes = {
  NEW_VOUCHER_SCAN: 'AnonymousVoucherScanCallbackPopupView',
  RETURNING_VOUCHER_BIG_BALANCE: 'AnonymousBigBalancePopupView',
  RETURNING_VOUCHER_SMALL_BALANCE: 'AnonymousSmallBalancePopupView',
} as const;

export type VoucherLoginMode = (typeof voucherLoginModes)[keyof typeof voucherLoginModes];

/** The platform has answered, and won't take the voucher. */
export class VoucherRefusal extends ErrorForPlayer {}

let lastLogin: Promise<unknown> | undefined;

/** Signs the guest of a venue in by a voucher, whose money then pays for the games. */
export const AnonymousUtils = {
  voucherLoginModes,

  /** One after the other, so that the voucher that was asked for last is the one in use. */
  async login(voucher: ScannedVoucher, freshScan = false): Promise<VoucherLoginMode> {
    const login = Session.asSignIn(async (isLast) => {
      await Promise.allSettled([lastLogin]);
      return takeIntoUse(voucher, freshScan, isLast);
    });
    lastLogin = login;
    try {
      return await whileWaiting(login, () => true);
    } finally {
      if (lastLogin === login) lastLogin = undefined;
    }
  },

  /** Gives the voucher's code in the barcode's text, and keeps it without the key beside it. */
  parsePDFResult(raw: string) {
    const code = codeIn(raw);
    persistent.set(LAST_SCAN, code ?? '');
    return code;
  },

  getLastScannedCode: () => persistent.get<string>(LAST_SCAN),
  forgetLastScan: () => persistent.remove(LAST_SCAN),

  /** No mode where the barcode's place for the code is empty. */
  async scanBarcode(): Promise<VoucherLoginMode | undefined> {
    const { data: rawcode } = await BarcodeScannerPlugin.scan({ barcodeTypes: [Symbology.PDF417] });
    const code = AnonymousUtils.parsePDFResult(rawcode);
    if (code === undefined) throw new ErrorForPlayer(texts.myVoucher.notAVoucher);
    if (!code) return void NavigationUtils.redirect(GUESTS_HOME);
    NavigationManager.reset();
    MessageBus.publish(EVENTS.FORCE_CURRENT_POPUP_TO_CLOSE);
    return AnonymousUtils.login({ code, rawcode }, true);
  },
};

const codeIn = (raw: string): string | undefined => (raw ? raw.split('-')[1] : '');

async function takeIntoUse(
  { code, rawcode }: ScannedVoucher,
  freshScan: boolean,
  isLast: () => boolean,
): Promise<VoucherLoginMode> {
  const voucher = await validate(code).catch(markRefusal);
  await signIn(code, isLast);
  persistent.remove('lastLoggedInWithCredentials');
  // At once: whatever fails from here on, the session is this voucher's.
  vouchers.noteVoucherInUse({ code, rawcode });
  const isReturning = !freshScan && voucher.isValidated();
  try {
    if (!isReturning && voucher.isActive()) await vouchers.validateVoucher(voucher);
    await Session.loadPlayerAccount();
  } finally {
    MessageBus.publish(EVENTS.DRAW_GAME_REFRESH_PAGE);
  }

  const balance = Session.getPlayerData()?.balance ?? 0;
  if (balance > MobileConfig.gameOverThreshold) vouchers.updateStoredVoucher(code, { status: 'active' });
  if (!isReturning) return voucherLoginModes.NEW_VOUCHER_SCAN;
  return balance >= MobileConfig.bigBalanceThreshold
    ? voucherLoginModes.RETURNING_VOUCHER_BIG_BALANCE
    : voucherLoginModes.RETURNING_VOUCHER_SMALL_BALANCE;
}

async function validate(code: string) {
  const { model: voucher } = await vouchers.getVoucher(code);
  if (!voucher.isValidated()) await vouchers.validateVoucher(voucher);
  return vouchers.checkVoucherStatus(voucher).catch(({ message }: ServiceError) => {
    throw new VoucherRefusal(message);
  });
}

async function signIn(code: string, isLast: () => boolean) {
  const wasVoucherSession = storedSession.wasVoucherSession();
  let isAccepted = false;
  try {
    await Session.login(code, voucherLoginPassword, {
      isLast,
      onAccepted() {
        isAccepted = true;
        takeOverSession(code);
      },
    });
  } catch (error) {
    if (!isAccepted) markRefusal(error);
    if (error instanceof PlayerHasLeft) throw error;
    storedSession.setVoucherSession(wasVoucherSession);
    throw error;
  }
  storedSession.setKept(false);
}

/** The guest gets nothing of whoever was signed in, such as the cart. */
function takeOverSession(code: string) {
  // For the same guest the platform might end the new session with the old one.
  const isSameGuest = vouchers.getVoucherInUse()?.code === code;
  if (Session.isAuthenticated()) Session.logout(isSameGuest);
  Session.voucherLogin();
}

function markRefusal(error: unknown): never {
  const isRefusal =
    error instanceof ServiceError && REFUSALS.includes(error.reply.status) && !OF_SESSION.test(String(error.code));
  throw isRefusal ? new VoucherRefusal(error.message) : error;
}
