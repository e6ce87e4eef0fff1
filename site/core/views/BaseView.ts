import { MobileConfig } from 'site/config/MobileConfig';
import { $, type Fields } from 'site/core/framework';
import { mobileapp } from 'site/core/mobileapp';
import { NavigationUtils } from 'site/core/utils/common/NavigationUtils';
import { hideKeyboard } from 'site/core/utils/common/platform';
import { NavigationManager } from 'site/core/utils/managers/NavigationManager';
import { TransitionManager } from 'site/core/utils/managers/TransitionManager';
import { GlobalMessageNotifier } from 'site/core/utils/messages/GlobalMessageNotifier';
import { type BusHandler, MessageBus } from 'site/core/utils/messages/MessageBus';
import { phonePlugin } from 'site/core/utils/plugins/phone';
import { Session } from 'site/core/utils/session/Session';
import { texts } from 'site/nls/firstTexts';
import type { BasePanelView } from './BasePanelView';
import { CommonBaseView } from './CommonBaseView';
import { moveFocusTo, pageHeading } from './pageHeading';
import { slide, startNativeTransition, type TransitionOptions } from './pageTransition';
import { pageVisit, type Visit } from './pageVisit';

/** The screen that has the page area. */
let shown: BaseView | undefined;
/** Those that make room for it: they can be seen until it is in place. */
const leaving: BaseView[] = [];
let bodyClasses = '';

/**
 * Under every screen. A screen loads what it needs in `handlePageChange`, then awaits `changePage`, which calls
 * `render`. When the player has gone elsewhere meanwhile, `changePage` never resolves: nothing after it runs.
 */
export class BaseView extends CommonBaseView {
  /** What each screen draws with its own settings, as the header. */
  declare panels: BasePanelView[];
  /** From `open` until the screen has done all it does for a route; for ever, if it was overtaken. */
  declare isOpening: boolean;
  declare private isWanted: () => boolean;
  declare private visit: Visit;

  override preinitialize(options?: Fields) {
    super.preinitialize(options);
    this.panels = this.options.panels ?? [];
    this.isOpening = false;
    this.isWanted = () => true;
    this.visit = {};
  }

  /** Names the page in the body's class, as "page-messages". */
  get viewName() {
    return 'default';
  }

  /** One more class for the body. */
  get bodyClass() {
    return '';
  }

  /** Where the player goes on when the screen can't be opened. */
  get failureUrl() {
    return '#';
  }

  get hideStatusBar() {
    return false;
  }

  get transitionName() {
    return 'slide';
  }

  get transitionOptions(): TransitionOptions {
    return { direction: 'left', duration: 300, iosdelay: 50, androiddelay: 100 };
  }

  async handlePageChange(..._parameters: unknown[]): Promise<void> {
    await this.changePage();
  }

  /** The router's way in. `isWanted` tells whether this is still where the player wants to go. */
  async open(parameters: unknown[], isWanted: () => boolean) {
    this.isOpening = true;
    this.isWanted = isWanted;
    this.visit = {};
    if (shown === this) pageVisit.begin(this.visit);
    this.takeWayBack();
    try {
      await this.handlePageChange(...parameters);
    } catch (error) {
      if (isWanted()) this.showFailure(error, this.failureUrl);
    }
    this.isOpening = false;
    if (isWanted() && this.visit !== pageVisit.current()) pageVisit.remain();
  }

  protected takeWayBack() {
    NavigationManager.screenOpens(this.constructor);
  }

  /** Puts the screen into the page area, or draws it again in place when it is there already. */
  async changePage(): Promise<void> {
    TransitionManager.startPageTransition();
    mobileapp.disablebackbutton = true;
    let isInPlace = false;
    try {
      isInPlace = await this.takePlace();
    } finally {
      TransitionManager.endPageTransition();
      mobileapp.disablebackbutton = Boolean(mobileapp.currentPopup);
      mobileapp.backbutton = false;
    }
    if (!isInPlace) return new Promise(() => {});
    if (MobileConfig.useNativePageTransitions) MessageBus.publish(MessageBus.EVENTS.KENO_UPCOMING_EVENT);
    MessageBus.publish(MessageBus.EVENTS.CONTENT_SHOWN, this.$el);
    GlobalMessageNotifier.showQueueMessages();
    this.updateTitle();
  }

  /** Work before this screen comes; the page change waits for it. */
  doBeforeContentAnimationForNewView(): unknown {
    return undefined;
  }

  /** Work before this screen makes room for another; the page change waits for it. */
  doBeforeContentAnimationForOldView(): unknown {
    return undefined;
  }

  /** The screen leaves the page; an override calls this one too. */
  onViewRemove() {
    this.unsubscribeMessageBusEvents();
  }

