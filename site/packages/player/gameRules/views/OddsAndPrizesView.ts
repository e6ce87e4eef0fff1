/*
 * Shows a game's odds and prizes as one or more panels, taken from the game's own page or made
 * from a content document. `load` must have set `page` before `render` reads it. Whether a panel
 * has tables decides how it is drawn, and also what is counted for analytics: the choice of a
 * table, or else the click on a tab.
 */
import { MobileConfig } from 'site/config/MobileConfig';
import { SiteAnalyticsManager } from 'site/core/analytics/SiteAnalyticsManager';
import type { DomEvent, Elements } from 'site/core/framework';
import { getGameAnanyticsTag, parseAnalyticsLabel } from 'site/core/utils/common/analyticsNames';
import { TabWidget } from 'site/core/utils/tabs/TabWidget';
import type { OddsPage } from 'site/game/common/OddsPage';
import { texts } from 'site/nls/i18n';
import OddsAndPrizesTmpl from '../templates/OddsAndPrizesTmpl.html';
import OddsTablesTmpl from '../templates/OddsTablesTmpl.html';
import { GameRulesView } from './GameRulesView';

export class OddsAndPrizesView extends GameRulesView {
  declare private page: OddsPage;

  override get bodyClass() {
    return 'page-oddsAndPrizes';
  }

  override events() {
    return {
      'click [data-qz-selector=emberix-odds]': this.openLink,
      'click [data-qz=tab]': this.countTab,
      'change [name=oddsTable]': this.showTable,
    };
  }

  override async load() {
    const page = await this.game.oddsPage?.();
    if (page) {
      this.page = page.oddsAndPrizes;
    } else {
      const content = await this.loadContent(MobileConfig.cms.endPoints.oddsAndPrizesContent);
      // Wrapped as a single panel without tables, so `render` handles both sources alike; missing
      // content leaves the panel empty.
      this.page = { panels: [{ name: this.game.displayName, content: String(content ?? '') }] };
    }
  }

  override render() {
    const { game, page, gameTitle: name } = this;
    this.renderPanels({ title: texts.oddsAndPrizes, backUrl: this.gamePageUrl });
    // With tables, the page's template gets no `choice`; in tabs, each panel with tables gets it
    // from the callback below.
    this.renderTemplate(OddsAndPrizesTmpl, { game, page, name, choice: this.hasTables ? undefined : page.choice });
    // A single panel gets no tab widget.
    if (page.panels.length > 1) {
      const tabs = page.panels.map((panel) => ({
        name: panel.name,
        callback: (place: Elements) =>
          place
            .addClass('stack')
            .html('tables' in panel ? OddsTablesTmpl({ ...panel, choice: page.choice }) : panel.content),
      }));
      this.addPart(new TabWidget({ el: this.$('[data-qz-selector=tabs]')[0], tabs })).render();
    }
    return this;
  }

  private get hasTables() {
    return this.page.panels.some((panel) => 'tables' in panel);
  }

  private countTab({ currentTarget }: DomEvent) {
    // On a page with tables a tab click goes uncounted, since `showTable` counts there.
    if (!this.hasTables) this.countChoice(currentTarget.textContent);
  }

  private showTable({ currentTarget }: DomEvent) {
    const { value } = currentTarget as HTMLInputElement;
    // Goes through the tables of the whole view: choosing "b" shows those marked "b" and hides
    // those marked "a", in whichever panel they stand.
    for (const table of this.$('[data-table]').get()) table.hidden = table.dataset.table !== value;
    this.countChoice(value);
  }

  private countChoice(label: string | null) {
    SiteAnalyticsManager.execute('odds-prizes_tabClick', {
      gamename: getGameAnanyticsTag(this.game.classname),
      section: parseAnalyticsLabel(this.page.choice, true),
      shortlabel: parseAnalyticsLabel(label),
    });
  }

  private openLink(event: DomEvent) {
    event.preventDefault();
    // The property gives the full address even where the markup holds a relative one.
    this.openDocument((event.currentTarget as HTMLAnchorElement).href);
  }
}
