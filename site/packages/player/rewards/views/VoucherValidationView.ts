/*
 * Takes a voucher's code from the form or from a scan, looks the voucher up and offers it in a
 * popup; it is added only if the player accepts. Both ways meet in getVoucher, which doesn't wait
 * for the player's answer, so a lookup is over once the voucher is found.
 */
import { asWord } from 'site/core/utils/common/words';
import { sendWhenValid, valuesIn } from 'site/core/utils/forms/sendWhenValid';
import { Session } from 'site/core/utils/session/Session';
import { askInPopup } from 'site/core/views/AnswerPopupView';
import type { DrawGamesVoucherModel } from 'site/externalServices/qz/models/DrawGamesVoucherModel';
import { DrawGamesVoucherServiceManager as vouchers } from 'site/externalServices/qz/services/v1/DrawGamesVoucherServiceManager';
import { texts } from 'site/nls/i18n';
import VoucherDetailsPopupTmpl from '../templates/VoucherDetailsPopupTmpl.html';
import VoucherValidationTmpl from '../templates/VoucherValidationTmpl.html';
import { scanCode } from '../utils/scanCode';
import { voucherCard } from '../utils/voucherCard';
import { RewardsPageView } from './RewardsPageView';

const SAMPLE_VOUCHER = 'PLOVESKA';

/** Looks a voucher up by its code, and makes it the player's own. */
export class VoucherValidationView extends RewardsPageView {
  override events() {
    return { 'click [data-qz-selector=scan]': this.scanTicket };
  }

  override render() {
    this.drawPage(VoucherValidationTmpl);
    sendWhenValid(this.$('form'), { rules: { code: { trimSpaces: true } } }, async () => {
      const { code } = valuesIn<'code'>(this.$('form'));
      // A falsy result means that the lookup failed, and empties the field for another code.
      // Refusing the offer or failing to add the voucher comes later and leaves the field alone.
      if (!(await this.carryOut(() => this.getVoucher(code)))) this.$('[name=code]').val('');
    });
    return this;
  }

  private scanTicket() {
    // Scanning and looking up form one task, so carryOut deals with a failure of either.
    const lookUp = async () => this.getVoucher(await this.whileShown(scanCode(SAMPLE_VOUCHER)));
    return this.carryOut(lookUp, this.$('[data-qz-selector=scan]'));
  }

  private async getVoucher(code: string) {
    const { model } = await this.whileShown(vouchers.getVoucher(code));
    // Nobody awaits the offer, so carryOut can't see its errors; without this catch they would be
    // unhandled rejections.
    this.offer(model).catch((error) => this.showFailure(error));
  }

  private async offer(voucher: DrawGamesVoucherModel) {
    const name = asWord(Session.playerData?.firstName);
    if (!(await askInPopup(VoucherDetailsPopupTmpl, { name, card: voucherCard(voucher), isOffered: true }))) return;
    await vouchers.addVoucher(voucher.get('voucherCode'));
    this.showSuccess(texts.rewards.voucherAdded);
  }
}
