/*
 * Shows the Snapquill page: a frame from one template, and in it a tab widget with the rules of
 * play and the odds. `render` builds the markup of both tabs up front, and `tab` wraps each in a
 * callback that reports the click and then writes the markup. The links to the rules are read from
 * the game configurations at that moment, so a later change there shows only after another
 * `render`.
 */
import { SiteAnalyticsManager } from 'site/core/analytics/SiteAnalyticsManager';
import { getGameAnanyticsTag } from 'site/core/utils/common/analyticsNames';
import { type Tab, TabWidget } from 'site/core/utils/tabs/TabWidget';
import { BaseView } from 'site/core/views/BaseView';
import { GameConfigurationManager } from 'site/game/common/utils/rules/GameConfigurationManager';
import { texts } from 'site/nls/i18n';
import picture from '../images/how-to-play-ticket.svg?no-inline';
import { i18n } from '../nls/i18n';
import SnapquillHomeTmpl from '../templates/SnapquillHomeTmpl.html';
import SnapquillHowToPlayTabTmpl from '../templates/SnapquillHowToPlayTabTmpl.html';
import SnapquillOddsTabTmpl from '../templates/SnapquillOddsTabTmpl.html';

/** How the add-on is played, and what it pays. */
export class SnapquillHomeView extends BaseView {
  override get viewName() {
    return 'static';
  }

  override render() {
    // The template has to be in the page part before the tab container, which is looked up in it
    // below, can be found.
    this.renderPanels({ showNav: true }).renderTemplate(SnapquillHomeTmpl, { i18n });
    const tabs = [
      tab(
        texts.snapquillHowToPlayTab,
        'How to play',
        'howtoplay',
        SnapquillHowToPlayTabTmpl({ picture, rules: rules() }),
      ),
      tab(texts.snapquillOddsTab, 'Odds & prizes', 'oddsprizes', SnapquillOddsTabTmpl()),
    ];
    this.addPart(new TabWidget({ el: this.$('[data-qz-selector=TabWidgetContainer]')[0], tabs })).render();
    return this;
  }
}

/**
 * `tab` and `rules` are constants set after the class; that works because `render` runs only once
 * the whole module has been evaluated.
 */
const tab = (name: string, label: string, shortlabel: string, markup: string): Tab => ({
  name,
  // Runs with the content element of the tab; the markup is already built, so a repeated call
  // writes the same content but sends another analytics event.
  callback(content) {
    const gamename = getGameAnanyticsTag('snapquill');
    SiteAnalyticsManager.execute('game_buttonClick', { gamename, label, section: 'home', shortlabel });
    content.html(markup);
  },
});

/** Of the two games, as far as the lottery offers them. */
const rules = () =>
  Object.entries({ pck3: 'Pick-3', pck4: 'Pick-4' }).flatMap(([classname, name]) => {
    // A game without a configuration, or without an address in it, yields an empty list, which
    // `flatMap` drops. With an address for `pck3` only, the result is one entry, named "Pick-3".
    const address = GameConfigurationManager.getGameConfiguration(classname)?.urlSnapquillGameRules;
    return address ? { name, address } : [];
  });
