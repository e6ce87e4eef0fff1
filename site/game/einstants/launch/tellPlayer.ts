import { NavigationUtils } from 'site/core/utils/common/NavigationUtils';
import type { PopupRequest } from 'site/core/utils/managers/PopupRequest';
import { GlobalMessageNotifier } from 'site/core/utils/messages/GlobalMessageNotifier';
import { MessageBus } from 'site/core/utils/messages/MessageBus';
import { AddPaymentSourcePopupView } from 'site/game/common/views/AddPaymentSourcePopupView';
import { texts } from 'site/nls/i18n';

export const openPopup = (request: PopupRequest) => MessageBus.publish(MessageBus.EVENTS.OPEN_POPUP, request);

export const closePopup = () => MessageBus.publish(MessageBus.EVENTS.FORCE_CURRENT_POPUP_TO_CLOSE);

/** The text is markup; the player's "OK" leads to the route, where one is given. */
export const tellError = (text: string, route?: string) =>
  GlobalMessageNotifier.showAlert(text, texts.failureCallbackGenericTitle, route, undefined, undefined, texts.ok);

/** The page of deposits then leads back to where the player is now. */
export const offerDeposit = () =>
  openPopup({
    popupClass: AddPaymentSourcePopupView,
    createElPopupSelector: '#addPaymentSourcePopup',
    createElTemplateParams: {
      paymentPageLink: '#player/depositAmount',
      text: texts.goToPaymentSourceText,
      backUrl: NavigationUtils.getCurrentRoute(),
    },
  });
