/*
 * Shows one voucher as a single card, read by its code. Both a failure that meansNotFound accepts
 * and a reply without a value lead to an empty list, for which HistoryDetailView says that nothing
 * was found.
 */
import type { ServiceError } from 'site/externalServices/qz/services/callService';
import { DrawGamesVoucherServiceManager } from 'site/externalServices/qz/services/v1/DrawGamesVoucherServiceManager';
import { texts } from 'site/nls/i18n';
import { factSheet } from '../utils/facts';
import { dayOf, inPoints } from '../utils/HistoryUtils';
import { HistoryDetailView } from './HistoryDetailView';

const UNKNOWN_VOUCHER = 321;

/** A voucher that was bought with points. */
export class VoucherDetailView extends HistoryDetailView {
  override meansNotFound({ reply }: ServiceError) {
    // The code is turned into a number first, so it matches as text too; a reply without one gives
    // NaN, which equals nothing.
    return reply.status === 404 || Number(reply.body?.voucherErrorDTO?.errorCode) === UNKNOWN_VOUCHER;
  }

  override async readDetails(code: string) {
    const { model: voucher } = await DrawGamesVoucherServiceManager.getVoucher(code);
    // Asks whether there is a value, not how large it is.
    if (!voucher.has('voucherValue')) return [];
    return [
      factSheet({
        facts: [
          [texts.amount, inPoints(voucher.get('voucherValue'))],
          [texts.transactionType, texts.myVoucher.aVoucher],
          [texts.date, dayOf(voucher.get('issueDate'))],
          [texts.gameName, voucher.get('voucherDetail')?.wager?.gameName],
        ],
      }),
    ];
  }
}
