import { MessageBus } from 'site/core/utils/messages/MessageBus';
import { isPaying } from 'site/core/utils/session/payment';
import type { PurchaseQuestion } from 'site/game/common/views/ShoppingCartConfirmationPopupView';
import { ShoppingCartConfirmationPopupView } from 'site/game/common/views/ShoppingCartConfirmationPopupView';

/** Asks the player to confirm a purchase. `dismissed` runs when the popup goes without that. */
export function confirmPurchase(question: PurchaseQuestion, dismissed?: () => unknown) {
  if (isPaying()) return;
  MessageBus.publish(MessageBus.EVENTS.OPEN_POPUP, {
    popupClass: ShoppingCartConfirmationPopupView,
    createElPopupSelector: '#shoppingCartConfirmation',
    popupID: 'shoppingCartConfirmation',
    // The request's own `cancelCallback` isn't to be taken for the question's.
    createElTemplateParams: { cancelCallback: undefined, ...question },
    cancelCallback: dismissed,
  });
}
