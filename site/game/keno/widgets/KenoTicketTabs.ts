import { SECOND } from 'site/config/durations';
import { $, type DomEvent, type Elements, type Fields } from 'site/core/framework';
import { inDollars, stripDecimalsIfZeros } from 'site/core/utils/common/money';
import { failureText } from 'site/core/utils/messages/MessageNotifier';
import { type Tab, TabWidget } from 'site/core/utils/tabs/TabWidget';
import { Carousel } from 'site/core/widgets/Carousel';
import type { CurrentDraws } from 'site/game/common/live/DrawCache';
import { texts } from 'site/nls/i18n';
import type { PayTableRow } from '../payTable';
import KenoTicketsTmpl from '../templates/KenoTicketsTmpl.html';
import KenoTicketTmpl from '../templates/KenoTicketTmpl.html';
import { type KenoTicket, KenoTicketDraw, type KenoTickets } from '../utils/KenoTicketDraw';
import { rebuy } from '../utils/rebuy';
import { getTicketPrizePool } from '../utils/ticketPrize';

/** A ticket that was just bought can take a moment to be listed. */
const SECOND_LOOK = 2 * SECOND;

export interface TicketTabsOptions {
  odds: PayTableRow[];
  /** Asked each time a tab opens. */
  draws(): CurrentDraws;
}

interface Kind {
  name: 'previous' | 'current' | 'pending';
  label: string;
  empty: { title: string; body: string };
  read(draws: CurrentDraws): Promise<KenoTickets>;
}

const kinds = (): Kind[] => [
  {
    name: 'previous',
    label: texts.keno.previousDraws,
    empty: { title: texts.noPreviousTickets, body: texts.noPreviousTicketsMsg },
    read: ({ open, previous }) => KenoTicketDraw.getPreviousTickets(previous?.id ?? open.id - 1),
  },
  {
    name: 'current',
    label: texts.currentDraw,
    empty: { title: texts.noCurrentTickets, body: texts.noCurrentTicketsMsg },
    read: ({ open }) => KenoTicketDraw.getMyTickets(open.id),
  },
  {
    name: 'pending',
    label: texts.keno.pendingDraws,
    empty: { title: texts.noPendingTickets, body: texts.noPendingTicketsMsg },
    read: ({ open }) => KenoTicketDraw.getPendingTickets(open.id + 1),
  },
];

/** The player's tickets of the draws before, of the open one and of those after it, a card for each ticket and draw. */
export class KenoTicketTabs extends TabWidget {
  declare options: TicketTabsOptions & Fields;
  /** Of the cards that are shown, in their order. */
  declare private tickets: KenoTicket[];
  declare private carousel: Carousel | undefined;
  /** Of the tab that was opened last. */
  declare private content: Elements | undefined;
  declare private secondLook: ReturnType<typeof setTimeout> | undefined;

  override get className() {
    return 'stack keno-tickets';
  }

  override get defaultTab() {
    return 1;
  }

  override tabs(): Tab[] {
    return kinds().map((kind) => ({ name: kind.label, callback: (content) => this.open(kind, content) }));
  }

  override events() {
    return {
      ...super.events(),
      'click [data-qz-selector=reBuy]': this.reBuy,
      'click [data-qz-selector=toggleWinnings]': this.toggleWinningDetails,
      'click [data-qz-selector=tryAgain]': () => this.$('[role=tab].is-active').trigger('focus').trigger('click'),
    };
  }

  /** A draw has been drawn: its cards tell their prizes with its multiplier. */
  updateMultiplierValue(drawId: number, multiplier: number) {
    this.tickets.forEach((ticket, index) => {
      if (ticket.drawId !== drawId || !(multiplier > 1)) return;
      this.$(`[data-ticket-id=${index}]`)
        .find('[data-qz-selector=prizePool], [data-qz-selector=livePrizeAmount]')
        .text(getTicketPrizePool(ticket, this.options.odds, multiplier));
    });
  }

  reBuy({ currentTarget }: DomEvent) {
    rebuy(this.tickets[Number(cardOf(currentTarget).attr('data-ticket-id'))]!);
  }

  toggleWinningDetails({ currentTarget }: DomEvent) {
    for (const side of cardOf(currentTarget).find('[data-side]').get()) side.hidden = !side.hidden;
  }

  override remove() {
    this.clear();
    return super.remove();
  }

  private async open(kind: Kind, content: Elements) {
    this.clear();
    this.content = content.html(KenoTicketsTmpl({ texts }));
    const read = () => kind.read(this.options.draws());
    try {
      const found = await read();
      this.show(kind, content, found);
      if (kind.name !== 'pending' || found.tickets.length || content !== this.content) return;
      this.secondLook = setTimeout(async () => {
        const late = await read().catch(() => found);
        if (late.tickets.length) this.show(kind, content, late);
      }, SECOND_LOOK);
    } catch (error) {
      content.html(KenoTicketsTmpl({ texts, failure: failureText(error) }));
    }
  }

  private show({ name, empty }: Kind, content: Elements, { tickets, isCut }: KenoTickets) {
    if (content !== this.content) return;
    this.tickets = tickets;
    const cards = tickets.map((ticket, index) => {
      const won = ticket.prize && inDollars(ticket.prize.amount);
      const prizePool = getTicketPrizePool(ticket, this.options.odds);
      return KenoTicketTmpl({
        texts,
        kind: name,
        ticket,
        index,
        prizePool,
        won,
        shortWon: won && stripDecimalsIfZeros(won),
      });
    });
    content.html(KenoTicketsTmpl({ texts, cards, isCut, empty }));
    if (cards.length > 1 || isCut)
      this.carousel = new Carousel(content.find('.carousel'), { dots: false, arrows: true });
  }

  private clear() {
    clearTimeout(this.secondLook);
    this.carousel?.destroy();
    this.carousel = undefined;
    this.content = undefined;
    this.tickets = [];
  }
}

const cardOf = (control: HTMLElement) => $(control).closest('[data-ticket-id]');
