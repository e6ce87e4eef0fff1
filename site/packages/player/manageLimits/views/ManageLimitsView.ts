/*
 * Puts the deposit, purchase and session limits under three tabs, starting with the one whose
 * index the address gives. Choosing a tab replaces the part shown before, and the tab's id decides
 * which class draws the new one.
 */
import type { Elements } from 'site/core/framework';
import TabsPageTmpl from 'site/core/templates/TabsPageTmpl.html';
import { NavigationManager } from 'site/core/utils/managers/NavigationManager';
import type { BaseSubView } from 'site/core/views/BaseSubView';
import { TabsView } from 'site/core/views/TabsView';
import { texts } from 'site/nls/i18n';
import { ManageSessionLimitsTab } from './ManageSessionLimitsTab';
import { MoneyLimitsTab } from './MoneyLimitsTab';
import './limits.css';

/** How much the player may pay in, spend and play. Each tab is read afresh whenever it is chosen. */
export class ManageLimitsView extends TabsView {
  declare private shownTab: BaseSubView | undefined;

  override get viewName() {
    return 'myAccount';
  }

  override get bodyClass() {
    return 'manage-limits';
  }

  screenTabs() {
    return [
      { id: 'deposit', name: texts.depositLimitTitle },
      { id: 'purchase', name: texts.gameLimitTitle },
      { id: 'session', name: texts.sessionLimitsTitle },
    ];
  }

  /**
   * The index arrives as text: "1" gives the purchase tab. A missing, non-numeric or out-of-range
   * index finds no tab and falls back to deposits.
   */
  override handlePageChange(tabIndex?: string) {
    NavigationManager.setBackButtonUrl('#myAccount');
    return super.handlePageChange(this.screenTabs()[Number(tabIndex)]?.id ?? 'deposit');
  }

  override render() {
    return this.renderPanels({ showNav: true })
      .renderTemplate(TabsPageTmpl, { title: texts.manageLimitTitle })
      .renderTabs();
  }

  renderItems(content: Elements) {
    const [el, kind] = [content[0], this.activeTab?.id];
    // The old part goes first, since its successor is built on the same element.
    this.shownTab?.remove();
    this.shownTab = kind === 'session' ? new ManageSessionLimitsTab({ el }) : new MoneyLimitsTab({ el, kind });
    this.addPart(this.shownTab).render();
  }
}
