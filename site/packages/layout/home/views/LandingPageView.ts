import { mobileapp } from 'site/core/mobileapp';
import { afterPaint } from 'site/core/utils/afterPaint';
import { NavigationManager } from 'site/core/utils/managers/NavigationManager';
import { MessageBus } from 'site/core/utils/messages/MessageBus';
import { Session } from 'site/core/utils/session/Session';
import { BaseView } from 'site/core/views/BaseView';
import { GameConfigurationLoader } from 'site/game/common/utils/rules/GameConfigurationLoader';
import LandingPageTmpl from '../templates/LandingPageTmpl.html';
import { WidgetManager } from '../utils/WidgetManager';
import type { HomeWidget } from '../widgets/BaseWidget';

const FIRST = 2;

/** The home page: one column of widgets, each in a section of its own. */
export class LandingPageView extends BaseView {
  declare private ordered: HomeWidget[];
  declare private isForPlayer: boolean;
  declare private drawn: HomeWidget[];

  override initialize() {
    this.ordered = [];
    this.drawn = [];
  }

  override get viewName() {
    return 'homeView';
  }

  override messageBusEventHandlers() {
    return {
      [MessageBus.EVENTS.SESSION_LOGIN_ALL_PROCESSES_COMPLETE]: this.loginComplete,
      [MessageBus.EVENTS.SESSION_LOGINPLM_ALL_PROCESSES_COMPLETE]: this.loginComplete,
      [MessageBus.EVENTS.SESSION_AUTOLOGIN_ALL_PROCESSES_COMPLETE]: this.followSession,
    };
  }

  override async handlePageChange() {
    NavigationManager.reset();
    // On their way while the page is put together; the tiles tell what comes of it.
    GameConfigurationLoader.loadGameRuleSets().catch(() => undefined);
    this.ordered = await this.readWidgets();
    await this.changePage();
    this.followSession();
    // A link from outside that was to open a game waits until there is a page.
    const { redirectAfterLoad } = mobileapp;
    delete mobileapp.redirectAfterLoad;
    this.redirect(redirectAfterLoad);
  }

  /** Some widgets are there for signed-in players alone. */
  async loginComplete() {
    this.ordered = await this.whileShown(this.readWidgets());
    this.render();
  }

  override render() {
    const isShown = this.drawn.length > 0;
    this.leaveWidgets();
    this.renderPanels({ showNav: true, showHeaderLogo: true, hideHeaderMyFavoritesButton: false });
    this.renderTemplate(LandingPageTmpl, { widgets: this.ordered });
    const sections = this.$('.base-widget').get();
    const drawn = [...this.ordered];
    this.drawn = drawn;
    const draw = (from: number, to?: number) =>
      drawn
        .slice(from, to)
        .forEach((widget, index) => void widget.renderContent(sections[from + index] as HTMLElement));
    if (isShown) draw(0);
    else {
      draw(0, FIRST);
      // Players come for what stands at the top. By then the page may have been left, and have no widgets any more.
      afterPaint(() => draw(FIRST));
    }
    return this;
  }

  override onViewRemove() {
    super.onViewRemove();
    this.leaveWidgets();
  }

  /** Another tab may have signed the player in after the page was put together for a visitor. */
  private followSession() {
    if (!this.isForPlayer && Session.isAuthenticated()) void this.loginComplete();
  }

  private readWidgets() {
    this.isForPlayer = Session.isPlayerExpected();
    return WidgetManager.getWidgets();
  }

  private leaveWidgets() {
    for (const widget of this.drawn.splice(0)) widget.onParentRemove();
  }
}
