/*
 * Shows three ticket tabs whose content is a line with the tab's name.
 */
import type { Elements } from 'site/core/framework';
import { TabsView } from 'site/core/views/TabsView';

export class TicketTabsView extends TabsView {
  override screenTabs() {
    return [
      { id: 'active', name: 'Active' },
      { id: 'past', name: 'Past' },
      { id: 'winners', name: 'Winners', level: 'light full' },
    ];
  }

  override render() {
    // The tabs container is written before renderTabs is called.
    this.$el.html('<div class="stack"><h1>My tickets</h1><div class="card" data-qz-selector="tabs"></div></div>');
    return this.renderPanels({ title: 'Tabs' }).renderTabs();
  }

  /** "Past" answers late, so that a player can be on another tab by then. */
  override async renderItems(content: Elements) {
    // Read before the wait: activeTab may change in those 500 milliseconds, and the text must name
    // the tab it was requested for.
    const { name } = this.activeTab!;
    if (name === 'Past') await new Promise((resolve) => setTimeout(resolve, 500));
    content.html(`<p class="card__body">Tickets: ${name}</p>`);
  }
}
