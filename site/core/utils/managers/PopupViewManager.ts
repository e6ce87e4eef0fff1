import { popupsByTopic } from 'site/core/bootstrap/popups';
import { history } from 'site/core/framework';
import { mobileapp } from 'site/core/mobileapp';
import { TransitionManager } from 'site/core/utils/managers/TransitionManager';
import { GlobalMessageNotifier } from 'site/core/utils/messages/GlobalMessageNotifier';
import { MessageBus } from 'site/core/utils/messages/MessageBus';
import { isPaying } from 'site/core/utils/session/payment';
import { AlertPopupView } from 'site/core/views/AlertPopupView';
import { BaseAlertPopupView } from 'site/core/views/BaseAlertPopupView';
import { BasePopupView, type Cause } from 'site/core/views/BasePopupView';
import { ConfirmPopupView } from 'site/core/views/ConfirmPopupView';
import { InfoPopupView } from 'site/core/views/InfoPopupView';
import { InfoTooltipPopupView } from 'site/core/views/InfoTooltipPopupView';
import type { PopupClass, PopupRequest } from './PopupRequest';

const standardPopups = { AlertPopupView, InfoPopupView, ConfirmPopupView, InfoTooltipPopupView };

/** The request whose popup is being prepared. */
let opening: PopupRequest | undefined;
const waiting: PopupRequest[] = [];

/** Opens every popup of the app, one at a time. */
export const PopupViewManager = {
  registerEvents() {
    const { OPEN_POPUP, FORCE_CURRENT_POPUP_TO_CLOSE, POPUP_HAS_CLOSED, PAYMENT_HAS_ENDED } = MessageBus.EVENTS;
    MessageBus.subscribe(OPEN_POPUP, PopupViewManager, PopupViewManager.openPopup);
    MessageBus.subscribe(FORCE_CURRENT_POPUP_TO_CLOSE, PopupViewManager, PopupViewManager.forceCurrentPopupToClose);
    MessageBus.subscribe(POPUP_HAS_CLOSED, PopupViewManager, openNextSoon);
    MessageBus.subscribe(PAYMENT_HAS_ENDED, PopupViewManager, openNextSoon);
    window.addEventListener('hashchange', closeWithPage, { capture: true });
    for (const [topic, complete] of Object.entries(popupsByTopic)) {
      MessageBus.subscribe(topic, PopupViewManager, (request?: PopupRequest) =>
        PopupViewManager.openPopup(complete(request ?? {})),
      );
    }
  },

  /**
   * A new popup replaces the open one. While another is being prepared, messages and requests that oust nothing wait
   * until it has been closed, urgent ones until it is open, and all others are dropped: they are second taps.
   */
  openPopup(request: PopupRequest) {
    const known = [opening, PopupViewManager.getCurrentPopup()?.options, ...waiting].filter(Boolean) as PopupRequest[];
    const isExplained = isMessage(request) && request.forceClose !== false;
    if (known.some((other) => isSame(other, request) || (other.explainsFailures && isExplained))) {
      console.log('[PopupViewManager] the player is told already');
    } else if (!opening && mayReplace(request)) {
      prepare(request);
    } else if (!opening || isUrgent(request) || isMessage(request) || request.forceClose === false) {
      waiting.push(request);
    } else {
      console.log('[PopupViewManager] another popup is being opened');
    }
  },

  /** Closes the open popup, unless it shows the element with the id `skipPopupId`; `cause` is what the player did. */
  forceCurrentPopupToClose({ skipPopupId, cause }: { skipPopupId?: string; cause?: Cause } = {}) {
    const popup = PopupViewManager.getCurrentPopup();
    if (!popup || popup.options.required) return;
    if (!skipPopupId || !popup.$(`#${skipPopupId}`).length) popup.close(cause);
  },

  getCurrentPopup: (): BasePopupView | undefined => mobileapp.currentPopup,

  isPopupOpen: () => Boolean(mobileapp.currentPopup),
};

/** The browser's own ways back and forward change the page under a popup. Those of the app are known before they happen. */
function closeWithPage() {
  if (history.getFragment() !== history.fragment) PopupViewManager.forceCurrentPopupToClose();
}

async function prepare(request: PopupRequest) {
  opening = request;
  try {
    PopupViewManager.forceCurrentPopupToClose();
    const popup = new (await load(request))(request);
    const params = request.createElTemplateParams ?? {};
    if ((await popup.beforeOpen(params)) === false) return;
    popup.createEl(request.createElPopupSelector, params);
    await TransitionManager.waitForPageTransition();
    await popup.open();
    popup.afterOpen();
  } catch (error) {
    GlobalMessageNotifier.showFailure(error);
  } finally {
    opening = undefined;
    openNextSoon();
  }
}

/** Not at once: the popup that has just closed may be followed by another of its own. */
function openNextSoon() {
  setTimeout(() => {
    const next = opening ? -1 : waiting.findIndex((request) => mayReplace(request, isUrgent(request)));
    if (next >= 0) prepare(waiting.splice(next, 1)[0]!);
  });
}

const isUrgent = ({ urgent, required }: PopupRequest) => Boolean(urgent || required);

const isMessage = ({ popupClass }: PopupRequest) =>
  typeof popupClass === 'string'
    ? popupClass !== 'ConfirmPopupView'
    : popupClass?.prototype instanceof BaseAlertPopupView;

function mayReplace(request: PopupRequest, replaces = request.forceClose !== false) {
  const open = PopupViewManager.getCurrentPopup();
  if (!open) return replaces || !isPaying();
  return replaces && !open.options.required;
}

/** Whether two requests come from two taps on one thing, or from two failures with one text. */
function isSame(one: PopupRequest, other: PopupRequest) {
  if (one.popupID || other.popupID) return one.popupID === other.popupID;
  const [first, second] = [one, other].map((request) => ({
    popup: request.createElPopupSelector ?? request.popupClass,
    ...request.data,
    ...request.createElTemplateParams,
  })) as [Record<string, unknown>, Record<string, unknown>];
  return Object.keys({ ...first, ...second }).every((key) => first[key] === second[key]);
}

async function load({ popupClass }: PopupRequest): Promise<PopupClass> {
  if (typeof popupClass === 'string') return standardPopups[popupClass];
  if (isPopup(popupClass)) return popupClass;
  const found = Object.values((await popupClass?.()) ?? {}).find(isPopup);
  if (!found) throw new Error(`No popup in ${popupClass}`);
  return found;
}

const isPopup = (value: unknown): value is PopupClass =>
  typeof value === 'function' && value.prototype instanceof BasePopupView;
