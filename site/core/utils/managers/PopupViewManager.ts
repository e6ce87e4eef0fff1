import { popupsByTopic } from 'site/core/bootstrap/popups';
import { history } from 'site/core/framework';
import { mobileapp } from 'site/core/mobileapp';
import { NavigationUtils } from 'site/core/utils/common/NavigationUtils';
import { awaitScript } from 'site/core/utils/loader/awaitScript';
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

const { EVENTS } = MessageBus;
const standardPopups = { AlertPopupView, InfoPopupView, ConfirmPopupView, InfoTooltipPopupView };

/** The request whose popup is being prepared. */
let opening: PopupRequest | undefined;
const waiting: PopupRequest[] = [];
/** Where each request was made. */
const pages = new WeakMap<PopupRequest, string>();
let isMakingRoom = false;

/** Opens every popup of the app, one at a time. */
export const PopupViewManager = {
  registerEvents() {
    const { OPEN_POPUP, FORCE_CURRENT_POPUP_TO_CLOSE, POPUP_HAS_CLOSED, PAYMENT_HAS_ENDED, CONTENT_SHOWN } = EVENTS;
    MessageBus.subscribe(OPEN_POPUP, PopupViewManager, PopupViewManager.openPopup);
    MessageBus.subscribe(FORCE_CURRENT_POPUP_TO_CLOSE, PopupViewManager, PopupViewManager.forceCurrentPopupToClose);
    for (const topic of [POPUP_HAS_CLOSED, PAYMENT_HAS_ENDED, CONTENT_SHOWN])
      MessageBus.subscribe(topic, PopupViewManager, openNextSoon);
    window.addEventListener('hashchange', followBrowser, { capture: true });
    for (const [topic, complete] of Object.entries(popupsByTopic)) {
      MessageBus.subscribe(topic, PopupViewManager, (request?: PopupRequest) =>
        PopupViewManager.openPopup(complete(request ?? {})),
      );
    }
  },

  /**
   * A new popup replaces the open one, and one that a tap has asked for but that isn't there yet. Messages, and popups
   * that oust nothing, wait until the one before them has been closed. What a tap asks for opens on its page or never.
   */
  openPopup(request: PopupRequest) {
    const coming = popupToCome();
    const known = [coming, PopupViewManager.getCurrentPopup()?.options, ...waiting].filter(Boolean) as PopupRequest[];
    const isExplained = isMessage(request) && request.forceClose !== false;
    if (known.some((other) => isSame(other, request) || (other.explainsFailures && isExplained))) {
      console.log('[PopupViewManager] the player is told already');
    } else if (isMakingRoom && isOfTap(request)) {
      console.log('[PopupViewManager] another popup takes the place');
    } else if ((!coming || mayOvertake(request, coming)) && mayReplace(request)) {
      void prepare(request);
    } else {
      void notePage(request);
      waiting.push(request);
    }
  },

  /**
   * Closes the open popup, unless it shows the element with the id `skipPopupId`. With a `cause` it is the player who
   * closes it, and the popup does what its own button does, or refuses.
   */
  forceCurrentPopupToClose({ skipPopupId, cause }: { skipPopupId?: string; cause?: Cause } = {}) {
    const popup = PopupViewManager.getCurrentPopup();
    if (!popup || popup.options.required || (skipPopupId && popup.$(`#${skipPopupId}`).length)) return;
    if (cause) return void popup.closePopup(cause);
    popup.close();
    // The sign-in may have lain over another one.
    if (PopupViewManager.getCurrentPopup() !== popup) PopupViewManager.forceCurrentPopupToClose({ skipPopupId });
  },

  getCurrentPopup: (): BasePopupView | undefined => mobileapp.currentPopup,

  isPopupOpen: () => Boolean(mobileapp.currentPopup),
};

/**
 * The browser's own ways back and forward change the page under a popup, which closes as by its button. One that refuses
 * keeps its page, and so does a payment. The app's own ways are known before they happen.
 */
