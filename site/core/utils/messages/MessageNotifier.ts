import { $, type Elements, type Fields } from 'site/core/framework';
import { mobileapp } from 'site/core/mobileapp';
import { NavigationUtils } from 'site/core/utils/common/NavigationUtils';
import type { PopupRequest } from 'site/core/utils/managers/PopupRequest';
import { MessageBus } from 'site/core/utils/messages/MessageBus';

/** A message of the page itself; `message` and `body` mean the same, as do the places that fill them. */
export interface PageMessage {
  message?: string;
  body?: string;
  title?: string;
  redirectUrl?: string;
  /** "page" for a line in the message bar; anything else for an alert. */
  type?: string;
  classes?: string;
}

export interface ConfirmOptions {
  data: {
    header?: string;
    body?: string;
    confirmButtonLabel?: string;
    cancelButtonLabel?: string;
    confirmButtonType?: string;
    cancelButtonType?: string;
    hideCancelButton?: boolean;
  };
  confirmCallback?: (event?: Event) => unknown;
  cancelCallback?: (event?: Event) => unknown;
  template?: (data?: Fields) => string;
}

/** Tells the player something outside a screen's own markup. All texts are markup. */
export class MessageNotifier {
  constructor(private readonly place: string) {}

  get container(): Elements {
    return $(this.place);
  }

  showAlert(
    body: string,
    header?: string,
    redirectUrl?: string,
    callback?: () => unknown,
    scope?: unknown,
    dismissLabel?: string,
  ) {
    const data = { header, body, dismissButtonLabel: dismissLabel };
    this.tell('AlertPopupView', data, redirectUrl, callback, scope);
  }

  showInfo(body: string, header?: string, redirectUrl?: string, callback?: () => unknown, scope?: unknown) {
    this.tell('InfoPopupView', { header, body }, redirectUrl, callback, scope);
  }

  showTooltip(body: string, title?: string) {
    this.openPopup({ popupClass: 'InfoTooltipPopupView', data: { title, body } });
  }

  showConfirmPopup(options: ConfirmOptions) {
    this.openPopup({ ...options, popupClass: 'ConfirmPopupView' });
  }

  private tell(
    popupClass: 'AlertPopupView' | 'InfoPopupView',
    data: Fields,
    redirectUrl?: string,
    callback?: () => unknown,
    scope?: unknown,
  ) {
    if (mobileapp.suppressAlertNotifications) {
      console.log('alerts suppressed');
      return;
    }
    const closeCallback = () => {
      NavigationUtils.redirect(redirectUrl);
      callback?.call(scope);
    };
    this.openPopup({ popupClass, data, closeCallback });
  }

  private openPopup(request: PopupRequest) {
    MessageBus.publish(MessageBus.EVENTS.OPEN_POPUP, { ...request, createElTemplateParams: request.data });
  }
}
