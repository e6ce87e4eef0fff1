/*
 * Shows a limited number of scratch games as tiles, and repeats those that end soon in a second
 * group. The games are loaded before the page changes, because `render` and the click handler read
 * them from the view without waiting. Both groups come from that one list, so a game beyond the
 * limit is missing from the second group as well.
 */
import { MobileConfig } from 'site/config/MobileConfig';
import type { DomEvent } from 'site/core/framework';
import { BaseView } from 'site/core/views/BaseView';
import { watchPictures } from 'site/core/views/pictures';
import { instantTicket } from '../config';
import InstantTicketHomeTmpl from '../templates/InstantTicketHomeTmpl.html';
import { getInstantTickets, getLogoImage, type InstantTicket, showGameDetails, tileOf } from '../utils/instantTickets';

/** The newest games, and those among them whose sale is about to end. */
export class InstantTicketHomeView extends BaseView {
  /**
   * `declare` gives the type without creating a field, which could otherwise overwrite with
   * `undefined` what was set during the base constructor.
   */
  declare private instantTickets: InstantTicket[];

  override get viewName() {
    return 'instantTicket';
  }

  override events() {
    return { 'click [data-qz-selection=instantTicket]': this.showGame };
  }

  override async handlePageChange() {
    const games = await getInstantTickets(MobileConfig.maxEinstantsInLobbyCarousel);
    this.instantTickets = games.models.map(({ attributes }) => attributes);
    // Rendering reads `instantTickets`, so the page may change no sooner than this.
    await this.changePage();
  }

  override render() {
    const tiles = (games: InstantTicket[]) => games.map((game) => tileOf(game)).join('');
    this.renderPanels({ showNav: true }).renderTemplate(InstantTicketHomeTmpl, {
      featured: tiles(this.instantTickets),
      endingSoon: tiles(this.instantTickets.filter(isEndingSoon)),
    });
    watchPictures(this.$el);
    return this;
  }

  showGame({ currentTarget }: DomEvent) {
    const game = this.instantTickets.find(({ gameId }) => String(gameId) === currentTarget.dataset.id);
    if (game) showGameDetails(game, getLogoImage(game));
  }
}

function isEndingSoon({ endDistributionDate = 0 }: InstantTicket) {
  // What is left is in milliseconds. With a threshold of 1000, a game with 1000 left is ending
  // soon, one with 1001 is not, and one with 0 is over. Without an end date the result is far
  // below zero, so the game is left out.
  const left = endDistributionDate - Date.now();
  return left > 0 && left <= Number(instantTicket.endingSoonThreshold);
}
