/*
 * Draws the bar from the settings of the current screen, the player's session and the app's
 * switches, and handles what is pressed in it. A screen's settings replace those of the screen
 * before; messages about sign-in or game data redraw with the settings at hand. The item count is
 * read apart from the drawing and filled in when it comes. Ways out of a screen pass through a
 * check for chosen numbers that would be lost, and those numbers are deleted only once the player
 * confirms.
 */
import { MobileConfig } from 'site/config/MobileConfig';
import { SiteAnalyticsManager } from 'site/core/analytics/SiteAnalyticsManager';
import { $, type DomEvent } from 'site/core/framework';
import { mobileapp } from 'site/core/mobileapp';
import { gateKeepers } from 'site/core/routers/gateKeepers';
import { afterStart } from 'site/core/utils/afterStart';
import { currencyCentsToDollarsFormatted, formatNumber } from 'site/core/utils/common/money';
import { NavigationUtils } from 'site/core/utils/common/NavigationUtils';
import { asWord } from 'site/core/utils/common/words';
import { NavigationManager } from 'site/core/utils/managers/NavigationManager';
import { PopupViewManager } from 'site/core/utils/managers/PopupViewManager';
import { MessageBus } from 'site/core/utils/messages/MessageBus';
import type { PlayerData } from 'site/core/utils/session/PlayerData';
import { Session } from 'site/core/utils/session/Session';
import { SessionTimer } from 'site/core/utils/session/SessionTimer';
import { sessionCart } from 'site/core/utils/session/sessionCart';
import { BasePanelView } from 'site/core/views/BasePanelView';
import type { Cause } from 'site/core/views/BasePopupView';
import { WagerManager } from 'site/game/common/utils/wager/WagerManager';
import { texts } from 'site/nls/firstTexts';
import { GroupPlayInviteManager } from 'site/packages/player/groupPlay/GroupPlayInviteManager';
import { defaultConfig, type HeaderConfig } from '../HeaderConfig';
import { followHardwareBack } from '../hardwareBack';
import HeaderTmpl from '../templates/HeaderTmpl.html';

const { EVENTS } = MessageBus;
/** In milliseconds. */
const PATIENCE = 150;
/**
 * Where a sign-in from the header leads, unless the screen sets `staysAfterLogin`.
 */
const CLUB_HOME = '#player/tolvernclub/home';
const ICONS: Record<string, string> = { MALE: 'user-male', FEMALE: 'user-female' };

/** The bar above every screen. One for the whole run; each screen draws it with its own settings. */
export class HeaderView extends BasePanelView {
  declare config: HeaderConfig;
  /**
   * The last count known. It outlives a redraw, so the bar can show it while a new count is under
   * way.
   */
  declare totalShoppingCartItemCount: number;
  /**
   * The count asked for last, as a number or as the promise of one; `updateCartItems` uses it to
   * drop late answers.
   */
  declare private latestCount: number | Promise<number>;

  override initialize() {
    this.config = defaultConfig;
    this.totalShoppingCartItemCount = 0;
    this.subscribeMessageBusEvents();
    // The first screen draws it with its own settings, unless it is long in coming.
    setTimeout(() => this.el.childElementCount || this.draw(), PATIENCE);
    // The second function tells the hardware button that something lies over the page. A home page
    // with a `backFunction` is therefore not the end of the app, and a press goes back instead of
    // leaving.
    followHardwareBack(
      (press) => this.defaultHeaderBack(press),
      () => Boolean(this.config.backFunction),
    );
  }

  override events() {
    return {
      'click #slideNavButton': this.openMenu,
      'click #headerBackButton': this.defaultHeaderBack,
      'click #headerCancelButton': (event: DomEvent) => this.config.headerCancelFunction?.(event),
      'click #headerCartButton': () => this.goTo('#cart'),
      'click #headerMyFavoritesButton': () => this.goTo('#myFavorites'),
      'click [data-qz-selector=headerLogoContainer]': this.goToHome,
      'click .header-bar__player a': this.follow,
      'click [data-qz-selector=headerFlowCancel]': this.closeWizard,
      'click [data-qz=loginModal]': this.openLoginPopup,
    };
  }

