/*
 * Shows one voucher in a popup, in two stages. The template is filled at once from the model in
 * the options; after opening, the voucher is read again by its code to draw the boards of its
 * wager. The same code also makes the barcode and fetches the PDF to download.
 */
import type { Fields } from 'site/core/framework';
import { asWord } from 'site/core/utils/common/words';
import { loader, whileWaiting } from 'site/core/utils/loader/Loader';
import { Session } from 'site/core/utils/session/Session';
import { BasePopupView } from 'site/core/views/BasePopupView';
import { readInto } from 'site/core/views/readInto';
import { barcodeMarkup } from 'site/core/widgets/barcode';
import type { DrawGamesVoucherModel } from 'site/externalServices/qz/models/DrawGamesVoucherModel';
import type { Wager } from 'site/externalServices/qz/models/Wager';
import { WagerModel } from 'site/externalServices/qz/models/WagerModel';
import { DrawGamesVoucherServiceManager as vouchers } from 'site/externalServices/qz/services/v1/DrawGamesVoucherServiceManager';
import { generateBoards } from 'site/game/common/utils/wager/boardRows';
import { gameOf } from 'site/game/common/utils/wager/gameOf';
import { texts } from 'site/nls/i18n';
import VoucherBoardsTmpl from '../templates/VoucherBoardsTmpl.html';
import VoucherDetailsPopupTmpl from '../templates/VoucherDetailsPopupTmpl.html';
import { isActive, voucherCard } from '../utils/voucherCard';

const BAR_HEIGHT = 100;

/** One of the player's vouchers, as it is shown to a retailer. */
export class VoucherDetailsPopupView extends BasePopupView {
  declare options: { voucher: DrawGamesVoucherModel } & Fields;

  override events() {
    return { 'click [data-qz-selector=download]': this.saveToPhone };
  }

  /**
   * Returns a function that draws the popup, not the markup itself. Only an active voucher gets a
   * barcode; for others the function that makes it isn't called at all. A code like "AB12" is
   * drawn as CODE128A, while "aB12" needs CODE128.
   */
  override getTemplate() {
    const { voucher } = this.options;
    const { firstName, lastName } = Session.playerData ?? {};
    // Code set A has no small letters.
    const barcode = () => barcodeMarkup(this.code, /[a-z]/.test(this.code) ? 'CODE128' : 'CODE128A', BAR_HEIGHT) ?? '';
    return (data?: Fields) =>
      VoucherDetailsPopupTmpl({
        ...data,
        name: [firstName, lastName].map(asWord).join(' '),
        card: voucherCard(voucher, { inPoints: true }),
        canBePlayed: isActive(voucher),
        barcode: isActive(voucher) ? barcode() : '',
      });
  }

  override afterOpen() {
    const place = this.$('[data-qz-selector=boards]');
    const read = () => vouchers.getVoucher(this.code);
    return readInto(place, read, ({ model }) => {
      // The wager arrives as plain data, so it is made into a model and its rows are filled from
      // its boards before generateBoards takes it.
      const wager = new WagerModel(model.get('voucherDetail')?.wager as Partial<Wager>).populateRowsFromBoards();
      // Without an apiName there is nothing to draw the boards by, and their place is removed
      // instead of staying empty.
      const { apiName } = gameOf(wager);
      if (apiName) place.html(VoucherBoardsTmpl({ texts, apiName, boards: generateBoards(wager, { marks: 'board' }) }));
      else place.remove();
    });
  }

  private get code() {
    return this.options.voucher.get('voucherCode');
  }

  private saveToPhone() {
    return this.carryOut(async () => {
      loader('show', texts.rewards.downloading);
      // If fetching fails, the await throws into carryOut, and neither the link nor the message of
      // success below is reached.
      const file = await whileWaiting(vouchers.getPdf(this.code));
      // A browser only holds the file so far.
      if (file.startsWith('blob:'))
        Object.assign(document.createElement('a'), { href: file, download: `voucher-${this.code}.pdf` }).click();
      // Reached in both cases: after the click on the link for a "blob:" address, and directly for
      // any other result, which needs no further step here.
      this.showSuccess(texts.rewards.voucherDownloadedBody, texts.rewards.voucherDownloadedTitle);
    });
  }
}
