import { MessageBus } from 'site/core/utils/messages/MessageBus';
import { texts } from 'site/nls/i18n';
import { clubRoute } from '../utils/routes';
import { A3HomeView } from './A3HomeView';
import type { Door } from './PromotionHomeView';

/** One document serves every special promotion; the route's id goes with the player to each page. */
export class TolvernClubA3SpecialPromotionHomeView extends A3HomeView {
  override get viewName() {
    return 'tolvernClub-a3specialPromotion-home';
  }

  /** Whoever has come this far sees the picture, also of a promotion that is over. */
  protected override get bannerRecord() {
    return this.content?.record;
  }

  override doors(): Door[] {
    const words = texts.tolvernClubSection;
    const page = (name: string) => clubRoute('a3specialPromotion', name, this.promoID ?? '');
    return [
      [texts.myEntries, 'receipt', page('myEntriesIFrame'), 'my entries'],
      [texts.myTickets, 'ticket', page('myTicketsIFrame'), 'my tickets'],
      [words.resultsAndWinnersNqK, 'trophy', page('winners'), 'results & winners'],
      [words.glfPromotionDetailBtnLabel, 'star', page('drawingAndPrizes'), 'drawings & prizes'],
    ];
  }

  override scanTicket() {
    MessageBus.publish(MessageBus.EVENTS.OPEN_A3_SPECIAL_PROMO_BARCODE_POPUP, { promotion: this.promoID });
  }
}
