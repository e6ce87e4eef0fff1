import { BasePopupView } from 'site/core/views/BasePopupView';
import MobilePreferencesInfoPopupTmpl from '../templates/MobilePreferencesInfoPopupTmpl.html';

/** Shows the privacy policy that it is given as `body`, markup that has been cleaned. */
export class MobilePreferencesInfoPopupView extends BasePopupView {
  override getTemplate() {
    return MobilePreferencesInfoPopupTmpl;
  }
}
