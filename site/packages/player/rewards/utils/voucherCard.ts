/*
 * Builds the markup of one voucher from its attributes as pairs of label and value, which the
 * template lists in this order.
 */
import { formatDate } from 'site/core/utils/common/dates';
import { inDollars } from 'site/core/utils/common/money';
import type { DrawGamesVoucherModel } from 'site/externalServices/qz/models/DrawGamesVoucherModel';
import { texts } from 'site/nls/i18n';
import VoucherCardTmpl from '../templates/VoucherCardTmpl.html';

/**
 * Exported, so that other code can judge a voucher by the same state as the card.
 */
export const isActive = (voucher: DrawGamesVoucherModel) => voucher.get('voucherState') === 'ACTIVE';

/** Markup for a list and for popups. The platform has one value, which reads as cents or as points. */
export function voucherCard(voucher: DrawGamesVoucherModel, { inPoints = false, canBeOpened = false } = {}) {
  const { voucherCode, voucherState, voucherValue, issueDate, expirationDate } = voucher.attributes;
  const words = texts.rewards;
  const facts = [
    [words.voucherIssueDate, formatDate(issueDate, 'M/D/YYYY')],
    [words.voucherExpiration, formatDate(expirationDate, 'M/D/YYYY')],
    [words.voucherStatus, voucherState],
    inPoints ? [texts.points, voucherValue] : [words.voucherAmount, inDollars(voucherValue)],
  ];
  return VoucherCardTmpl({ texts, voucherCode, facts, canBeOpened, isActive: isActive(voucher) });
}
