/*
 * Joins the opener's data with a set of game logos. It extends the plain popup base and not the
 * one for returning guests, so it passes no choices and has no `leaveVoucher`.
 */
import type { Fields } from 'site/core/framework';
import { BasePopupView } from 'site/core/views/BasePopupView';
import AnonymousVoucherScanCallbackPopupTmpl from '../templates/AnonymousVoucherScanCallbackPopupTmpl.html';
import { gameLogos } from './gameLogos';
import './voucherPopups.css';

/** Greets the guest whose voucher has just been scanned, with its `balance`. */
export class AnonymousVoucherScanCallbackPopupView extends BasePopupView {
  override get popupType() {
    return 'my-voucher';
  }

  override getTemplate() {
    const games = gameLogos(({ productId }) => String(productId) !== '');
    return (data: Fields) => AnonymousVoucherScanCallbackPopupTmpl({ ...data, games });
  }
}
