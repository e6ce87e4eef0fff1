/*
 * Fills the shared dialog with a thumbs-up, the goodbye text and a single OK button, and leaves
 * all other behaviour to the base popup.
 */
import DialogTmpl from 'site/core/templates/DialogTmpl.html';
import { BaseAlertPopupView } from 'site/core/views/BaseAlertPopupView';
import { texts } from 'site/nls/i18n';

/** Says goodbye. */
export class LogoutPopupView extends BaseAlertPopupView {
  override get popupType() {
    return 'centered';
  }

  override getTemplate() {
    return () =>
      DialogTmpl({
        icon: 'thumbs-up',
        body: texts.logoutPopup.logoutBody,
        buttons: [{ id: 'closeButton', label: texts.ok }],
      });
  }
}
