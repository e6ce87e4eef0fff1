import { MobileConfig } from 'site/config/MobileConfig';
import { inDollars } from 'site/core/utils/common/money';
import { MessageBus } from 'site/core/utils/messages/MessageBus';
import type { ScratchGame } from 'site/externalServices/qz/models/InstantTicketCatalogCollection';
import { InstantsTicketServiceManager } from 'site/externalServices/qz/services/v1/InstantsTicketServiceManager';
import { mergeContent, pictureAt } from 'site/game/common/utils/paperGames';
import { texts } from 'site/nls/i18n';
import { ExternalContentManagerFactory } from 'site/packages/cms/core/ExternalContentManagerFactory';
import placeholder from '../images/instant-ticket-placeholder-sq.svg?no-inline';
import InstantTicketTileTmpl from '../templates/InstantTicketTileTmpl.html';
import 'site/skin/pieces/catalog.css';

/** A scratch game with what the content site adds: paths of its pictures and of its detail document. */
export interface InstantTicket extends ScratchGame {
  imageThumbSquareURL?: string;
  imageTicketURL?: string;
  linkAction?: string;
}

/** The newest games with their content, all unless a count is given. */
export async function getInstantTickets(count?: number, options?: { quiet: boolean }) {
  const { model: games } = await InstantsTicketServiceManager.getInstantTicket(count, options);
  mergeContent(games.models, await getContentOf(games.pluck('gameId'), options), 'gameId');
  return games;
}

export function getContentOf(gameIds: string[], options?: { quiet: boolean }) {
  const { url } = MobileConfig.cms.endPoints.instantTicketsCatalogContent;
  return ExternalContentManagerFactory.getContent(`${url}?gameIds=${gameIds.map(encodeURIComponent)}`, false, options);
}

export const getLogoImage = (game: InstantTicket) => pictureAt(game.imageThumbSquareURL, placeholder);

/** A button, marked "instantTicket", with the game's id as its `data-id`. `hint` is heard after its name and price. */
export function tileOf(game: InstantTicket, hint = texts.ariaLabel.clickForMoreInfo) {
  const price = inDollars(game.ticketPrice, 0);
  return InstantTicketTileTmpl({ game, price, hint, image: getLogoImage(game), placeholder });
}

/** The popup is headed by the whole ticket, unless it is given another picture. */
export function showGameDetails(gameDetails: InstantTicket, logo = pictureAt(gameDetails.imageTicketURL, placeholder)) {
  MessageBus.publish(MessageBus.EVENTS.OPEN_POPUP, {
    popupClass: () => import('../views/InstantTicketDetailPopupView'),
    createElPopupSelector: '#instantTicketsPopupContainer',
    createElTemplateParams: { gameDetails, logo },
  });
}
