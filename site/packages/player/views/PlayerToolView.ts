import type { Elements } from 'site/core/framework';
import { type Tab, TabWidget } from 'site/core/utils/tabs/TabWidget';
import { countToolTap } from 'site/game/common/utils/countToolTap';
import { InformationView } from './InformationView';

export interface ToolTab extends Tab {
  /** Its name in the analytics. */
  label: string;
}

/** A page of the player tools that is read in tabs, always from the first. */
export class PlayerToolView extends InformationView {
  protected renderHeader(title: string) {
    return this.renderPanels({ title, backUrl: '#menu/submenu/PlayerZoneTmpl' });
  }

  protected renderTabs(section: string, toolTabs: ToolTab[]) {
    const tabs = toolTabs.map(({ name, label, callback }) => ({
      name,
      callback(content: Elements) {
        countToolTap(section, label);
        return callback(content);
      },
    }));
    this.addPart(new TabWidget({ el: this.$('[data-qz-selector=tabs]')[0], tabs })).render();
    return this;
  }
}
