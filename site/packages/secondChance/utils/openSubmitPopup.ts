/*
 * Asks on the message bus for the ticket popup, loads its view on demand and hands the optional
 * callback on.
 */
import { MessageBus } from 'site/core/utils/messages/MessageBus';

/** For signed-in players. */
export function openSubmitPopup(onShowResultsCallback?: () => unknown) {
  MessageBus.publish(MessageBus.EVENTS.OPEN_POPUP, {
    popupClass: () => import('../views/SecondChanceSubmitPopupView'),
    createElPopupSelector: '#secondChanceSubmitTicketPopup',
    onShowResultsCallback,
  });
}
