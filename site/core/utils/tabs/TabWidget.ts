import { $, type DomEvent, type Elements, type EventCallback } from 'site/core/framework';
import TabsTmpl from 'site/core/templates/TabsTmpl.html';
import { BaseSubView } from 'site/core/views/BaseSubView';

export interface Tab {
  /** Markup. */
  name: string;
  /** Draws the tab's content into the element that it gets: a new one each time, so a late reply draws nowhere. */
  callback(content: Elements): unknown;
  /** The registration levels that see the tab, separated by blanks; everybody, when it has none. */
  level?: string;
}

const STEPS: Record<string, number> = { ArrowLeft: -1, ArrowRight: 1 };

/** A row of tabs above one content area. Made with `tabs` among its options, or as a subclass that has them. */
export class TabWidget extends BaseSubView {
  tabs(): Tab[] {
    return this.options.tabs;
  }

  /** Index of the tab to begin with. */
  get defaultTab(): number {
    return this.options.defaultTab ?? 0;
  }

  override events(): Record<string, EventCallback> {
    return { 'click [data-qz=tab]': this.onTabClick, 'keydown [data-qz=tab]': this.onTabKey };
  }

  override render(): this {
    this.renderTemplate(TabsTmpl, { tabs: this.tabs() });
    const tabs = this.$('[data-qz=tab]');
    const first = tabs.filter(`[data-qz-tabindex=${this.defaultTab}]`)[0] ?? tabs[0];
    void this.select(Number(first?.dataset.qzTabindex));
    return this;
  }

  async select(index: number) {
    const tabs = this.$('[data-qz=tab]').removeClass('is-active').attr({ 'aria-selected': 'false', tabindex: -1 });
    const active = tabs.filter(`[data-qz-tabindex=${index}]`);
    active.addClass('is-active').attr({ 'aria-selected': 'true', tabindex: 0 });
    const content = $('<div>');
    this.$('[data-qz-tab=container]').attr('aria-label', active.text().trim()).empty().append(content);
    try {
      await this.tabs()[index]?.callback.call(this, content);
    } catch (error) {
      if (content[0]!.isConnected) this.showFailure(error);
    }
  }

  private onTabClick(event: DomEvent) {
    void this.select(Number(event.currentTarget.dataset.qzTabindex));
  }

  private onTabKey(event: DomEvent) {
    const step = STEPS[event.key ?? ''];
    const tabs = this.$('[data-qz=tab]').get();
    if (step) tabs.at((tabs.indexOf(event.currentTarget) + step) % tabs.length)?.focus();
    if (step) document.activeElement?.dispatchEvent(new MouseEvent('click', { bubbles: true }));
  }
}
