/*
 * Shows one ticket in one of its draws, with tabs for the numbers, the details and, for some lost
 * tickets, the second chance. handlePageChange loads the ticket and fixes its face before the tabs
 * are built, and the rendering methods and handlers work from those two fields. The buttons lead
 * to buying again, deleting, managing a subscription or entering the second chance. Most of these
 * run inside carryOut, and deleting can turn into an entry through the popup.
 */
import { MobileConfig } from 'site/config/MobileConfig';
import type { Elements, EventCallback } from 'site/core/framework';
import { formatDate } from 'site/core/utils/common/dates';
import { getGamePageUrl } from 'site/core/utils/common/gamePages';
import { currencyCentsToDollarsFormatted } from 'site/core/utils/common/money';
import { NavigationUtils } from 'site/core/utils/common/NavigationUtils';
import { NavigationManager } from 'site/core/utils/managers/NavigationManager';
import { MessageBus } from 'site/core/utils/messages/MessageBus';
import { failureText } from 'site/core/utils/messages/MessageNotifier';
import { TabsView } from 'site/core/views/TabsView';
import { startCountdowns } from 'site/core/widgets/countdowns';
import { services } from 'site/externalServices/qz/utils/ExternalServiceManagerFactory';
import { drawnRunsMarkup } from 'site/game/common/utils/draws/drawnNumbers';
import { texts } from 'site/nls/i18n';
import DrawDetailsTmpl from '../templates/DrawDetailsTmpl.html';
import SecondChanceTabTmpl from '../templates/SecondChanceTabTmpl.html';
import TicketNumbersTmpl from '../templates/TicketNumbersTmpl.html';
import { addToCart, copySubscription, reBuyNow, showPlayslip } from '../utils/buyAgain';
import { playForSecondChance } from '../utils/playForSecondChance';
import { ScanStoreNotifyManager, type TicketInDraw } from '../utils/ScanStoreNotifyManager';
import { offerSharing } from '../utils/sharing';
import {
  amountOf,
  boardsOf,
  type Face,
  faceOf,
  factsOf,
  multipliersOf,
  optionsOf,
  priceOf,
  recordOf,
} from '../utils/ticketFace';
import { SecondChancePopupView } from './SecondChancePopupView';
import './myTickets.css';

/** A ticket in one of its draws. Whether that is to come, won or lost is the ticket's to say, not the route's. */
export class DrawDetailsView extends TabsView {
  /**
   * Filled by handlePageChange, like face, and undefined until then. "declare" gives the compiler
   * the type without creating a field.
   */
  declare private item: TicketInDraw;
  declare private face: Face;

  override get viewName() {
    return 'my-ticket-details';
  }

  override events(): Record<string, EventCallback> {
    // addToCart resolves to a route, which leadTo receives as a promise. showPlayslip returns
    // nothing to wait for and so runs without carryOut.
    return {
      'click [data-qz-selector=deleteBtn]': this.askToDelete,
      'click [data-qz-selector=addToCart]': () => this.carryOut(() => this.leadTo(addToCart(this.item))),
      'click [data-qz-selector=reBuyNow]': () => this.carryOut(() => reBuyNow(this.item)),
      'click [data-qz-selector=showPlayslip]': () => showPlayslip(this.item),
      'click [data-qz-selector=copySubscriptionBtn]': () => this.carryOut(() => copySubscription(this.item)),
      'click [data-qz-selector=manageSubscriptionBtn]': this.manageSubscription,
      'click [data-qz-selector=playForSecondChance]': this.enterSecondChance,
    };
  }

  override screenTabs() {
    // Depends on face, so the tabs can't be worked out before the ticket is loaded.
    const offersEntry = this.face === 'lost' && this.item.ticket.isSecondChanceAvailable();
    return [
      { id: 'numbers', name: texts.myNumbers },
      { id: 'details', name: texts.ticketDetails },
      ...(offersEntry ? [{ id: 'secondChance', name: texts.secondChance }] : []),
    ];
  }

  /**
   * The route names the draw first and the wager second, as addressOf writes them; getTicketInDraw
   * takes them the other way round.
   */
  override async handlePageChange(drawId = '', wagerId = '') {
    this.item = await ScanStoreNotifyManager.getTicketInDraw(wagerId, Number(drawId));
    // Worked out once for each page change. A draw that takes place while the page is open doesn't
    // alter the face.
    this.face = faceOf(this.item);
    // Must follow the two assignments, as the tabs and the markup read them. The countdowns come
    // after it because they are looked for in the view's element.
    await super.handlePageChange('numbers');
    startCountdowns(this.$el);
    await offerSharing(this, this.item, this.face);
  }

  /** A ticket that can't be read leads back to the others. */
  override showFailure(error: unknown, redirectUrl?: string) {
    // Changes the target just when the caller asked for a redirect; without one the empty value is
    // passed on as it is.
    super.showFailure(error, redirectUrl && '#myTickets');
  }

