import { BasePopupView } from 'site/core/views/BasePopupView';
import EInstantBuyReceiptPopupTmpl from '../templates/EInstantBuyReceiptPopupTmpl.html';

/** After a game that the app has bought: offers to buy the same again. */
export class EInstantBuyReceiptPopupView extends BasePopupView {
  override get popupType() {
    return 'centered';
  }

  override events() {
    return {
      'click #playAgain': () => this.templateParams.playAgainCallbackFN(),
      'click #closePopup': this.closePopup,
    };
  }

  override getTemplate() {
    return EInstantBuyReceiptPopupTmpl;
  }
}
