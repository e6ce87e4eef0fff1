import { $, type Elements, type Fields } from 'site/core/framework';
import { mobileapp } from 'site/core/mobileapp';
import ToastTmpl from 'site/core/templates/ToastTmpl.html';
import { NavigationUtils } from 'site/core/utils/common/NavigationUtils';
import { hasNetworkAccess } from 'site/core/utils/common/network';
import { isOfNewBuild } from 'site/core/utils/common/newBuild';
import { isScriptFailure } from 'site/core/utils/common/scriptFailure';
import type { PopupRequest } from 'site/core/utils/managers/PopupRequest';
import { MessageBus } from 'site/core/utils/messages/MessageBus';
import { texts } from 'site/nls/firstTexts';
import { escapeHtml, format } from 'site/nls/format';
import { ErrorForPlayer, PlayerHasLeft } from './ErrorForPlayer';

/** What waits to be shown: a notice has a `body`, a message of a page has a `message`, which is markup. */
export interface QueuedMessage {
  message?: string;
  body?: string;
  title?: string;
  /** A notice comes from outside: its title and body are text, unless its sender says so here. */
  isMarkup?: boolean;
  redirectUrl?: string;
  /** "page" for a line at the top of the page, "info" for news that is no failure; any other message is an alert. */
  type?: string;
  /** In place of the popup's own. */
  icon?: string;
  classes?: string;
}

export interface ConfirmOptions {
  data?: {
    header?: string;
    body?: string;
    confirmButtonLabel?: string;
    cancelButtonLabel?: string;
    confirmButtonType?: 'primary' | 'light' | 'danger';
    cancelButtonType?: 'primary' | 'light';
    hideCancelButton?: boolean;
  };
  /** The popup stays open until this opens another or closes it; `askToConfirm` is simpler where it needn't stay. */
  confirmCallback?: () => unknown;
  cancelCallback?: () => unknown;
  /** False: wait until the open popup is closed. */
  forceClose?: boolean;
  template?: (data?: Fields) => string;
}

/** The sign of what has been carried out. */
export const DONE = 'check-circle';
/** For lines and toasts. */
const PLACE = '#globalMessageBar';
const PUSH_TOAST = 'pushToast';
const PAGE_MESSAGE = 'alert';

/** What the player reads of a failure, as markup. Where a script has gone with an update, they are asked about that, too. */
export function failureText(error: unknown): string {
  if (error instanceof ErrorForPlayer) return error.message.replaceAll('\n', '<br>');
  if (isScriptFailure(error)) {
    void isOfNewBuild();
    return hasNetworkAccess() ? texts.pageNotLoaded.body : texts.noNetworkConnection;
  }
  if (!(error instanceof PlayerHasLeft)) console.error(error);
  return texts.generalError;
}

const failureTitle = (error: unknown) =>
  (error instanceof ErrorForPlayer && error.title) || texts.failureCallbackGenericTitle;

/** Tells the player something outside a screen's own markup. All texts are markup, but for those of notices. */
export class MessageNotifier {
  private messages: QueuedMessage[] = [];
  private notices: QueuedMessage[] = [];
  private pendingNotifications = 0;

  /** `isThere` tells whether the player still waits for what is said. */
  constructor(private readonly isThere = () => true) {}

  /** A line at the top of the page, until the player closes it or leaves the page. */
  show({ message, body, classes = '' }: QueuedMessage) {
    return this.addToast(ToastTmpl({ texts, icon: 'info', message: message ?? body, classes, mark: PAGE_MESSAGE }));
  }

  removePageMessages() {
    $(PLACE).find(`[data-qz-selector=${PAGE_MESSAGE}]`).remove();
  }

  /** A toast of the caller's own; its element with the id "messageNotifierClose" closes it. */
  showNotification(message: unknown, template: (data: Fields) => string): Elements {
    return this.addToast(template({ texts, message }));
  }

  clear() {
    $(PLACE).empty();
  }

  showAlert(
    body: string,
    header?: string,
    redirectUrl?: string,
    callback?: () => unknown,
    scope?: unknown,
    dismissButtonLabel?: string,
  ) {
    this.tell(
      { popupClass: 'AlertPopupView', data: { header, body, dismissButtonLabel } },
      redirectUrl,
      callback,
      scope,
    );
  }

  /** For news that no tap has asked for: it waits until an open popup is closed, unless it is over by then. */
  showInTurn({ message: body = '', title: header, type, icon, redirectUrl }: QueuedMessage, isOver = () => false) {
    const popupClass = type === 'info' ? 'InfoPopupView' : 'AlertPopupView';
    this.tell({ popupClass, data: { header, body, ...(icon && { icon }) }, forceClose: false, isOver }, redirectUrl);
  }

