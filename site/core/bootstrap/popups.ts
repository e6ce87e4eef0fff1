import type { PopupRequest } from 'site/core/utils/managers/PopupRequest';
import { MessageBus } from 'site/core/utils/messages/MessageBus';
import { texts } from 'site/nls/i18n';

const { EVENTS } = MessageBus;

/** The popups that have a topic of their own: topic to the request that is made of what was published. */
export const popupsByTopic: Record<string, (published: PopupRequest) => PopupRequest> = {
  [EVENTS.OPEN_UPGRADE_ACCOUNT_POPUP]: (published) => ({
    ...published,
    popupClass: () => import('site/packages/player/register/views/UpgradeProfilePopupView'),
    createElPopupSelector: '#upgradeProfilePopup',
  }),

  [EVENTS.OPEN_BARCODE_POPUP]: () => ({
    popupClass: 'InfoPopupView',
    data: { icon: 'clock', header: texts.comesLater.title, body: texts.comesLater.body },
  }),

  [EVENTS.OPEN_SESSION_EXPIRED_POPUP]: ({ message }) => ({
    popupClass: 'AlertPopupView',
    popupID: 'sessionExpired',
    data: { body: message ?? texts.sessionTimeout, dismissButtonLabel: texts.ok },
    urgent: true,
  }),
};
