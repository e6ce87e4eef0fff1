import { BasePopupView } from 'site/core/views/BasePopupView';
import SessionExpirationPopupTmpl from '../templates/SessionExpirationPopupTmpl.html';

/** The player is signed out already, and on the home page. */
export class SessionExpirationPopupView extends BasePopupView {
  override get popupType() {
    return 'centered';
  }

  override getTemplate() {
    return SessionExpirationPopupTmpl;
  }
}
