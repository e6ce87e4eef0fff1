/*
 * Shows a button that opens the popup for choosing an amount; the wagers are made from there.
 */
import { MessageBus } from 'site/core/utils/messages/MessageBus';
import { BaseWidget } from '../BaseWidget';
import FeelingLuckyTmpl from './FeelingLuckyTmpl.html';

/** Fills the cart with quick picks for an amount. */
class FeelingLuckyWidget extends BaseWidget {
  override getWrapperClass() {
    return 'feeling-lucky-widget';
  }

  override events() {
    return { 'click #feelingLuckyHomeButton': this.showPopup };
  }

  override render() {
    return this.renderTemplate(FeelingLuckyTmpl);
  }

  showPopup() {
    // The popup's class is handed over as a function, so its module isn't loaded with the widget.
    MessageBus.publish(MessageBus.EVENTS.OPEN_POPUP, {
      popupClass: () => import('./SelectAmountPopupView'),
      createElPopupSelector: '#feelingLuckyPopup',
    });
  }
}

export const feelingLuckyWidget = new FeelingLuckyWidget();