  override render() {
    const { face, item } = this;
    const { ticket, draw, game } = item;
    // A pending ticket counts as past here, so its title and back link belong to the past draws.
    const isUpcoming = face === 'upcoming';
    this.renderPanels({
      title: isUpcoming ? texts.upcomingDraws : texts.pastDraws,
      backUrl: isUpcoming ? '#myTickets' : '#myTickets/tab/1',
      hideShoppingCartButton: true,
      hideUserbar: true,
    });
    this.renderTemplate(DrawDetailsTmpl, {
      face,
      game,
      gameAddress: game.isKeno ? '#game/keno/home' : getGamePageUrl(game.classname),
      drawTime: draw.get('drawTime'),
      drawDay: formatDate(draw.get('drawTime'), 'ddd DD'),
      jackpot: jackpotOf(item),
      isSubscription: ticket.isSubscription(),
    });
    return this.renderTabs();
  }

  override renderItems(content: Elements) {
    const { face, item } = this;
    const { ticket, draw } = item;
    const { correlationId } = ticket.get('wager');
    const place = `${ticket.getDrawNumber(draw.get('id'))} ${texts.outOf} ${ticket.getDrawCount()}`;
    const tab = this.activeTab?.id;
    // Set on every call, in both directions, so that the buttons come back when the player leaves
    // the second chance tab.
    this.$('[data-qz-selector=buyAgain]').prop('hidden', tab === 'secondChance');
    if (tab === 'secondChance') return content.html(this.compileTemplate(SecondChanceTabTmpl));
    if (tab === 'details') {
      // Leaving this undefined lets factsOf fall back to its default, the number of draws. An
      // upcoming ticket shows its place instead, such as the second of five.
      const draws = face === 'upcoming' ? { label: texts.draw, value: place } : undefined;
      return content.addClass('card card__body').html(factsOf(ticket, correlationId, draws));
    }
    // While the ticket is pending no winning numbers are shown, and boardsOf gets no draw, so
    // nothing is marked as a hit.
    const isDrawn = face === 'won' || face === 'lost';
    const markup = this.compileTemplate(TicketNumbersTmpl, {
      face,
      place,
      ticket,
      drawDay: formatDate(draw.get('drawTime'), 'ddd, DD MMM'),
      winningNumbers: isDrawn && drawnRunsMarkup(draw),
      boards: boardsOf(ticket, isDrawn ? draw : undefined),
      options: optionsOf(item),
      multipliers: multipliersOf(ticket),
      price: priceOf(ticket),
      prize: amountOf(ticket.getPrize(recordOf(draw))),
    });
    return content.addClass('stack').html(markup);
  }

  private async askToDelete() {
    // A decided ticket that can still enter the second chance gets a popup with both choices in
    // place of the plain confirmation. Choosing deletion there removes the ticket without asking
    // again.
    if (['won', 'lost'].includes(this.face) && this.item.ticket.isSecondChanceAvailable()) {
      return MessageBus.publish(MessageBus.EVENTS.OPEN_POPUP, {
        popupClass: SecondChancePopupView,
        createElPopupSelector: '#myTicketsSecondChancePopup',
        onEnter: () => this.enterSecondChance(),
        onDelete: () => this.onDeleteItem(),
      });
    }
    const isConfirmed = await this.askToConfirm({
      header: texts.removeWager,
      body: texts.doYouReallyWantToRemoveThisWager,
      confirmButtonLabel: texts.confirm,
      cancelButtonLabel: texts.cancel,
    });
    if (isConfirmed) await this.onDeleteItem();
  }

  /**
   * A refused removal is turned into an alert here and doesn't reject, so carryOut doesn't see it
   * as a failure. The way back to the list is handed to showSuccess, and a refusal leaves the
   * player on this page.
   */
  private onDeleteItem() {
    return this.carryOut(() =>
      services.removePlayerTicket(this.item.ticket.get('wager').id).then(
        () => {
          const leave = () => NavigationUtils.leaveFor('#myTickets');
          this.showSuccess(texts.wagerHasBeenRemoved, texts.removeWager, undefined, leave);
        },
        (error) => this.showAlert(failureText(error), texts.removeWager),
      ),
    );
  }

  private enterSecondChance() {
    return this.carryOut(async () => {
      // A refusal throws and skips the success message. A ticket that was entered before, or whose
      // mark could not be saved, still counts as a success.
      await playForSecondChance(this.item.ticket);
      this.showSuccess(texts.wagerHasBeenSubmittedForSecondChance, texts.submitForASecondChance, '#secondChance');
    });
  }

  private manageSubscription() {
    const { subscriptionId = '' } = this.item.ticket.get('wager');
    // Stored before the redirect, while the current route is still this ticket's page.
    NavigationManager.leaveBackButtonUrl(NavigationUtils.getCurrentRoute());
    this.redirect(`#player/mysubscriptions/detail/${encodeURIComponent(subscriptionId)}`);
  }
}

/** The platform gives one cent for a jackpot that it doesn't know. */
function jackpotOf({ draw }: TicketInDraw) {
  const cents = Number(draw.get('estimatedJackpot'));
  // Written as a negation so that a missing jackpot is caught too: undefined becomes NaN, for
  // which both "> 1" and "<= 1" are false. Null becomes 0 and is dropped as well, while 2 cents or
  // more goes on to be formatted.
  if (!(cents > 1)) return undefined;
  return MobileConfig.useTextForLargeEstimatedJackpots
    ? draw.getFormattedEstimatedJackpot()
    : currencyCentsToDollarsFormatted(cents, ',', 0);
}
