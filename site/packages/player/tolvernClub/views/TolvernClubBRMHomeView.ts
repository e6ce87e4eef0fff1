/*
 * Gives the shared promotion home what is Brassmoor's own: its settings, doors, a line above them
 * and the scan button. Loading the extras also finds out whether a draw is open, which the scan
 * button relies on later.
 */
import { MessageBus } from 'site/core/utils/messages/MessageBus';
import { services } from 'site/externalServices/qz/utils/ExternalServiceManagerFactory';
import { texts } from 'site/nls/i18n';
import { promotions } from '../config';
import { waitingTickets } from '../models/Basket';
import { openDrawsQuery } from '../utils/openDraws';
import { basketRoute } from '../utils/routes';
import { PromotionHomeView } from './PromotionHomeView';
import { ticketDoors } from './ticketDoors';

/** Brassmoor: one ticket at a time, into the first drawing that is open. */
export class TolvernClubBRMHomeView extends PromotionHomeView {
  /**
   * Unset until the read in loadExtras succeeds. If that fails, `extras` is missing too, and
   * PromotionHomeView passes no `canScan` to the template.
   */
  declare private isOpen: boolean;

  override get viewName() {
    return 'tolvernClub-brassmoor-home';
  }

  override get promotion() {
    return promotions().BRM;
  }

  override doors() {
    return ticketDoors('brm');
  }

  override async loadExtras() {
    this.isOpen = !(await services.getAllSecondChanceDraws(openDrawsQuery.BRM)).isEmpty();
    return { aboveDoors: `<p class="club-line"><b>${texts.tolvernClubSection.calculator.entryValue}.</b></p>` };
  }

  override scanTicket() {
    // Waiting tickets come first, so the player gets back to them even when no draw is open.
    if (waitingTickets().length) this.redirect(basketRoute());
    else if (this.isOpen) MessageBus.publish(MessageBus.EVENTS.OPEN_BRM_BARCODE_POPUP);
    else this.showAlert(texts.tolvernClubSection.noDrawsOpen, texts.attention);
  }
}
