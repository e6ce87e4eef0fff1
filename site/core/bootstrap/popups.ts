import type { PopupRequest } from 'site/core/utils/managers/PopupRequest';
import { MessageBus } from 'site/core/utils/messages/MessageBus';
import { texts } from 'site/nls/i18n';

const { EVENTS } = MessageBus;

/**
 * The popups that have a topic of their own: topic to what completes its requests. Their modules are features, so they
 * load when first needed.
 */
export const popupsByTopic: Record<string, (request: PopupRequest) => PopupRequest> = {
  [EVENTS.OPEN_UPGRADE_ACCOUNT_POPUP]: (request) => ({
    ...request,
    popupClass: () => import('site/packages/player/register/views/UpgradeProfilePopupView'),
    createElPopupSelector: '#upgradeProfilePopup',
  }),
  [EVENTS.OPEN_SESSION_EXPIRED_POPUP]: ({ message }) => ({
    popupClass: 'AlertPopupView',
    createElTemplateParams: { body: message ?? texts.sessionTimeout },
  }),
};