function followBrowser() {
  if (history.getFragment() === history.fragment) return;
  const popup = PopupViewManager.getCurrentPopup();
  if (popup && !popup.options.required && !isPaying()) popup.closePopup();
  const stays = popup && PopupViewManager.isPopupOpen();
  if (stays || isPaying()) window.location.hash = history.fragment ?? '';
}

const popupToCome = () => (opening && !isLeft(opening) ? opening : undefined);

async function prepare(request: PopupRequest) {
  opening = request;
  const isAwaited = () => opening === request && !isLeft(request);
  try {
    if (!request.liesOver) makeRoom(() => PopupViewManager.forceCurrentPopupToClose());
    await notePage(request);
    const popup = new (await load(request))(request);
    const params = request.createElTemplateParams ?? {};
    if (isAwaited() && (await popup.beforeOpen(params)) === false) return;
    if (isAwaited()) popup.createEl(request.createElPopupSelector, params);
    await TransitionManager.waitForPageTransition();
    if (!isAwaited()) return makeRoom(() => popup.cancelCallback());
    await popup.open();
    popup.afterOpen();
  } catch (error) {
    if (!isAsked(request)) console.warn('[PopupViewManager] a popup that nobody misses did not come', error);
    else if (isAwaited()) GlobalMessageNotifier.showFailure(error);
  } finally {
    if (opening === request) opening = undefined;
    openNextSoon();
  }
}

/** What a popup that makes room asks for in its turn doesn't take the place of the next one. */
function makeRoom(leave: () => unknown) {
  isMakingRoom = true;
  try {
    leave();
  } finally {
    isMakingRoom = false;
  }
}

/** Not at once: the popup that has just closed may be followed by another of its own. */
function openNextSoon() {
  setTimeout(() => {
    const next = popupToCome() ? -1 : waiting.findIndex((request) => mayReplace(request, isUrgent(request)));
    if (next >= 0) void prepare(waiting.splice(next, 1)[0]!);
  });
}

/** Whoever asks for a popup may lead the player elsewhere right after, and means it for that page. */
async function notePage(request: PopupRequest) {
  await undefined;
  if (!pages.has(request)) pages.set(request, NavigationUtils.getCurrentRoute());
}

const isLeft = (request: PopupRequest) =>
  request.isOver?.() ||
  (isOfTap(request) && (pages.get(request) ?? NavigationUtils.getCurrentRoute()) !== NavigationUtils.getCurrentRoute());

/** The others come by themselves, over whatever page there is. */
const isOfTap = (request: PopupRequest) => !isMessage(request) && !isUrgent(request) && request.forceClose !== false;

/** What is loaded only now, and by no tap, covers nothing meanwhile, and its failure is told to nobody. */
const isAsked = (request: PopupRequest) =>
  isOfTap(request) || typeof request.popupClass !== 'function' || isPopup(request.popupClass);

/** Only what a tap asked for can be asked for again. */
const mayOvertake = (request: PopupRequest, coming: PopupRequest) =>
  isOfTap(coming) && (isOfTap(request) || isUrgent(request));

const isUrgent = ({ urgent, required }: PopupRequest) => Boolean(urgent || required);

const isMessage = ({ popupClass }: PopupRequest) =>
  typeof popupClass === 'string'
    ? popupClass !== 'ConfirmPopupView'
    : popupClass?.prototype instanceof BaseAlertPopupView;

function mayReplace(request: PopupRequest, replaces = request.forceClose !== false) {
  const open = PopupViewManager.getCurrentPopup();
  if (!open) return replaces || !isPaying();
  if (request.liesOver) return true;
  const { required, outlastsMessages } = open.options;
  return replaces && !required && (!outlastsMessages || !isMessage(request) || isUrgent(request));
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

async function load(request: PopupRequest): Promise<PopupClass> {
  const { popupClass } = request;
  if (typeof popupClass === 'string') return standardPopups[popupClass];
  if (isPopup(popupClass)) return popupClass;
  const found = Object.values((popupClass && (await awaitScript(popupClass(), isAsked(request)))) ?? {}).find(isPopup);
  if (!found) throw new Error(`No popup in ${popupClass}`);
  return found;
}

const isPopup = (value: unknown): value is PopupClass =>
  typeof value === 'function' && value.prototype instanceof BasePopupView;
