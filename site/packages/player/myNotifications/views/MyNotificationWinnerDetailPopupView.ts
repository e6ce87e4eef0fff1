import type { Fields } from 'site/core/framework';
import WinnerDetailPopupTmpl from '../templates/MyNotificationWinnerDetailPopupTmpl.html';
import { claimRoute, describeWin } from '../utils/winnerNotice';
import { NoticePopupView } from './NoticePopupView';
import './winner.css';

/** The news of a win, with the button that acknowledges it or the one that leads to the claim instructions. */
export class MyNotificationWinnerDetailPopupView extends NoticePopupView {
  override getTemplate() {
    return (data: Fields) =>
      WinnerDetailPopupTmpl({ ...data, ...describeWin(data.notification), claimRoute: claimRoute(data.notification) });
  }
}
