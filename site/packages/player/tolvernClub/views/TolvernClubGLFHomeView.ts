/*
 * Supplies the Glimmerfold page with its promotion, its doors and the list of open drawings.
 * `loadExtras` reads the drawings and compiles them to markup; a tap on an element with
 * `data-draw-number` then leads on to tickets for that drawing.
 */
import { MobileConfig } from 'site/config/MobileConfig';
import type { DomEvent, EventCallback } from 'site/core/framework';
import { MessageBus } from 'site/core/utils/messages/MessageBus';
import { promotions } from '../config';
import { waitingTickets } from '../models/Basket';
import OpenDrawsTmpl from '../templates/OpenDrawsTmpl.html';
import { webAddress } from '../utils/content';
import { getGLFDraws } from '../utils/openDraws';
import { basketRoute } from '../utils/routes';
import { PromotionHomeView } from './PromotionHomeView';
import { ticketDoors } from './ticketDoors';

/** Glimmerfold: several drawings are open at once, each with a basket of its own. */
export class TolvernClubGLFHomeView extends PromotionHomeView {
  override get viewName() {
    return 'tolvernClub-glimmerfold-home';
  }

  override get promotion() {
    return promotions().GLF;
  }

  override doors() {
    return ticketDoors('glf');
  }

  override events(): Record<string, EventCallback> {
    return { ...super.events(), 'click [data-draw-number]': this.enterTickets };
  }

  override async loadExtras() {
    const logos = `${MobileConfig.cms.baseUrl}/content/dam/portal/images/teglund-club/glf`;
    // The attributes are spread first, so `logo` and `details` win over attributes of the same
    // names. Nothing is caught here: a failed read rejects `loadExtras`.
    const draws = (await getGLFDraws()).map((draw) => ({
      ...draw.attributes,
      logo: webAddress(draw.getDynDataProperty('image'), logos),
      details: webAddress(draw.getDynDataProperty('externalLink')),
    }));
    return { aboveDoors: this.compileTemplate(OpenDrawsTmpl, { draws }) };
  }

  private enterTickets({ currentTarget }: DomEvent) {
    const { drawNumber } = currentTarget.dataset;
    // Tickets already waiting for this drawing lead to its basket; with none, the barcode popup
    // opens and is told the drawing's number.
    if (waitingTickets(drawNumber).length) this.redirect(basketRoute(drawNumber));
    else MessageBus.publish(MessageBus.EVENTS.OPEN_GLF_BARCODE_POPUP, { drawNumber });
  }
}
