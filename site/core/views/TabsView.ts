import type { Elements } from 'site/core/framework';
import { type Tab, TabWidget } from 'site/core/utils/tabs/TabWidget';
import { BaseView } from './BaseView';

export interface ScreenTab extends Omit<Tab, 'callback'> {
  /** Names the tab in the route. */
  id: string;
}

/**
 * A screen whose list follows a row of tabs, drawn into its element marked "tabs" when its `render` calls `renderTabs`.
 * It opens on the tab that the route names, else on the last one shown.
 */
export abstract class TabsView extends BaseView {
  declare activeTab: ScreenTab | undefined;

  abstract screenTabs(): ScreenTab[];

  /** Draws what belongs to `activeTab`. */
  abstract renderItems(content: Elements): unknown;

  override async handlePageChange(tabId?: string) {
    if (tabId) this.activeTab = this.getTabById(tabId);
    await this.changePage();
  }

  getTabById(id: string) {
    return this.screenTabs().find((tab) => tab.id === id);
  }

  renderTabs(): this {
    const tabs = this.screenTabs().map((tab) => ({
      ...tab,
      callback: (content: Elements) => {
        this.activeTab = tab;
        return this.renderItems(content);
      },
    }));
    const defaultTab = Math.max(
      0,
      tabs.findIndex(({ id }) => id === this.activeTab?.id),
    );
    const el = this.$('[data-qz-selector=tabs]')[0];
    this.addPart(new TabWidget({ el, tabs, defaultTab })).render();
    return this;
  }
}
