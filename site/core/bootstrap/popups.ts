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

  [EVENTS.OPEN_LOGIN_POPUP]: (published) => ({
    ...published,
    popupClass: () => import('site/packages/player/login/views/LoginPopupView'),
    createElPopupSelector: '#loginPopup',
  }),

  [EVENTS.OPEN_TERMS_AND_CONDITIONS_POPUP]: () => ({
    popupClass: () => import('site/packages/player/consents/views/TandcPopupView'),
    popupID: 'termsAndConditions',
  }),

  [EVENTS.OPEN_PRIVACY_POLICY_POPUP]: (published) => ({
    ...published,
    popupClass: () => import('site/packages/player/consents/views/PrivacyPolicyPopupView'),
    createElPopupSelector: '#privacyPolicyPopup',
  }),

  [EVENTS.OPEN_TOOL_TIP_POPUP]: ({ tipTitle, tipInfo }) => ({
    popupClass: () => import('site/packages/player/views/ToolTipPopupView'),
    createElPopupSelector: '#updatePopup',
    data: { header: tipTitle, body: tipInfo },
  }),

  [EVENTS.OPEN_BARCODE_POPUP]: () => ({
    popupClass: 'InfoPopupView',
    data: { icon: 'clock', header: texts.comesLater.title, body: texts.comesLater.body },
  }),

  [EVENTS.OPEN_WATCH_DRAWS_POPUP]: (published) => ({
    ...published,
    popupClass: () => import('site/game/common/views/WatchDrawsPopupView'),
    createElPopupSelector: '#watchDrawsPopup',
  }),

  [EVENTS.OPEN_SESSION_EXPIRED_POPUP]: ({ message }) => ({
    popupClass: () => import('site/packages/player/session/views/SessionExpirationPopupView'),
    createElPopupSelector: '#sessionExpiredPopup',
    popupID: 'sessionExpired',
    data: { message },
    urgent: true,
  }),
};
