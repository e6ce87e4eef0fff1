import type { Fields } from 'site/core/framework';
import { mobileapp } from 'site/core/mobileapp';
import { TransitionManager } from 'site/core/utils/managers/TransitionManager';
import { MessageBus } from 'site/core/utils/messages/MessageBus';
import { BasePopupView } from 'site/core/views/BasePopupView';
import type { PopupClass, PopupRequest } from './PopupRequest';

let isOpening = false;

/** Opens every popup of the app, one at a time. */
export const PopupViewManager = {
  registerEvents() {
    const { OPEN_POPUP, FORCE_CURRENT_POPUP_TO_CLOSE } = MessageBus.EVENTS;
    MessageBus.subscribe(OPEN_POPUP, PopupViewManager, PopupViewManager.openPopup);
    MessageBus.subscribe(FORCE_CURRENT_POPUP_TO_CLOSE, PopupViewManager, PopupViewManager.forceCurrentPopupToClose);
  },

  async openPopup(request: PopupRequest = {}) {
    if (isOpening) return;
    isOpening = true;
    try {
      PopupViewManager.forceCurrentPopupToClose();
      const popup = new (await classOf(request))(request);
      const params: Fields = request.createElTemplateParams ?? {};
      if ((await popup.beforeOpen(params)) === false) return;
      popup.createEl(request.createElPopupSelector, params);
      await TransitionManager.waitForPageTransition();
      await popup.open();
      popup.afterOpen();
    } finally {
      isOpening = false;
    }
  },

  forceCurrentPopupToClose() {
    PopupViewManager.getCurrentPopup()?.close();
  },

  getCurrentPopup: (): BasePopupView | undefined => mobileapp.currentPopup,

  isPopupOpen: () => !!mobileapp.currentPopup,
};

async function classOf({ popupClass }: PopupRequest): Promise<PopupClass> {
  const isPopup = (each: any): each is PopupClass => each?.prototype instanceof BasePopupView;
  if (isPopup(popupClass)) return popupClass;
  const loaded = await (popupClass as () => Promise<object>)();
  const found = Object.values(loaded).find(isPopup);
  if (!found) throw new Error(`No popup among ${Object.keys(loaded)}`);
  return found;
}
