import { BaseAlertPopupView } from 'site/core/views/BaseAlertPopupView';
import SubmissionResultPopupTmpl from '../templates/SubmissionResultPopupTmpl.html';

/** What became of a basket: a `message` says why it was refused; else the entry is made, and two ways lead on. */
export class SubmissionResultPopupView extends BaseAlertPopupView {
  override get popupType() {
    return 'centered';
  }

  override getTemplate() {
    return SubmissionResultPopupTmpl;
  }
}
