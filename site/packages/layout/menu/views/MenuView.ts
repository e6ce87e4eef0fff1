import { MobileConfig } from 'site/config/MobileConfig';
import { SiteAnalyticsManager } from 'site/core/analytics/SiteAnalyticsManager';
import { $, type DomEvent, type EventCallback } from 'site/core/framework';
import { mobileapp } from 'site/core/mobileapp';
import { parseAnalyticsLabel } from 'site/core/utils/common/analyticsNames';
import { startCountdown } from 'site/core/utils/common/countdown';
import { NavigationUtils } from 'site/core/utils/common/NavigationUtils';
import { getAppVersion } from 'site/core/utils/common/platform';
import { NavigationManager } from 'site/core/utils/managers/NavigationManager';
import { MessageBus } from 'site/core/utils/messages/MessageBus';
import { phonePlugin } from 'site/core/utils/plugins/phone';
import { Session } from 'site/core/utils/session/Session';
import { BaseView } from 'site/core/views/BaseView';
import type { TransitionOptions } from 'site/core/views/pageTransition';
import { texts } from 'site/nls/i18n';
import { aboutUs, mainMenu, quickMenu } from '../entries';
import { kenoNotice } from '../kenoNotice';
import KenoQuickMenuTmpl from '../templates/KenoQuickMenuTmpl.html';
import MenuRowsTmpl from '../templates/MenuRowsTmpl.html';
import MenuTmpl from '../templates/MenuTmpl.html';
import './menu.css';

const { EVENTS } = MessageBus;

/** The side menu, and what every menu page has: it comes down over the page, and closes to where it was opened. */
export class MenuView extends BaseView {
  declare private stopCountdown: (() => void) | undefined;

  override get viewName() {
    return 'menuView';
  }

  override get hideStatusBar() {
    return true;
  }

  override get transitionOptions(): TransitionOptions {
    return { direction: 'down', duration: 300, iosdelay: 50, androiddelay: 100 };
  }

  override events(): Record<string, EventCallback> {
    return {
      'click [data-qz=menuNavLink]': this.menuClick,
      'click #quick-menu > a:not(#kenoCountDownItem)': this._trackQuickMenuClick,
      'click [data-qz-selector=logoutLink]': this.logout,
      'click [data-qz-selector=upgradeToken]': this.showUpgradeToken,
    };
  }

  override messageBusEventHandlers() {
    return {
      ...this.atSignIn(this.changePage),
      [EVENTS.KENO_MENU_UPCOMING_EVENT]: this.showKenoCountdown,
      [EVENTS.POPUP_HAS_CLOSED]: this.hidePhoneStatusBar,
    };
  }

  override async changePage() {
    await super.changePage();
    this.hidePhoneStatusBar();
  }

  override render() {
    this.renderMenuHeader().renderTemplate(MenuTmpl, {
      entrance: this.entrance,
      quickMenu: quickMenu(),
      mainMenu: mainMenu(),
      aboutUs: aboutUs(),
      rows: MenuRowsTmpl,
      appVersion: getAppVersion(),
    });
    this.showKenoCountdown();
    return this;
  }

  override onViewRemove() {
    super.onViewRemove();
    this.stopCountdown?.();
    $(document).off('keydown.menu');
  }

  /** Back to the page from which the menu was opened. */
  close(event?: DomEvent) {
    event?.preventDefault();
    mobileapp.direction = 'up';
    this.redirect(mobileapp.menuCloseURL || '#');
  }

  /** The link itself leads on; what is remembered of the way there changes first. */
  menuClick(event: DomEvent) {
    const link = event.currentTarget as HTMLAnchorElement;
    const address = link.getAttribute('href') ?? '';
    SiteAnalyticsManager.trackMenuClick(address, link.id);
    NavigationManager.reset();
    if (link.dataset.dontResetNavmanager === 'true') {
      NavigationManager.leaveBackButtonUrl(NavigationUtils.getCurrentRoute());
    }
    if (address === '#yondles' && !Session.isAuthenticated()) {
      event.preventDefault();
      MessageBus.publish(EVENTS.OPEN_LOGIN_POPUP, { loginSuccessfulUrl: address });
    }
    if (address === '#barcodeScanner/home') {
      event.preventDefault();
      MessageBus.publish(EVENTS.OPEN_BARCODE_POPUP);
    }
  }

  _trackQuickMenuClick({ currentTarget }: DomEvent) {
    const label = parseAnalyticsLabel(currentTarget.textContent, true);
    SiteAnalyticsManager.execute('menu_clicksidebarlink', { label, element: parseAnalyticsLabel(label) });
  }

  /** The second of two taps finds nobody to sign out. */
  logout() {
    if (!Session.playerData) return;
    SiteAnalyticsManager.execute('menu_logout');
    Session.logout();
    this.redirect('#');
    MessageBus.publish(EVENTS.DRAW_GAME_REFRESH_PAGE, 0);
    MessageBus.publish(EVENTS.OPEN_POPUP, {
      popupClass: 'InfoPopupView',
      data: { icon: 'thumbs-up', body: texts.logoutPopup.logoutBody },
    });
  }

  /** With it a voucher's player makes a full account on the lottery's web site. */
  async showUpgradeToken() {
    try {
      const { services } = await import('site/externalServices/qz/utils/ExternalServiceManagerFactory');
      const { body } = await this.whileShown(services.getUpgradeToken());
      MessageBus.publish(EVENTS.OPEN_POPUP, {
        popupClass: () => import('site/packages/player/session/views/PlayerUpgradeTokenPopupView'),
        createElPopupSelector: '#playerUpgradeTokenPopup',
        createElTemplateParams: { playerToken: body.token },
      });
    } catch (error) {
      this.showFailure(error);
    }
  }

  /** The close button alone; Escape does the same, and the phone's back button leads to the same page. */
  protected renderMenuHeader() {
    $(document)
      .off('keydown.menu')
      .on('keydown.menu', ({ key }) => {
        if (key === 'Escape' && !document.querySelector('dialog[open]')) this.close();
      });
    return this.renderPanels({
      hideShoppingCartButton: true,
      showHeaderLogo: false,
      headerCancelFunction: (event: DomEvent) => this.close(event),
      backUrl: mobileapp.menuCloseURL,
      hideBackButton: true,
    });
  }

  /** Without a phone that moves the pages, the menu comes in by itself; drawn again, it stays where it is. */
  protected get entrance() {
    return phonePlugin('pageTransitions') || this.el.isConnected ? '' : `moves-${mobileapp.previousTransition}`;
  }

  private hidePhoneStatusBar() {
    phonePlugin('statusBar')?.hide();
  }

  /** The time to the next keno drawing stands first among the quick actions, and takes the last one's place if need be. */
  private showKenoCountdown() {
    const end = () => {
      if (this.$('#kenoCountDownItem').remove().length) this.$('#quick-menu > a').prop('hidden', false);
    };
    this.stopCountdown?.();
    end();
    if (kenoNotice.drawTime <= Date.now()) return;
    const actions = this.$('#quick-menu > a');
    if (actions.length >= MobileConfig.sideMenuMaxElems) actions.last().prop('hidden', true);
    actions.first().before(KenoQuickMenuTmpl({ texts }));
    this.stopCountdown = startCountdown(kenoNotice.drawTime, { tick: (text) => this.$('#MenuTimer').text(text), end });
  }
}