  override messageBusEventHandlers() {
    // Wrapped so that whatever a message carries is not taken for settings by `update`.
    const redraw = () => this.update();
    return {
      [EVENTS.HEADER_UPDATE_CART_ITEM_COUNT]: this.updateCartItems,
      [EVENTS.DRAW_GAME_REFRESH_PAGE]: redraw,
      [EVENTS.SESSION_LOGIN_ALL_PROCESSES_COMPLETE]: redraw,
      [EVENTS.SESSION_AUTOLOGIN_ALL_PROCESSES_COMPLETE]: redraw,
      [EVENTS.REACT_NATIVE_REGISTRATION_SUCCESSFUL]: this.loginAfterNativeRegistration,
    };
  }

  /** Without settings the header is drawn anew with those it has. */
  override update(config?: HeaderConfig) {
    if (config) {
      // Laid over the defaults, not over the settings before, so nothing of the last screen stays
      // behind.
      this.config = { ...defaultConfig, ...config };
      // Only a screen with the menu button sets where the menu closes to. A redraw without
      // settings leaves that address alone.
      if (config.showNav) mobileapp.menuCloseURL = NavigationUtils.getCurrentRoute();
    }
    mobileapp.isLandscape = false;
    this.draw();
    // These handlers sit on the elements themselves, not on the bar, so they can be bound only
    // after `draw` has made the elements, and again after each update.
    for (const { selector, eventType, handler } of this.config.customEvents ?? []) {
      this.$(selector).on(eventType, handler);
    }
    this.updateUserBar();
    this.updateSecondaryNav();
    // Not awaited: the bar is usable before the count is there, and a failed count is caught
    // inside. A redraw passes undefined, which makes the number be read again.
    void this.updateCartItems(config?.cartItemCount);
  }

  updateUserBar() {
    if (this.config.hideUserbar || !MobileConfig.allowLogin) return;
    // The defaults hide the session timer, so it starts here only for a signed-in player on a
    // screen that sets `hideheaderSessionTimer` to false.
    if (Session.isAuthenticated() && !this.config.hideheaderSessionTimer) {
      SessionTimer.start();
      MessageBus.publish(EVENTS.HEADER_UPDATE_SESSION_TIMER);
    }
    MessageBus.publish(EVENTS.CAROUSEL_USER_BAR_UPDATED);
  }

  updateSecondaryNav() {
    document.body.classList.toggle('secondary-nav-activated', Boolean(this.config.showSecondaryNav));
    MessageBus.publish(EVENTS.NAVIGATION_SECONDARY_NAVIGATION_UPDATED);
  }

  /** Shows how much lies in the cart, or how many favorites there are; only the cart's number may be given. */
  async updateCartItems(given?: number) {
    // Zero counts as given, since the type is tested and not the value. With the cart switched off
    // a given number is ignored, because the place then shows favorites.
    const isGiven = MobileConfig.allowShoppingCart && typeof given === 'number';
    // Some pages have no place for the number, and nobody reads the cart for them.
    if (!isGiven && !this.$('#cartItemTotal').length) return;
    const count = isGiven ? given : countItems();
    // Set before the wait, so that a later call can replace it. If a slow reading is under way and
    // a screen then gives 3, the reading no longer matches when it ends, and 3 stays.
    this.latestCount = count;
    try {
      const known = await count;
      if (this.latestCount === count) this.showCount(known);
    } catch (error) {
      // The number shown before stays as it is.
      console.warn('[Header] not counted', error);
    }
  }

  /** Every way back: the header's button and Android's own. */
  defaultHeaderBack(event?: Cause) {
    event?.preventDefault();
    // Worked out early but used last: a page change stops the way back itself, yet neither the
    // terms nor the closing of a popup.
    const isBlocked = mobileapp.disablebackbutton || $('#disablePageDiv').is(':visible');
    // The terms come first, so while new ones wait for a signed-in player, a press opens them even
    // when another popup is open.
    if (Session.isAuthenticated() && gateKeepers.consents.hasNewVersionOfTermsAndConditions()) {
      MessageBus.publish(EVENTS.OPEN_TERMS_AND_CONDITIONS_POPUP);
    } else if (PopupViewManager.isPopupOpen()) {
      PopupViewManager.forceCurrentPopupToClose({ cause: event });
    } else if (!isBlocked) {
      // A screen with its own `preBackCallback` must clear `mobileapp.offset` itself if it wants
      // that. What the callback returns is not looked at.
      if (this.config.preBackCallback) this.config.preBackCallback();
      else delete mobileapp.offset;
      // When the question has been put, the step back waits for the player's answer.
      if (!this._confirmBackAction()) this._doBackAction();
    }
  }

