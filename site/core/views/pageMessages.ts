import { GlobalMessageNotifier as notifier } from 'site/core/utils/messages/GlobalMessageNotifier';
import { DONE, type MessageNotifier } from 'site/core/utils/messages/MessageNotifier';
import { pageVisit } from './pageVisit';

type PageMessages = Pick<MessageNotifier, 'showAlert' | 'showInfo' | 'showSuccess' | 'showFailure'>;

/** For work that a page begins: what it has to say after the page was left waits for an open popup, and leads nowhere. */
export const pageMessages = (isThere = pageVisit.presence()): PageMessages => ({
  showAlert(body, title, ...rest) {
    if (isThere()) notifier.showAlert(body, title, ...rest);
    else notifier.showInTurn({ message: body, title });
  },
  showInfo(body, title, ...rest) {
    if (isThere()) notifier.showInfo(body, title, ...rest);
    else notifier.showInTurn({ message: body, title, type: 'info' });
  },
  showSuccess(body, title, ...rest) {
    if (isThere()) notifier.showSuccess(body, title, ...rest);
    else notifier.showInTurn({ message: body, title, type: 'info', icon: DONE });
  },
  showFailure(error, redirectUrl) {
    if (isThere()) notifier.showFailure(error, redirectUrl);
    else notifier.showFailureInTurn(error);
  },
});
