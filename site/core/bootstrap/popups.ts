/*
 * Turns what was published on a popup's topic into the request that opens it. Views are given as
 * functions that import them, so building a request loads none of them. Where an entry copies the
 * published request, the copy comes first and the entry's own fields win. The promotions' scanners
 * also look at the session, and may answer with the login popup, which carries the scanner's
 * request along.
 */
import type { PopupRequest } from 'site/core/utils/managers/PopupRequest';
import { MessageBus } from 'site/core/utils/messages/MessageBus';
import { Session } from 'site/core/utils/session/Session';

const { EVENTS } = MessageBus;

/**
 * Also used by `promotionScanner`. `createElTemplateParams` passes through untouched, so a
 * callback for the time after the login survives, while a published `popupID` gives way to
 * "signIn".
 */
const login = (published: PopupRequest): PopupRequest => ({
  ...published,
  popupClass: () => import('site/packages/player/login/views/LoginPopupView'),
  createElPopupSelector: '#loginPopup',
  popupID: 'signIn',
});

/**
 * One shared function, so two requests for the same promotion compare as equal; an arrow function
 * written inside each request would differ every time.
 */
const loadPromotionScanner = () => import('site/packages/player/tolvernClub/views/ScanPopupView');

/** The club's promotions take tickets from players who have signed in. `picture` shows where a ticket has its code. */
function promotionScanner(context: string, picture: 'barcode' | 'code') {
  // Runs at each publication, so the session is asked then and not when the table is built.
  return (published: PopupRequest): PopupRequest => {
    const createElTemplateParams = { ...published.createElTemplateParams, picture };
    // Built before the session is asked, since the login's callback needs the complete request,
    // with the `popupID` that `login` would replace.
    const scanner = { ...published, popupClass: loadPromotionScanner, context, createElTemplateParams };
    if (Session.isAuthenticated()) return scanner;
    // Goes out on the general topic with the finished request, so it doesn't pass through this
    // function and its question about the session again.
    const displayPopupWhenLoginComplete = () => MessageBus.publish(EVENTS.OPEN_POPUP, scanner);
    // Only the callback is handed over: other fields of the scanner's request would otherwise end
    // up in the login's.
    return login({ createElTemplateParams: { displayPopupWhenLoginComplete } });
  };
}

/** The popups that have a topic of their own: topic to the request that is made of what was published. */
export const popupsByTopic: Record<string, (published: PopupRequest) => PopupRequest> = {
  [EVENTS.OPEN_UPGRADE_ACCOUNT_POPUP]: (published) => ({
    ...published,
    popupClass: () => import('site/packages/player/register/views/UpgradeProfilePopupView'),
    createElPopupSelector: '#upgradeProfilePopup',
  }),

  [EVENTS.OPEN_LOGIN_POPUP]: login,

  [EVENTS.OPEN_TERMS_AND_CONDITIONS_POPUP]: () => ({
    popupClass: () => import('site/packages/player/consents/views/TandcPopupView'),
    popupID: 'termsAndConditions',
  }),

  [EVENTS.OPEN_PRIVACY_POLICY_POPUP]: (published) => ({
    ...published,
    popupClass: () => import('site/packages/player/consents/views/PrivacyPolicyPopupView'),
    createElPopupSelector: '#privacyPolicyPopup',
  }),

  // The two texts move into `data` under other names; nothing else of the published request is
  // kept.
  [EVENTS.OPEN_TOOL_TIP_POPUP]: ({ tipTitle, tipInfo }) => ({
    popupClass: () => import('site/packages/player/views/ToolTipPopupView'),
    createElPopupSelector: '#updatePopup',
    data: { header: tipTitle, body: tipInfo },
  }),

  [EVENTS.OPEN_BARCODE_POPUP]: (published) => ({
    ...published,
    popupClass: () => import('site/packages/barcodeScanner/views/BarcodeScannerPopupView'),
    createElPopupSelector: '#ticketScannerPopup',
  }),
  [EVENTS.OPEN_SCRATCH_OFFS_BARCODE_POPUP]: (published) => ({
    ...published,
    popupClass: () => import('site/game/instantTicket/views/InstantTicketBarcodeScannerPopupView'),
  }),
  [EVENTS.OPEN_BRM_BARCODE_POPUP]: promotionScanner('BRM', 'barcode'),
  [EVENTS.OPEN_GLF_BARCODE_POPUP]: promotionScanner('GLF', 'barcode'),
  [EVENTS.OPEN_NQK_BARCODE_POPUP]: promotionScanner('NQK', 'code'),
  [EVENTS.OPEN_A3_SPECIAL_PROMO_BARCODE_POPUP]: promotionScanner('A3', 'code'),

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
    explainsFailures: true,
  }),
};
