/*
 * Shows one game in a popup: name, logo and barcode from the template, then the jackpot header and
 * two tabs that are added once the popup is open. The data comes in with the template parameters,
 * so nothing about the game is requested here. The content of a tab is drawn by its callback,
 * which also reports the tab to analytics.
 */
import { SiteAnalyticsManager } from 'site/core/analytics/SiteAnalyticsManager';
import type { Fields } from 'site/core/framework';
import { type Tab, TabWidget } from 'site/core/utils/tabs/TabWidget';
import { BasePopupView } from 'site/core/views/BasePopupView';
import { watchPictures } from 'site/core/views/pictures';
import { articleOf, pictureAt } from 'site/game/common/utils/paperGames';
import { texts } from 'site/nls/i18n';
import placeholder from '../images/brisktab-ticket-placeholder-sq.svg?no-inline';
import BrisktabDetailPopupTmpl from '../templates/BrisktabDetailPopupTmpl.html';
import BrisktabTabTmpl from '../templates/BrisktabTabTmpl.html';
import { WizardHeaderView } from './WizardHeaderView';
import 'site/skin/pieces/ticket-details.css';

/** One game, `gameDetails`, with the texts of its detail document, `cmsDetail`. */
export class BrisktabDetailPopupView extends BasePopupView {
  override get popupType() {
    return 'plain-white popup--instant-ticket';
  }

  override getTemplate() {
    return (data: Fields) =>
      BrisktabDetailPopupTmpl({
        name: data.gameDetails.name,
        logo: pictureAt(data.gameDetails.imageThumbURL, placeholder),
        barcode: articleOf(data.cmsDetail.btGameBarCodeDescription),
        placeholder,
      });
  }

  override afterOpen() {
    watchPictures(this.$el);
    // The web site writes the barcode's caption as a heading of the fourth level.
    this.$('.brisktab-barcodes h4').attr('aria-level', 3);
    // Render draws the jackpot as last read and starts no read of its own; the header's timer does
    // that after its first interval. A read already under way is still drawn when it comes.
    this.addPart(new WizardHeaderView({ el: this.$('[data-qz=jackpot]')[0] })).render();
    this.addPart(new TabWidget({ el: this.$('[data-qz-selector=tabsWrapper]')[0], tabs: this.tabs() })).render();
  }

  /**
   * Only the first tab gets a ticket picture, with the placeholder as its fallback; the odds tab
   * leaves it undefined.
   */
  private tabs(): Tab[] {
    const { gameDetails, cmsDetail } = this.templateParams;
    const tab = (name: string, label: string, shortlabel: string, text?: string, ticket?: string): Tab => ({
      name,
      callback(content) {
        SiteAnalyticsManager.execute('brisktab-detail_tabClick', { gamename: gameDetails.name, label, shortlabel });
        // In jQuery, html returns the element that it filled, so the pictures are watched after
        // they are in place.
        watchPictures(content.html(BrisktabTabTmpl({ article: articleOf(text), ticket, placeholder })));
      },
    });
    const ticket = pictureAt(gameDetails.imageTicket2XURL, placeholder);
    return [
      tab(texts.howToPlayUppercase, 'how to play', 'howtoplay', cmsDetail.howToPlayTitle, ticket),
      tab(texts.odds, 'odds and prizes', 'odds', cmsDetail.howToPlayDescription),
    ];
  }
}
