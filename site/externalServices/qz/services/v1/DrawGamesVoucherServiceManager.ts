/*
 * Reads, claims, buys and downloads vouchers. The first four methods go through `callService` with
 * a voucher model or collection, and a purchase is additionally wrapped in `purchase`. The PDF
 * takes another path: it needs the player's token in a header and ends up either in a phone's
 * downloads folder or behind an object URL, so it turns its own failures into service errors.
 */
import { recordWith } from 'site/core/utils/http/expectations';
import { requests } from 'site/core/utils/http/requests';
import { DevicePermissionsPlugin } from 'site/core/utils/plugins/DevicePermissionsPlugin';
import { phonePlugin } from 'site/core/utils/plugins/phone';
import { Session } from 'site/core/utils/session/Session';
import {
  DrawGamesVoucherModel,
  DrawGamesVouchersCollection,
} from 'site/externalServices/qz/models/DrawGamesVoucherModel';
import type { WagerModel } from 'site/externalServices/qz/models/WagerModel';
import {
  callService,
  failingWith,
  type ServiceOptions,
  toServiceError,
} from 'site/externalServices/qz/services/callService';
import { purchase } from 'site/externalServices/qz/services/purchase';
import { ErrorMessagesHelper } from 'site/externalServices/qz/utils/ErrorMessagesHelper';
import { texts } from 'site/nls/i18n';

const VOUCHERS = 'ERROR.OVK.DrawGames.Vouchers';

/** This service may name its reason in a place of its own. */
const byVoucherReason: ServiceOptions = {
  // Moves a nested reason to where the translation gets it: a body of `{ voucherErrorDTO: {
  // errorCode: 12 } }` is handed on as `{ code: 12 }`. The reply is copied, not changed, and goes
  // through as it came when there is no such code.
  translate(errorKey, reply) {
    const body = reply.body as { voucherErrorDTO?: { errorCode?: string | number } } | undefined;
    const code = body?.voucherErrorDTO?.errorCode;
    return ErrorMessagesHelper.translateOVKErrorMessage(errorKey, code ? { ...reply, body: { code } } : reply);
  },
};

/** The vouchers of the rewards programme. */
export const DrawGamesVoucherServiceManager = {
  getVouchers: () => callService(new DrawGamesVouchersCollection(), 'read', `${VOUCHERS}.getVouchers`),

  getVoucher: (voucherCode: string) =>
    callService(new DrawGamesVoucherModel({ voucherCode }), 'read', `${VOUCHERS}.getVoucher`, byVoucherReason),

  /** Makes a voucher the player's own. */
  addVoucher: (voucherCode: string) =>
    callService(new DrawGamesVoucherModel({ voucherCode }), 'update', `${VOUCHERS}.addVoucher`, {
      url: new DrawGamesVouchersCollection().url(),
      unconfirmed: texts.unconfirmed,
      ...byVoucherReason,
    }),

  /** Pays a priced wager with points. */
  buyVoucher: (wager: WagerModel) =>
    purchase(
      wager,
      () => wager.toJSON(),
      () => {
        // Built inside the callback, so price and wager are read when `purchase` runs it, not when
        // `buyVoucher` is called.
        const voucher = new DrawGamesVoucherModel({
          voucherValue: wager.get('price'),
          voucherDetail: { '@class': 'VoucherDetailFixedGame', wager: wager.toJSON() },
        });
        // A reply without a `voucherCode` doesn't meet the expectation, as the player would have
        // paid for something that can't be named again.
        return callService(voucher, 'create', `${VOUCHERS}.buyVoucher`, { expects: recordWith('voucherCode') });
      },
    ),

  /** Saves a voucher for printing, and tells where. */
  async getPdf(voucherCode: string): Promise<string> {
    const token = Session.playerData?.oAuthToken;
    const url = new DrawGamesVoucherModel({ voucherCode }).url();
    try {
      // Thrown inside the `try`, so that a missing token ends in the same translated error as a
      // failed download.
      if (!token) throw new Error('Nobody is signed in');
      await DevicePermissionsPlugin.requestPermissions(
        'android.permission.INTERNET,android.permission.WRITE_EXTERNAL_STORAGE',
      );
      // The `await` matters: without it a rejected download would leave the `try` before the
      // `catch` could translate it.
      return await download(url, `voucher-${voucherCode}.pdf`, {
        Authorization: `OAuth ${token}`,
        Accept: 'application/pdf',
      });
    } catch (error) {
      const { translate } = failingWith(texts.rewards.cannotDownloadVoucher);
      throw toServiceError(error, undefined, `${VOUCHERS}.getVoucherPdf`, translate);
    }
  },
};

/** A browser holds the file only while the page is open. */
async function download(url: string, fileName: string, headers: Record<string, string>): Promise<string> {
  const phone = phonePlugin('fileTransfer');
  // Fetched by request rather than by opening the address, because a plain link can't carry the
  // `Authorization` header.
  if (!phone) return URL.createObjectURL((await requests.send({ url, headers, binary: true })).body as Blob);
  // Turns the plugin's callbacks into a promise: it resolves with what the success callback
  // receives and rejects with what the error callback receives.
  return new Promise((resolve, reject) =>
    phone.download(url, fileName, () => {}, resolve, reject, { headers, folder: 'downloads' }),
  );
}
