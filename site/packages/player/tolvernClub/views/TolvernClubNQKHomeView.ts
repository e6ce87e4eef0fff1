/*
 * Sets up the Nettlecrest page on top of `A3HomeView`: five doors made from texts and routes, a
 * button and a banner as extras, and the popup that takes a ticket's barcode.
 */
import { MessageBus } from 'site/core/utils/messages/MessageBus';
import { texts } from 'site/nls/i18n';
import MyCardsButtonTmpl from '../templates/MyCardsButtonTmpl.html';
import { specialPromoBanner } from '../utils/banners';
import { clubRoute } from '../utils/routes';
import { A3HomeView } from './A3HomeView';
import type { Door } from './PromotionHomeView';

/** Nettlecrest: tickets bring symbols, and full cards of them bring entries and prizes. */
export class TolvernClubNQKHomeView extends A3HomeView {
  override get viewName() {
    return 'tolvernClub-nettlecrest-home';
  }

  override doors(): Door[] {
    const words = texts.tolvernClubSection;
    // The last item of a door is fixed English, while the first comes from the texts.
    return [
      [texts.myEntries, 'receipt', clubRoute('nqk', 'myEntriesIFrame'), 'my entries'],
      [texts.myTickets, 'ticket', clubRoute('nqk', 'myTicketsIFrame'), 'my tickets'],
      [texts.myPrizes, 'gift', clubRoute('nqk', 'myPrizesIFrame'), 'my prizes'],
      [words.resultsAndWinnersNqK, 'trophy', clubRoute('nqk', 'winners'), 'results & winners'],
      [words.drawingsAndPrizes, 'star', clubRoute('nqk', 'drawingAndPrizes'), 'drawings & prizes'],
    ];
  }

  override async loadExtras() {
    // The button is compiled at once, but the extras are handed over only when the banner has
    // arrived; should its promise reject, the button is lost with it.
    return { action: this.compileTemplate(MyCardsButtonTmpl), belowDoors: await specialPromoBanner() };
  }

  override scanTicket() {
    MessageBus.publish(MessageBus.EVENTS.OPEN_NQK_BARCODE_POPUP);
  }
}