  /** Asks before chosen numbers are left behind, and tells whether it did. */
  _confirmBackAction() {
    // The screen's own message wins over the one on `mobileapp`. Without either, going back
    // doesn't ask, even if there are unkept plays.
    const message = this.config.backConfirmMessage ?? mobileapp.backConfirmMessage;
    if (!message || !WagerManager.hasUnkeptPlays()) return false;
    // By the time this runs the wager and subscription models are deleted, so `postBackCallback`
    // can't read the chosen numbers any more.
    this.askToLeave(message, () => {
      this.config.postBackCallback?.();
      this._doBackAction();
    });
    return true;
  }

  openMenu() {
    // The route is read before the redirect, while it is still that of this screen.
    NavigationManager.leaveBackButtonUrl(NavigationUtils.getCurrentRoute());
    NavigationUtils.redirect('#menu');
  }

  /** The logo. */
  goToHome(event: DomEvent) {
    event.preventDefault();
    if (!NavigationUtils.isHomePage()) this.goTo('#');
  }

  /** A link about the player. */
  follow(event: DomEvent) {
    event.preventDefault();
    // Only the part from the # on is used, and it goes through `goTo`, so a link can't slip past
    // the question about chosen numbers.
    this.goTo((event.currentTarget as HTMLAnchorElement).hash);
  }

  closeWizard() {
    const leave = this.config.headerFlowCancel;
    if (typeof leave === 'function') leave();
    else NavigationUtils.redirect('#');
  }

  openLoginPopup() {
    SiteAnalyticsManager.execute('login-please_log_in');
    const loginSuccessfulUrl = this.config.staysAfterLogin ? undefined : CLUB_HOME;
    MessageBus.publish(EVENTS.OPEN_LOGIN_POPUP, { $el: this.$el, loginSuccessfulUrl });
  }

  /** The phone's own registration screen has made an account. */
  async loginAfterNativeRegistration({ username, password }: { username: string; password: string }) {
    // An error in any of the steps below ends in the same alert, not only a failed login.
    try {
      await Session.login(username, password);
      SessionTimer.start();
      NavigationUtils.redirect(NavigationManager.registrationSuccessfulUrl || '#');
      GroupPlayInviteManager.takeInvitationMessage()?.();
    } catch {
      const { messagePlayerRegistrationRegisterSuccessfulLoginError: message, failureCallbackGenericTitle } = texts;
      this.showAlert(message, failureCallbackGenericTitle, '#');
    }
  }

  /** Whatever leads away from chosen numbers asks first; the way back asks only where it loses them. */
  private goTo(target: string) {
    const leave = () => NavigationUtils.redirect(target);
    const isInWizard = NavigationUtils.getCurrentRoute().includes('wizard');
    // In a wizard the question is put even if no message was set, unlike on the way back. The text
    // is the general one, not the screen's.
    const holdsPlays = isInWizard || this.config.backConfirmMessage || mobileapp.backConfirmMessage;
    if (holdsPlays && WagerManager.hasUnkeptPlays()) this.askToLeave(texts.leaveBoardSelectionWarning, leave);
    else leave();
  }

  private askToLeave(body: string, leave: () => void) {
    this.openConfirmPopup({
      data: { header: texts.leavePage, body, confirmButtonLabel: texts.ok },
      // Nothing is deleted before this point, so a player who doesn't confirm keeps the numbers.
      // The popup is closed before `leave` starts the next move.
      confirmCallback() {
        WagerManager.deleteWagerModel();
        WagerManager.deleteSubscriptionModel();
        PopupViewManager.forceCurrentPopupToClose();
        leave();
      },
    });
  }

