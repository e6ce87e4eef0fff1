/*
 * Reads a player's lottery transactions and answers questions about the ticket that each may carry
 * as XML. The ticket getters all go through getComments(), directly or by way of boards and
 * textOf(), so a body is parsed at the first question and again after it changes. The getters that
 * return a list go through the boards in document order, so the same index means the same board in
 * each of them. The keno classes work on the same parsed ticket, but tidy the numbers, split the
 * stake and load from another host.
 */
import { MobileConfig } from 'site/config/MobileConfig';
import { BaseCollection } from 'site/core/models/BaseCollection';
import { BaseModel } from 'site/core/models/BaseModel';
import { boardsOf, parseTicketBody, textOf } from 'site/externalServices/qz/utils/ticketBody';

/** Something that happened to a player's ticket; amounts are in cents. */
export interface LotteryTransaction {
  id: string | number;
  /** The game, by its product number. */
  product: string | number;
  lotteryTransactionType: 'WAGER' | 'VALIDATION' | 'CANCELLATION' | 'CLAIM';
  /** The stake of a wager, the prize of a validation. */
  transactionAmount: number;
  transactionPointAmount?: number;
  transactionDate: number;
  transactionTimeUTC: number;
  transactionTimeLocal: number;
  startDrawNumber?: number;
  endDrawNumber?: number;
  globalTransId: string;
  subscriptionId?: string | number;
  uuid?: string;
  /** The type in the platform's own words. */
  parsedType?: string;
  systemBetTypeId?: string | number;
  /** The ticket as XML, where it was asked for. */
  body?: string;
}

export interface TransactionsReply {
  transactions?: (LotteryTransaction | null)[];
  nextPageUrl?: string;
}

const attributeOf = (element: Element | undefined, name: string) => element?.getAttribute(name) ?? '';
/** The mark says either how many numbers were picked, or only whether they were. */
const countOf = (mark: string) => Math.max(0, Number(mark) || 0);

/** A transaction with what its ticket says. */
export class PlayerWagerModel extends BaseModel<LotteryTransaction> {
  /**
   * The parsed ticket together with the body it came from, so that a changed body can be told from
   * the one already parsed.
   */
  private ticket?: { body: string | undefined; document: Document };

  override url() {
    return `${MobileConfig.drawGamesServiceHost}/players/self/transactions/lottery/${encodeURIComponent(this.id ?? '')}`;
  }

  getComments(): Document {
    const body = this.get('body');
    // A missing body is remembered too: the stored undefined equals the next one, so it isn't
    // parsed again. Callers share the resulting document, and a change to it would show in the
    // later getters.
    if (!this.ticket || this.ticket.body !== body) this.ticket = { body, document: parseTicketBody(body) };
    return this.ticket.document;
  }

  getBoards(): string[] {
    return this.boards.map((board) => board.textContent ?? '');
  }

  /**
   * Asks whether the first board bears a mark at all: "false" counts here, unlike in
   * getQPValues(). Without boards the answer is false.
   */
  isQP() {
    return attributeOf(this.boards[0], 'qp') !== '';
  }

  /** For each board: whether its numbers were quick-picked. */
  getQPValues(): boolean[] {
    return this.boards.map((board) => attributeOf(board, 'qp') === 'true');
  }

  /** For each board: how many main numbers were quick-picked. */
  getPrimaryQPValues(): number[] {
    // A mark of "5" gives 5; "true", a negative number or no mark gives 0.
    return this.boards.map((board) => countOf(attributeOf(board, 'qp')));
  }

  getPowerQPValues(): number[] {
    return this.boards.map((board) => countOf(attributeOf(board, 'pwrqp')));
  }

  getAddOnValues(): boolean | undefined {
    // The last detail decides when there are several. Without one the answer is undefined, which
    // differs from false, the answer for a detail that isn't marked "true".
    const details = [...this.getComments().getElementsByTagName('wager-detail')].at(-1);
    return details && attributeOf(details, 'addon') === 'true';
  }

  getAddOnAmount(): string | undefined {
    return this.textOf('amount-won') || undefined;
  }

  getDrawStartDate() {
    // The first ten characters, so "2024-03-05T10:00" becomes "2024-03-05".
    return this.textOf('start-draw-date').slice(0, 10);
  }

  getDrawEndDate() {
    return this.textOf('end-draw-date').slice(0, 10);
  }

  getMultipiler(): string {
    return this.textOf('multiplier');
  }

  getBetType() {
    return attributeOf(this.boards[0], 'type');
  }

  getNumberOfDraws() {
    return this.textOf('number-of-draws');
  }

  protected textOf(element: string) {
    return textOf(this.getComments(), element);
  }

  protected get boards() {
    return boardsOf(this.getComments());
  }
}

export class PlayerWagersCollection extends BaseCollection<PlayerWagerModel> {
  override get model() {
    return PlayerWagerModel;
  }

  override url() {
    return `${MobileConfig.drawGamesServiceHost}/players/self/transactions/lottery`;
  }

  override parse({ transactions = [] }: TransactionsReply) {
    // The list may hold nulls, and no model can be made of those. A missing list counts as empty.
    return transactions.filter((transaction) => transaction !== null);
  }
}

/** A keno ticket. */
export class KenoDrawTicketModel extends PlayerWagerModel {
  /** The numbers of each board, without leading zeros. */
  override getBoards(): string[] {
    return super.getBoards().map((numbers) => toNumbers(numbers).join(' '));
  }

  getPrimarySelections(): string[] {
    // Takes the parent's raw text of the first board: "05 12" becomes ["5", "12"], and no board
    // gives an empty list.
    return toNumbers(super.getBoards()[0] ?? '').map(String);
  }

  hasMultiplier() {
    return this.getMultipiler() === '1';
  }

  getMultiplier() {
    return this.hasMultiplier() ? 'Yes' : 'No';
  }

  getQuickPick() {
    return attributeOf(this.boards[0], 'qp');
  }

  isQuickPick() {
    return this.getQuickPick() === 'true';
  }

  getStake() {
    // The amount covers all draws: 1000 cents over 5 draws make 200 a draw. A count that is
    // unreadable or zero is taken as 1, which avoids a division by zero.
    return this.get('transactionAmount') / (Number.parseInt(this.getNumberOfDraws(), 10) || 1);
  }

  getAmountPerDraw() {
    // The multiplier doubles the price, so a stake of 200 cents with it is 100 without.
    return this.getStake() / (this.hasMultiplier() ? 2 : 1);
  }

  getExtId() {
    return this.textOf('external-id');
  }
}

export class KenoDrawTicketCollection extends PlayerWagersCollection {
  override get model() {
    return KenoDrawTicketModel;
  }

  override url() {
    return `${MobileConfig.playersServiceHost}/players/self/transactions/lottery`;
  }
}

/**
 * Splitting at single spaces leaves empty pieces where spaces repeat; they parse to NaN and are
 * dropped with any other text that doesn't start with a number.
 */
const toNumbers = (text: string) =>
  text
    .split(' ')
    .map((number) => Number.parseInt(number, 10))
    .filter((number) => !Number.isNaN(number));
