/*
 * Loads the player's tickets and lists them by draw day in two tabs, with a filter bar above the
 * list. A page change fetches the tickets before the tabs are drawn. Each tab then builds its own
 * bar and list, and leaves in `showList` a closure that draws this list with the filter last
 * chosen. When a draw closes, the tickets are fetched again and that closure is called, so the
 * open tab and its filter stay as they are. The markup drawn last is kept in `list`, to leave an
 * unchanged list alone.
 */
import type { Elements, EventCallback } from 'site/core/framework';
import { timeToNow } from 'site/core/utils/common/dates';
import { MessageBus } from 'site/core/utils/messages/MessageBus';
import { pageVisit } from 'site/core/views/pageVisit';
import { TabsView } from 'site/core/views/TabsView';
import { startCountdowns } from 'site/core/widgets/countdowns';
import type { PlayerTicketModel } from 'site/externalServices/qz/models/PlayerTicketModel';
import { texts } from 'site/nls/i18n';
import { MyTicketsFilterWidget, NO_FILTER, type TicketFilter } from '../filters/MyTicketsFilterWidget';
import MyTicketsListTmpl from '../templates/MyTicketsListTmpl.html';
import MyTicketsTmpl from '../templates/MyTicketsTmpl.html';
import { getParsedUpcomingAndPastWagers } from '../utils/days';
import { ScanStoreNotifyManager, type TicketInDraw } from '../utils/ScanStoreNotifyManager';
import { addressOf, amountOf, faceOf, optionsOf, priceOf, recordOf } from '../utils/ticketFace';
import { openScanPopup } from './ScanTicketPopupView';
import './myTickets.css';

const UPCOMING = '0';
const PAST = '1';

/** The player's tickets by the days of their draws, those to come and those that have been. */
export class MyTicketsView extends TabsView {
  declare private tickets: PlayerTicketModel[];
  declare private filterBar: MyTicketsFilterWidget | undefined;
  declare private showList: (() => void) | undefined;
  declare private list: string;

  override get viewName() {
    return 'myAccount';
  }

  override events(): Record<string, EventCallback> {
    return {
      'click [data-qz-selector=scanTicket]': openScanPopup,
      'click [data-qz-selector=tryAgain]': () => this.redirect(`#myTickets/tab/${this.activeTab?.id ?? UPCOMING}`),
    };
  }

  override screenTabs() {
    return [
      { id: UPCOMING, name: texts.upcomingDraws },
      { id: PAST, name: texts.pastDraws },
    ];
  }

  /**
   * Without a tab in the address, '0' opens the draws to come. Tickets have to be there before
   * `renderTabs`, because filling a tab filters them at once.
   */
  override async handlePageChange(tab = UPCOMING) {
    await super.handlePageChange(tab);
    try {
      this.tickets = await this.whileShown(ScanStoreNotifyManager.getTickets());
      this.renderTabs();
    } catch (error) {
      this.renderTemplate(MyTicketsTmpl, { hasFailed: true });
      this.showFailure(error);
    }
  }

  override messageBusEventHandlers() {
    return { [MessageBus.EVENTS.DRAW_HAS_CLOSED]: this.readAgain };
  }

  /** Into the open tab, as it is filtered. Without an answer, the tickets that are there move on. */
  private async readAgain() {
    // The catch belongs to the request alone: a failed one yields the tickets already held, which
    // are then sorted into days anew.
    this.tickets = await this.whileShown(ScanStoreNotifyManager.getTickets().catch(() => this.tickets));
    this.showList?.();
  }

  override render() {
    // The old closure points at elements of the earlier rendering. Until a tab is filled again, a
    // closed draw just replaces the tickets and draws nothing.
    delete this.showList;
    return this.renderPanels({ showNav: true }).renderTemplate(MyTicketsTmpl);
  }

  /** Each tab begins without a filter. The address names the tab, so that the browser's Back finds it again. */
  override renderItems(content: Elements) {
    const address = this.activeTab?.id === PAST ? `#myTickets/tab/${PAST}` : '#myTickets';
    // While the view is still opening, the address stays as it came; it is set from here for later
    // changes of tab.
    if (!this.isOpening) pageVisit.keepAt(address);
    const [bar, list] = content.addClass('stack').html('<div></div><div class="stack"></div>').children().get();
    const onFilterItems = (filter: TicketFilter) => {
      // Keeps the filter together with the place, so that `readAgain` can repeat the drawing
      // without knowing either.
      this.showList = () => this.renderList(content.find(list!), filter);
      this.showList();
    };
    // Every filling of a tab makes a new bar, so the one before has to go first.
    this.filterBar?.remove();
    this.filterBar = this.addPart(new MyTicketsFilterWidget({ el: bar, onFilterItems })).render();
    onFilterItems(NO_FILTER);
  }

  /** What hasn't changed stays, and with it the finger on it; the focus stays on its ticket. */
  private renderList(place: Elements, { game, type }: TicketFilter) {
    // 'all' in the filter matches every ticket, because it stands in both arrays. With game 'all'
    // and a certain type, only the type decides.
    const kept = this.tickets.filter(
      (ticket) =>
        ['all', ticket.get('gameClassName')].includes(game) && ['all', ticket.get('ticketType')].includes(type),
    );
    const { upcomingWagers, pastWagers } = getParsedUpcomingAndPastWagers(kept);
    const [days, none] =
      this.activeTab?.id === PAST ? [pastWagers, texts.noPastDraws] : [upcomingWagers, texts.noUpcomingDraw];
    const list = this.compileTemplate(MyTicketsListTmpl, { days, none, describe });
    // The place must be checked too: a newly opened tab is empty even when its markup equals what
    // the other tab showed last, and would otherwise stay blank.
    if (list === this.list && !place.is(':empty')) return;
    this.list = list;
    // Has to be read before the markup is replaced, since the focused link disappears with it. The
    // new link is found by the same address.
    const focused = place.find(':focus').attr('href');
    place.html(list);
    place.find(`[href="${focused}"]`)[0]?.focus({ preventScroll: true });
    startCountdowns(place);
  }
}

function describe(item: TicketInDraw) {
  // Turns a ticket in a draw into the plain values that the list template shows. The draw's name
  // picks the icon in lower case, so 'Evening' gets the moon; a draw with no name or another one
  // has no `kind`. A wager without boards counts 0 plays.
  const { ticket, game } = item;
  const draw = recordOf(item.draw);
  const { boards } = ticket.get('wager');
  const kinds: Record<string, { icon: string; text: string }> = {
    morning: { icon: 'sun', text: texts.drawTypeMorning },
    midday: { icon: 'sun', text: texts.drawTypeMidday },
    evening: { icon: 'moon', text: texts.drawTypeEvening },
    night: { icon: 'moon', text: texts.nightDraw },
  };
  return {
    game,
    face: faceOf(item),
    address: addressOf(item),
    drawTime: draw.drawTime,
    ago: timeToNow(draw.drawTime),
    kind: kinds[draw.name?.toLowerCase() ?? ''],
    options: optionsOf(item),
    plays: boards?.length ?? 0,
    price: priceOf(ticket),
    winningPlays: ticket.getWinningPlays(draw),
    prize: amountOf(ticket.getPrize(draw)),
  };
}