  _doBackAction(): unknown {
    // A `backFunction` takes over completely: a remembered address is neither used nor cleared.
    if (this.config.backFunction) return this.config.backFunction();
    const address = NavigationManager.backButtonUrl || this.config.backUrl || '#';
    // Must follow the reading of the address. It makes a remembered address good for one press;
    // the next one uses the screen's `backUrl`.
    NavigationManager.reset();
    // A menu that closed to this page again would send the player to and fro between the two.
    if (mobileapp.menuCloseURL === NavigationUtils.getCurrentRoute()) delete mobileapp.menuCloseURL;
    mobileapp.direction = 'right';
    // Set before the redirect. The hardware button reads it: a second press while the page changes
    // then doesn't count as calling the change off.
    mobileapp.backbutton = true;
    NavigationUtils.redirect(address);
  }

  /**
   * A hidden header is still rendered, so its elements exist for handlers and for the count.
   */
  private draw() {
    const { config } = this;
    this.$el.prop('hidden', Boolean(config.hideHeader));
    this.renderTemplate(HeaderTmpl, {
      config,
      shows: partsFor(config),
      isVoucherLogin: Session.anonymousVoucherLogin,
      player: describe(Session.getPlayerData()),
      count: this.totalShoppingCartItemCount,
    });
  }

  /**
   * Changes the number in place, as a redraw would lose the handlers bound by `update`. At zero
   * the badge is hidden, and the total is kept for the next drawing.
   */
  private showCount(count: number) {
    this.totalShoppingCartItemCount = count;
    this.$('#cartItemAmount').text(count);
    this.$('#cartItemTotal').attr('data-cartItemTotal', count).prop('hidden', !count);
  }
}

/**
 * Waits for the start to finish. The services are imported only where there is no cart and the
 * favorites have to be counted.
 */
async function countItems() {
  await afterStart;
  if (MobileConfig.allowShoppingCart) return sessionCart.countItems();
  const { services } = await import('site/externalServices/qz/utils/ExternalServiceManagerFactory');
  return (await services.getFavoriteWagerWagers(true)).model.length;
}

/** What the screen's settings, the switches and the player leave of the header. */
function partsFor(config: HeaderConfig) {
  const { allowLogin, allowRewards, allowShoppingCart, convenience } = MobileConfig;
  const { anonymousVoucherLogin } = Session;
  const isSignedIn = Session.isAuthenticated();
  const showsPlayer = isSignedIn && allowLogin && !config.hideUserbar;
  // The template gets truthy or falsy values, not strict booleans: `back` is the address itself. A
  // screen with only a `backFunction` gets no back button. `profile` and `login` exclude each
  // other, as do `cart` and `favorites`. Leaving `showShoppingCart` undefined hides neither of the
  // last two, while false removes the cart and true the favorites.
  return {
    menu: config.showNav,
    back: config.backUrl && !config.hideBackButton,
    profile: showsPlayer,
    player: showsPlayer && !config.hidePlayerInfo,
    sessionTimer: !config.hideheaderSessionTimer,
    balance: showsPlayer && !config.hideHeaderBalanceSection,
    points: allowRewards && !anonymousVoucherLogin,
    winnings: isSignedIn && anonymousVoucherLogin && !config.hideUserbar && !config.hideheaderWinningAmtSection,
    login: !isSignedIn && allowLogin && config.showLogin !== false && !config.hideUserbar,
    cart: allowShoppingCart && config.showShoppingCart !== false && !config.hideShoppingCartButton,
    favorites: !allowShoppingCart && convenience && !config.showShoppingCart && !config.hideHeaderMyFavoritesButton,
  };
}

/**
 * Works without a player too: missing data gives an empty name, the `user-circle` icon and 0
 * points. Amounts come in cents, so a balance of 123450 turns into 1,234.50.
 */
function describe({ firstName = '', gender, balance, winningAmount, accountModel }: PlayerData = {}) {
  return {
    icon: ICONS[gender ?? ''] ?? 'user-circle',
    firstName: asWord(firstName),
    balance: currencyCentsToDollarsFormatted(balance),
    winningAmount: currencyCentsToDollarsFormatted(winningAmount),
    points: formatNumber(accountModel?.balances?.points?.balance ?? 0),
  };
}
