import { NavigationManager } from 'site/core/utils/managers/NavigationManager';
import { BasePopupView } from 'site/core/views/BasePopupView';
import AddPaymentSourcePopupTmpl from '../templates/AddPaymentSourcePopupTmpl.html';

/** Says why a purchase can't be paid (`text`) and leads to the page where that is mended (`paymentPageLink`). */
export class AddPaymentSourcePopupView extends BasePopupView {
  override get popupType() {
    return 'centered';
  }

  override events() {
    return { 'click #goToPayment': this.goToPayment };
  }

  override getTemplate() {
    return AddPaymentSourcePopupTmpl;
  }

  goToPayment() {
    NavigationManager.setPaymentOptionsUrl(this.templateParams.backUrl);
    NavigationManager.leaveBackButtonUrl(this.templateParams.backUrl);
    this.leaveFor(this.templateParams.paymentPageLink);
  }
}
