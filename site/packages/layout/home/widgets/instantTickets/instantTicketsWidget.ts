/*
 * Supplies the home page carousel with tiles of scratch games and opens the details of the one
 * that is tapped. Reading keeps the games' attributes as well as turning them into tiles, and a
 * tap finds its game among those kept. Taps on the links to the catalogue are only reported to
 * analytics here.
 */
import { MobileConfig } from 'site/config/MobileConfig';
import { SiteAnalyticsManager } from 'site/core/analytics/SiteAnalyticsManager';
import type { DomEvent } from 'site/core/framework';
import {
  getInstantTickets,
  type InstantTicket,
  showGameDetails,
  tileOf,
} from 'site/game/instantTicket/utils/instantTickets';
import { texts } from 'site/nls/i18n';
import { type CarouselContent, CarouselWidget } from '../carousel/CarouselWidget';
import MoreTileTmpl from '../carousel/MoreTileTmpl.html';

/**
 * Shared by the link at the top and the tile at the end of the row.
 */
const address = '#game/instantTicket/catalog';

/** The newest scratch games. */
class InstantTicketsWidget extends CarouselWidget {
  /**
   * The games of the latest read, replaced as a whole each time; no tile can be tapped before it
   * is set.
   */
  declare private instantTickets: InstantTicket[];

  override getWrapperClass() {
    return 'carousel-widget carousel-widget--instants';
  }

  override events() {
    return {
      'click [data-qz-selector=topLink]': () => SiteAnalyticsManager.execute('instants-carousel_viewAll'),
      'click [data-qz-selector=viewMore]': () => SiteAnalyticsManager.execute('instants-carousel_viewMore'),
      'click [data-qz-selection=instantTicket]': this.showGame,
    };
  }

  override async read(): Promise<CarouselContent> {
    const games = await getInstantTickets(MobileConfig.maxInstantsInCarousel, { quiet: true });
    this.instantTickets = games.models.map(({ attributes }) => attributes);
    const more = this.compileTemplate(MoreTileTmpl, { address, label: texts.scratchGames });
    return {
      title: texts.scratchGames,
      tagline: texts.InstantTicketTaglineText,
      link: { text: texts.viewAll, address },
      tiles: this.instantTickets.map((game) => tileOf(game)).join('') + more,
    };
  }

  private showGame({ currentTarget }: DomEvent) {
    // Data attributes are strings, so the id is turned into one before comparing: 17 matches "17".
    const game = this.instantTickets.find(({ gameId }) => String(gameId) === currentTarget.dataset.id);
    if (game) showGameDetails(game);
  }
}

export const instantTicketsWidget = new InstantTicketsWidget();
