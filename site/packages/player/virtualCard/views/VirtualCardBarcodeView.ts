import { BaseView } from 'site/core/views/BaseView';
import { texts } from 'site/nls/i18n';
import { cardBarcode, isBarredFromCard } from '../cardBarcode';
import VirtualCardBarcodeTmpl from '../templates/VirtualCardBarcodeTmpl.html';

const CARD = '#player/managepersonalinfo/virtualCard';

/** The bare barcode of the number that the route names. */
export class VirtualCardBarcodeView extends BaseView {
  declare private barcode: string | undefined;

  override get failureUrl() {
    return CARD;
  }

  override async handlePageChange(barcodeNumber: string) {
    const isBarred = await isBarredFromCard();
    const { barcode, objection } = cardBarcode(barcodeNumber, isBarred);
    this.barcode = barcode;
    await this.changePage();
    // The card's own page would only say the same to a player who is barred.
    if (objection) this.showFailure(objection, isBarred ? '#myAccount' : CARD);
  }

  override render() {
    this.renderPanels({ title: texts.virtualCard, backUrl: CARD, headerCancelFunction: () => this.redirect('#') });
    return this.renderTemplate(VirtualCardBarcodeTmpl, { barcode: this.barcode });
  }
}
