/*
 * Gathers scanned codes in a basket and hands them in together for one draw. Each visit reads
 * games and draws, picks the draw, builds the basket from the waiting tickets and draws the page;
 * only then is the route's code added. Adding, removing and submitting all work on that same
 * basket, and the page is drawn again from it. While `draw` is undefined, scanning and submitting
 * only tell the player that no draw is open.
 */
import type { DomEvent, EventCallback, Fields } from 'site/core/framework';
import { ErrorForPlayer } from 'site/core/utils/messages/ErrorForPlayer';
import { MessageBus } from 'site/core/utils/messages/MessageBus';
import { signInLacks } from 'site/core/utils/session/askBack';
import { BaseView } from 'site/core/views/BaseView';
import { pageVisit } from 'site/core/views/pageVisit';
import type { Id } from 'site/externalServices/qz/models/Id';
import type { SecondChanceDraw } from 'site/externalServices/qz/models/SecondChanceModels';
import { services } from 'site/externalServices/qz/utils/ExternalServiceManagerFactory';
import { texts } from 'site/nls/i18n';
import { type Group, promotions } from '../config';
import { Basket, waitingTickets } from '../models/Basket';
import { ruleOf } from '../models/basketRules';
import SubmissionConfirmationTmpl from '../templates/SubmissionConfirmationTmpl.html';
import { openDrawsQuery } from '../utils/openDraws';
import { basketRoute, clubRoute } from '../utils/routes';
import { submitEntries } from '../utils/submitEntries';
import { paintTicket, promoDataOf } from '../utils/ticketLook';
import { SubmissionResultPopupView } from './SubmissionResultPopupView';
import './club.css';

const { EVENTS } = MessageBus;

/** Where scanned tickets gather until the player hands them in as one entry. */
export class SubmissionConfirmationView extends BaseView {
  declare private group: Group;
  /** The route's: Brassmoor has none. */
  declare private drawNumber: string | undefined;
  declare private draw: SecondChanceDraw | undefined;
  declare private basket: Basket;

  override get viewName() {
    return 'tolvernClub-confirmation';
  }

  override get failureUrl() {
    return this.promotion.home;
  }

  override events(): Record<string, EventCallback> {
    return {
      'click [data-index]': this.removeEntry,
      'click #addTicket': this.scanTicket,
      'click #submitEntries': this.onSubmitClick,
    };
  }

  override async handlePageChange(group: Group, drawNumber: string, code?: string) {
    this.group = group;
    // An empty part of the route becomes undefined, the value that stands for no draw number in
    // the basket and its route.
    this.drawNumber = drawNumber || undefined;
    // The code leaves the route at once, or the way back would bring the ticket again.
    if (code) pageVisit.keepAt(basketRoute(this.drawNumber));
    const { games, draws } = await readGamesAndDraws(group);
    // GLF needs the very draw that the route names and fails without it. BRM takes the first of
    // those read, and with none the page still opens and the player is told afterwards.
    const draw = group === 'GLF' ? draws.getDrawByNumber(drawNumber) : draws.first();
    if (group === 'GLF' && !draw) throw new ErrorForPlayer(texts.TolvernClub.SubmissionOutcome.SC_DRAW_NOT_OPEN);
    this.draw = draw?.attributes as SecondChanceDraw | undefined;
    this.basket = new Basket(waitingTickets(this.drawNumber), ruleOf(group, this.draw));
    await this.changePage();
    if (!this.draw) return this.tellNoDraw();
    if (!code) return;
    // Caught here so that a refused code is told on the page already drawn and doesn't make the
    // whole page change fail.
    try {
      this.basket.addEntry(code, games);
      this.render();
    } catch (error) {
      this.showFailure(error);
    }
  }

  override render() {
    const { basket, promotion } = this;
    const isSingle = this.group === 'BRM';
    const tickets = basket.tickets.map((ticket) => ({
      ...ticket,
      gameName: !isSingle && ticket.game?.gameName,
      promoData: isSingle ? promoDataOf(ticket.game) : {},
    }));
    this.renderPanels({ backUrl: promotion.home, preBackCallback: () => basket.resetEntries() });
    this.renderTemplate(SubmissionConfirmationTmpl, { promotion, basket, tickets, isSingle, draw: this.draw });
    // Has to follow the template, since paintTicket works on the finished elements and reads their
    // `data-color`.
    this.el.querySelectorAll<HTMLElement>('[data-color]').forEach(paintTicket);
    return this;
  }

  private get promotion() {
    return promotions()[this.group];
  }

  private removeEntry({ currentTarget }: DomEvent) {
    // The attribute holds text, so "2" becomes the number 2 before it serves as an index.
    this.basket.removeEntry(Number(currentTarget.dataset.index));
    this.render();
  }

  private scanTicket() {
    // The event's name is put together from the group: GLF gives OPEN_GLF_BARCODE_POPUP.
    if (!this.draw) this.tellNoDraw();
    else MessageBus.publish(EVENTS[`OPEN_${this.group}_BARCODE_POPUP`], { drawNumber: this.drawNumber });
  }

  private onSubmitClick() {
    const { draw } = this;
    if (draw) void this.carryOut(() => this.submit(draw.drawNumber));
    else this.tellNoDraw();
  }

  /** The player hears the outcome wherever they are by then. */
  private async submit(drawId: Id) {
    // Read before the wait: a page change during it could set these fields anew, and the outcome
    // would then speak of another promotion.
    const { basket, group, promotion, drawNumber } = this;
    // Made before the request and asked only after a refusal; if it then says yes, no result popup
    // follows.
    const lacksSignIn = signInLacks();
    const refusal = await submitEntries(basket, group, drawId);
    if (refusal && lacksSignIn()) return;
    if (this.isOnPage()) {
      // Drawn again so that the tickets on the page match what the basket holds after the attempt;
      // only success leads on to the promotion's home.
      this.render();
      if (!refusal) this.redirect(promotion.home);
    }
    // Success is an undefined refusal, so these two ways go to the popup only then; otherwise the
    // refusal's own fields take their place.
    const ways = { entriesRoute: clubRoute(group.toLowerCase(), 'my-entries'), moreRoute: basketRoute(drawNumber) };
    const data: Fields = { logoUrl: promotion.logo, ...(refusal ?? ways) };
    MessageBus.publish(EVENTS.OPEN_POPUP, { popupClass: SubmissionResultPopupView, data, forceClose: false });
  }

  private tellNoDraw() {
    this.showAlert(texts.tolvernClubSection.noDrawsOpen, texts.attention);
  }
}

/** Brassmoor takes the games of every group. */
async function readGamesAndDraws(group: Group) {
  if (group === 'BRM') {
    const query = { 'group-name': 'ALL', 'sort-columns': 'gameName', 'sort-orders': 'asc' };
    return services.getAllSecondChanceGamesAndDraws({ query }, openDrawsQuery.BRM);
  }
  // Whatever goes wrong here, the player gets the one text about the games; for BRM the error
  // reaches the caller as it is.
  return services.getAllSecondChanceGamesAndDraws(openDrawsQuery.GLF, openDrawsQuery.GLF).catch(() => {
    throw new ErrorForPlayer(texts.tolvernClubSection.gamesFetchFailAlt);
  });
}