  showInfo(
    body: string,
    header?: string,
    redirectUrl?: string,
    callback?: () => unknown,
    scope?: unknown,
    dismissButtonLabel?: string,
  ) {
    this.tell(
      { popupClass: 'InfoPopupView', data: { header, body, ...(dismissButtonLabel && { dismissButtonLabel }) } },
      redirectUrl,
      callback,
      scope,
    );
  }

  /** What the player asked for has been carried out. */
  showSuccess(
    body: string,
    header?: string,
    redirectUrl?: string,
    callback?: () => unknown,
    dismissButtonLabel?: string,
  ) {
    const data = { icon: DONE, header, body, ...(dismissButtonLabel && { dismissButtonLabel }) };
    this.tell({ popupClass: 'InfoPopupView', data }, redirectUrl, callback);
  }

  /** Tells the player of whatever was thrown. */
  showFailure(error: unknown, redirectUrl?: string) {
    if (error instanceof PlayerHasLeft) return;
    const text = failureText(error);
    const tell = () => this.showAlert(text, failureTitle(error), redirectUrl);
    if (isScriptFailure(error)) void isOfNewBuild().then((knowsMore) => knowsMore || tell());
    else tell();
  }

  showTooltip(body: string, title?: string) {
    this.openPopup({ popupClass: 'InfoTooltipPopupView', data: { title, body } });
  }

  showConfirmPopup(options: ConfirmOptions) {
    this.openPopup({ ...options, popupClass: 'ConfirmPopupView' });
  }

  /** Asks the player for a decision, and tells whether they confirmed. The question is gone by then. */
  askToConfirm(data: ConfirmOptions['data'], forceClose = true): Promise<boolean> {
    return new Promise((resolve) => {
      this.showConfirmPopup({
        data,
        forceClose,
        confirmCallback() {
          resolve(true);
          MessageBus.publish(MessageBus.EVENTS.FORCE_CURRENT_POPUP_TO_CLOSE);
        },
        cancelCallback: () => resolve(false),
      });
    });
  }

  /** Keeps a message for the next page, and a notice for `showToastChainedNotification`. */
  queueMessage(message: QueuedMessage) {
    (message.body === undefined ? this.messages : this.notices).push(message);
  }

  clearQueueMessages() {
    this.messages = [];
  }

  /** What waits, and the notices on show, were meant for the player who has left. */
  forgetPlayer() {
    this.clearQueueMessages();
    this.notices = [];
    this.pendingNotifications = 0;
    $(PLACE).find(`[data-qz-selector=${PUSH_TOAST}]`).remove();
  }

  /** Shows what was kept for this page. */
  showQueueMessages() {
    const messages = this.messages;
    this.clearQueueMessages();
    for (const message of messages) {
      if (message.type === 'page') this.show(message);
      else this.showInTurn(message);
    }
  }

  /** Shows the notices that were kept, one after another as the player closes them. */
  showToastChainedNotification() {
    if ($(`[data-qz-selector=${PUSH_TOAST}]`).length) return;
    const notice = this.notices.shift();
    if (!notice) return;
    const toMarkup = (text = '') => (notice.isMarkup ? text : escapeHtml(text));
    this.addPushToast({ icon: 'bell', title: toMarkup(notice.title), message: toMarkup(notice.body) });
  }

  /** Counts one more notice about the player's tickets. */
  showPushToast() {
    this.pendingNotifications++;
    const text = this.pendingNotifications === 1 ? texts.pendingNotification : texts.pendingNotifications;
    $('.toast--count').remove();
    this.addPushToast(
      { icon: 'ticket', message: format(text, this.pendingNotifications), classes: 'toast--count' },
      () => {
        this.pendingNotifications = 0;
      },
    );
  }

  private addPushToast(data: Fields, closed?: () => void) {
    this.addToast(ToastTmpl({ texts, mark: PUSH_TOAST, classes: '', ...data }), () => {
      closed?.();
      this.showToastChainedNotification();
    });
  }

  private addToast(markup: string, closed?: () => void): Elements {
    const toast = $(markup).appendTo(PLACE);
    return toast.on('click', '#messageNotifierClose', () => {
      toast.remove();
      closed?.();
    });
  }

  private tell(request: PopupRequest, redirectUrl?: string, callback?: () => unknown, scope?: unknown) {
    if (mobileapp.suppressAlertNotifications) {
      console.log('alerts suppressed');
      return;
    }
    // Nobody wants to go back to a page that has failed.
    const lead = request.popupClass === 'AlertPopupView' ? NavigationUtils.leaveFor : NavigationUtils.redirect;
    const closeCallback = () => {
      lead(redirectUrl);
      callback?.call(scope);
    };
    this.openPopup(this.isThere() ? { ...request, closeCallback } : { ...request, forceClose: false });
  }

  private openPopup(request: PopupRequest) {
    MessageBus.publish(MessageBus.EVENTS.OPEN_POPUP, request);
  }
}
