/*
 * Shows one scratch game in a popup. `factsOf` turns the game's record into labelled facts while
 * the template is rendered, and once the popup is open the tab widget is put into the wrapper
 * which that template left for it. Both work from the same `gameDetails`.
 */
import type { Fields } from 'site/core/framework';
import { formatDate } from 'site/core/utils/common/dates';
import { inDollars } from 'site/core/utils/common/money';
import { BasePopupView } from 'site/core/views/BasePopupView';
import { watchPictures } from 'site/core/views/pictures';
import { texts } from 'site/nls/i18n';
import placeholder from '../images/instant-ticket-placeholder-sq.svg?no-inline';
import InstatntTicketDetailPopupTmpl from '../templates/InstatntTicketDetailPopupTmpl.html';
import type { InstantTicket } from '../utils/instantTickets';
import { InstantTicketDetailsTabsWidget } from './InstantTicketDetailsTabsWidget';
import 'site/skin/pieces/ticket-details.css';

/** One scratch game, the `gameDetails` of its parameters, under the picture `logo`. */
export class InstantTicketDetailPopupView extends BasePopupView {
  override get popupType() {
    return 'plain-white popup--instant-ticket';
  }

  override getTemplate() {
    // The derived facts are spread after the popup's own data, so they win where names are the
    // same.
    return (data: Fields) => InstatntTicketDetailPopupTmpl({ ...data, ...factsOf(data.gameDetails), placeholder });
  }

  override afterOpen() {
    watchPictures(this.$el);
    // The wrapper comes from the rendered template, so it can't be looked up before the popup is
    // open.
    const el = this.$('[data-qz-selector=tabsWrapper]')[0];
    this.addPart(new InstantTicketDetailsTabsWidget({ el, gameDetails: this.templateParams.gameDetails })).render();
  }
}

function factsOf({ gameId, ticketPrice, prizeTiers, launchDate, endDistributionDate }: InstantTicket) {
  const pattern = texts.dateFormats.instantTicketDateFormat;
  // The last tier counts as the top prize; no tiers, an empty list or an empty description give
  // the text for no top prize. An id of four digits is shown with a zero in front, 1234 as 01234,
  // and other lengths stay as they are.
  return {
    prizeDescription: prizeTiers?.at(-1)?.prizeDescription || texts.instantTicket.noTopPrize,
    facts: [
      [texts.STARTDATE, formatDate(launchDate, pattern)],
      [texts.ENDDATE, formatDate(endDistributionDate, pattern)],
      [texts.ticketCost, inDollars(ticketPrice)],
      [texts.gameId, String(gameId).length === 4 ? `0${gameId}` : gameId],
    ],
  };
}