  updateTitle() {
    const titles: Record<string, string> = texts.pageTitles;
    const heading = pageHeading()?.textContent.replace(/\s+/g, ' ').trim();
    document.title = titles[NavigationUtils.getCurrentRoute()] || heading || texts.genericPageTitle;
  }

  /**
   * For pages that visitors see too: a player who stayed signed in may be known only after they are drawn. Where the page
   * has come for the player, it is left alone when their session is renewed.
   */
  protected atSignIn(redraw: BusHandler): Record<string, BusHandler> {
    const { SESSION_LOGIN_ALL_PROCESSES_COMPLETE, SESSION_AUTOLOGIN_ALL_PROCESSES_COMPLETE } = MessageBus.EVENTS;
    return {
      [SESSION_LOGIN_ALL_PROCESSES_COMPLETE]: redraw,
      ...(!Session.isAuthenticated() && { [SESSION_AUTOLOGIN_ALL_PROCESSES_COMPLETE]: redraw }),
    };
  }

  trackPageView() {
    MessageBus.publish(MessageBus.EVENTS.ANALYTICS_TRACK_PAGE_VIEW);
  }

  /** Draws the header with this screen's settings. */
  renderPanels(settings: Fields): this {
    for (const panel of this.panels) {
      panel.render(settings);
      panel.update(settings);
      this.checkAppFeatureAccess(panel.$el);
      panel.close();
    }
    return this;
  }

  /** Leads on, unless the player has gone elsewhere by then. */
  redirect(url?: string) {
    if (this.isOnPage()) NavigationUtils.redirect(url);
  }

  /** A screen that is still on its way to the page area is awaited there. */
  override presence() {
    const { visit, isWanted } = this;
    return visit === pageVisit.current() ? pageVisit.presence() : () => !visit.isOver && isWanted();
  }

  protected override isOnPage() {
    const { visit, isWanted } = this;
    return visit === pageVisit.current() ? pageVisit.isStaying() : !visit.isOver && isWanted();
  }

  private async takePlace(): Promise<boolean> {
    const hooks = [this.doBeforeContentAnimationForNewView()];
    if (shown !== this) hooks.push(shown?.doBeforeContentAnimationForOldView());
    await Promise.allSettled(hooks);
    if (shown !== this && !this.isWanted()) return false;

    if (shown && shown !== this) {
      shown.onViewRemove();
      // Now, while nothing has changed: later the browser would lay out the old page once more to take its focus away.
      shown.el.querySelector<HTMLElement>(':focus')?.blur();
      leaving.push(shown);
      GlobalMessageNotifier.removePageMessages();
    }
    shown = this;
    pageVisit.begin(this.visit);
    this.subscribeMessageBusEvents();
    if (!mobileapp.currentPopup) hideKeyboard();
    delete mobileapp.backConfirmMessage;
    if (mobileapp.watchID) phonePlugin('accelerometer')?.clearWatch(mobileapp.watchID);
    delete mobileapp.watchID;
    this.trackPageView();

    const { useNativePageTransitions } = MobileConfig;
    if (useNativePageTransitions) await startNativeTransition(this.transitionName, this.transitionOptions);
    if (shown !== this) return false;
    this.removeParts();
    this.render();
    this.checkMarks();
    if (useNativePageTransitions) this.place();
    else await slide(() => this.place());
    return shown === this;
  }

  private place() {
    const $page = $('#pageContent');
    $page.children().not(this.el).remove();
    for (const screen of leaving.splice(0)) {
      if (screen === this) continue;
      // A screen is kept for the whole run, but drawn anew at each visit.
      screen.removeParts();
      screen.$el.empty();
    }
    if (!this.el.isConnected) $page.append(this.el);
    this.delegateEvents();
    $('body').removeClass(bodyClasses);
    bodyClasses = `page-${this.viewName} ${this.bodyClass}`;
    $('body').addClass(bodyClasses);
    if (!this.hideStatusBar && !mobileapp.currentPopup) phonePlugin('statusBar')?.show();
    matchStatusBar();
    window.scrollTo(0, 0);
    moveFocusTo(pageHeading() ?? this.el.firstElementChild);
  }
}

/** Keeps the phone's clock and battery legible on the header. */
function matchStatusBar() {
  if (!phonePlugin('statusBar')) return;
  const header = document.querySelector('#defaultHeader');
  const [red = 0, green = 0, blue = 0] = header
    ? (getComputedStyle(header).backgroundColor.match(/\d+/g) ?? []).map(Number)
    : [];
  const brightness = Math.round((299 * red + 587 * green + 114 * blue) / 1000);
  if (header) phonePlugin('statusBar')?.[brightness > 125 ? 'styleDefault' : 'styleLightContent']();
}
