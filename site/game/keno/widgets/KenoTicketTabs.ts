import { SECOND } from 'site/config/durations';
import { $, type DomEvent, type Elements, type Fields } from 'site/core/framework';
import { inDollars, stripDecimalsIfZeros } from 'site/core/utils/common/money';
import { failureText } from 'site/core/utils/messages/MessageNotifier';
import { Session } from 'site/core/utils/session/Session';
import { type Tab, TabWidget } from 'site/core/utils/tabs/TabWidget';
import { offerRetry, readInto } from 'site/core/views/readInto';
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
const PAUSE = 10 * SECOND;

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
  /** The tab that was opened last, and the latest answer that it waits for. */
  declare private opened: { kind: Kind; content: Elements } | undefined;
  declare private reading: Promise<KenoTickets> | undefined;
  declare private nextLook: ReturnType<typeof setTimeout> | undefined;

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
    };
  }

  /** For whoever is signed in by now. */
  openAgain() {
    this.$('[role=tab].is-active').trigger('click');
  }

  /**
   * The open tab follows when another draw is awaited. What it shows stays until then, or until a later try, and so do
   * its place and open cards. Only draws that may be over by now give way to a failure that lasts, as that of a session
   * that has run out: the sign-in is for the next tap to ask for.
   */
  async readAgain(pause = PAUSE) {
    if (!this.opened) return;
    const { kind, content } = this.opened;
    const reading = this.read(kind);
    try {
      const found = await reading;
      if (reading !== this.reading) return;
      if (found.isCut && found.tickets.length < this.tickets.length) throw new Error('Not all tickets were read');
      this.show(kind, content, found);
    } catch (error) {
      if (reading !== this.reading) return;
      const needsSignIn = Session.needsSignIn();
      if (!needsSignIn) this.nextLook = setTimeout(() => this.readAgain(2 * pause), pause);
      if (kind.name === 'previous' || (!needsSignIn && pause === PAUSE)) return;
      offerRetry(content, needsSignIn ? texts.sessionTimeout : failureText(error), () => this.open(kind, content));
    }
  }

  reBuy({ currentTarget }: DomEvent) {
    rebuy(this.tickets[Number(cardOf(currentTarget).attr('data-ticket-id'))]!);
  }

  toggleWinningDetails({ currentTarget }: DomEvent) {
    turn(cardOf(currentTarget));
  }

  override remove() {
    this.clear();
    return super.remove();
  }

  private async open(kind: Kind, content: Elements) {
    this.clear();
    this.opened = { kind, content };
    await readInto(
      content,
      () => this.read(kind),
      (found) => this.show(kind, content, found),
    );
  }

  private read(kind: Kind) {
    clearTimeout(this.nextLook);
    this.reading = kind.read(this.options.draws());
    return this.reading;
  }

  private show(kind: Kind, content: Elements, { tickets, isCut }: KenoTickets) {
    const place = this.carousel?.slides.selectedScrollSnap() ?? 0;
    const inSight = this.tickets[place];
    const focused = content.find(':focus').attr('data-qz-selector');
    const turned = this.tickets.filter((_, index) =>
      this.cardAt(index).is(':has(.keno-ticket__winnings:not([hidden]))'),
    );
    const indexOf = (ticket: KenoTicket | undefined) => tickets.findIndex((each) => ticket && isSame(each, ticket));
    this.carousel?.destroy();
    this.carousel = undefined;
    this.tickets = tickets;
    const cards = tickets.map((ticket, index) => {
      const won = ticket.prize && inDollars(ticket.prize.amount);
      const prizePool = getTicketPrizePool(ticket, this.options.odds);
      return KenoTicketTmpl({
        texts,
        kind: kind.name,
        ticket,
        index,
        prizePool,
        won,
        shortWon: won && stripDecimalsIfZeros(won),
      });
    });
    content.html(KenoTicketsTmpl({ texts, cards, isCut, empty: kind.empty }));
    for (const ticket of turned) turn(this.cardAt(indexOf(ticket)));
    const found = indexOf(inSight);
    const next = found < 0 ? place : found;
    if (cards.length > 1 || isCut) {
      this.carousel = new Carousel(content.find('.carousel'), { dots: false, arrows: true });
      this.carousel.slides.scrollTo(next, true);
    }
    if (focused) this.cardAt(next).find(`[data-qz-selector=${focused}]`)[0]?.focus({ preventScroll: true });
    if (kind.name === 'pending' && !tickets.length) this.lookAgain(kind, content);
  }

  private lookAgain(kind: Kind, content: Elements) {
    const { reading } = this;
    this.nextLook = setTimeout(async () => {
      const late = await kind.read(this.options.draws()).catch(() => undefined);
      if (late?.tickets.length && reading === this.reading) this.show(kind, content, late);
    }, SECOND_LOOK);
  }

  private cardAt(index: number) {
    return this.$(`[data-ticket-id=${index}]`);
  }

  private clear() {
    clearTimeout(this.nextLook);
    this.carousel?.destroy();
    this.carousel = undefined;
    // Nobody waits there any more, nor is asked to sign in for it.
    this.opened?.content.empty();
    this.opened = undefined;
    this.reading = undefined;
    this.tickets = [];
  }
}

const isSame = (one: KenoTicket, other: KenoTicket) =>
  one.drawId === other.drawId && one.numbers.join() === other.numbers.join();

const cardOf = (control: HTMLElement) => $(control).closest('[data-ticket-id]');

/** Between the numbers and the winnings. */
function turn(card: Elements) {
  for (const side of card.find('[data-side]').get()) side.hidden = !side.hidden;
}
