import { BasePopupView } from 'site/core/views/BasePopupView';
import TermsAndConditionsContentPopupTmpl from '../templates/TermsAndConditionsContentPopupTmpl.html';

/** Shows the terms that it is given as `content`, markup that has been cleaned. */
export class TermsAndConditionsContentPopupView extends BasePopupView {
  override events() {
    return { 'click [data-qz-selector=done]': this.closePopup };
  }

  override getTemplate() {
    return TermsAndConditionsContentPopupTmpl;
  }
}
