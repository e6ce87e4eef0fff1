import ClaimInstructionsPopupTmpl from '../templates/MyNotificationsClaimInstructionsPopupTmpl.html';
import { NoticePopupView } from './NoticePopupView';

/** Thanks for the acknowledgement, and offers the claim instructions. */
export class MyNotificationsClaimInstructionsPopupView extends NoticePopupView {
  override getTemplate() {
    return ClaimInstructionsPopupTmpl;
  }
}
