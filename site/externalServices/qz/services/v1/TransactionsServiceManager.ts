/*
 * Reads the player's wagers, winnings and account movements, and digests keno tickets for display.
 * Most methods only build a query and leave parsing to the model or collection they hand to
 * callService. The two keno methods at the end of a chain do more: one sums up the transactions of
 * a ticket from the raw reply, the other reads a range of draws and then narrows the collection.
 * Histories can keep a local copy, whose key has to name whatever changes the answer.
 */
import { MobileConfig } from 'site/config/MobileConfig';
import { BaseCollection } from 'site/core/models/BaseCollection';
import { BaseModel } from 'site/core/models/BaseModel';
import { recordWith } from 'site/core/utils/http/expectations';
import {
  KenoDrawTicketCollection,
  type LotteryTransaction,
  PlayerWagerModel,
  PlayerWagersCollection,
  type TransactionsReply,
} from 'site/externalServices/qz/models/PlayerWagerModel';
import { callService } from 'site/externalServices/qz/services/callService';
import { gameRules } from 'site/externalServices/qz/utils/gameRules';
import { historyCopy, spanQuery } from 'site/externalServices/qz/utils/histories';

const GET_WAGERS = 'ERROR.OVK.DrawGames.Wagers.getWagers';
const KENO_PRODUCT = 22;
/**
 * How far to look ahead when the game rules give no durations for keno.
 */
const MOST_KENO_DRAWS = 20;

/** A movement of the player's money; amounts are in cents. */
export interface AccountTransaction {
  id: string | number;
  transactionDate: number;
  type: string;
  originator: string;
  amount: number;
  comment?: string | null;
  product?: string | null;
  parentId?: string;
  externalId?: string;
}

/** Newest first. */
class PlayerTransactionsCollection extends BaseCollection<BaseModel<AccountTransaction>> {
  /**
   * A getter lives on the prototype, so it is already there while the parent's constructor runs; a
   * class field would be set only afterwards.
   */
  override get model() {
    return BaseModel<AccountTransaction>;
  }

  /**
   * With two parameters this is a sort function: for dates 100 and 200 it gives 200 - 100, which
   * is positive, so the later one moves to the front.
   */
  override get comparator() {
    return (a: BaseModel<AccountTransaction>, b: BaseModel<AccountTransaction>) =>
      b.get('transactionDate') - a.get('transactionDate');
  }

  override url() {
    return `${MobileConfig.playersServiceHost}/players/self/account/transactions`;
  }

  /**
   * A reply without a list makes an empty collection.
   */
  override parse(reply: { transactions?: AccountTransaction[] }) {
    return reply.transactions ?? [];
  }
}

/** One transaction, which comes as a list of one. */
class TransactionItem extends PlayerWagerModel {
  /**
   * A missing or empty list gives a model without attributes and no error.
   */
  override parse({ transactions }: TransactionsReply) {
    return transactions?.[0] ?? {};
  }
}

export interface HistoryFilters {
  product?: string | number;
  lotteryTransactionType?: string;
}

/** A keno ticket and what became of it. */
export interface KenoTicketSummary {
  drawNumbers: string[];
  /**
   * The prize is the total of the whole ticket, repeated on each row, so the rows must not be
   * added up.
   */
  ticketDetails: (LotteryTransaction & { prize: number })[];
  multiplay: string;
  noOfDraws: string;
  qp: boolean;
}

/**
 * The model keeps just the first transaction, while the body of the result still has the whole
 * list.
 */
const readTicket = (globalTransactionId: string, quiet?: boolean) =>
  callService<TransactionItem, TransactionsReply>(new TransactionItem(), 'read', GET_WAGERS, {
    url: `${MobileConfig.playersServiceHost}/players/self/transactions/lottery`,
    query: { globalTransactionId, includeBody: true },
    quiet,
  });

/** What happened to the player's tickets and money. */
export const TransactionsServiceManager = {
  /** The screen "kenopreviousdraw" shows itself that it waits, and gets only the wagers. `page` is counted from 1. */
  getPlayerWagerHistory(from: Date, to: Date, useCache = false, filters: HistoryFilters = {}, screen = '', page = 0) {
    const { product, lotteryTransactionType = '' } = filters;
    const isOfKeno = screen === 'kenopreviousdraw';
    const everything = isOfKeno ? 'WAGER' : '""';
    // A type that was asked for wins, in capitals: 'wager' becomes 'WAGER'. With a product and no
    // type, no type is sent; with neither, the value for everything is.
    const type = lotteryTransactionType.toUpperCase() || (product ? undefined : everything);
    // Page 0 spreads to nothing, so the query has no paging; page 2 adds page 2 and size 20.
    // Product, type and page are part of the copy's key, or one filter would show the stored list
    // of another.
    return callService<PlayerWagersCollection, TransactionsReply>(new PlayerWagersCollection(), 'read', GET_WAGERS, {
      query: {
        ...spanQuery(from, to),
        ...(page && { page, size: 20 }),
        productId: product || undefined,
        lotteryTransactionType: type,
      },
      ...(useCache && { localstorage: historyCopy('game-history', from, to, product ?? '', type ?? '', page) }),
      quiet: isOfKeno,
    });
  },

  getPlayerWagerHistoryItem: (id: string | number, transactionDate: number) =>
    callService<TransactionItem, TransactionsReply>(new TransactionItem(), 'read', GET_WAGERS, {
      url: `${MobileConfig.drawGamesServiceHost}/players/self/account/linked-transactions`,
      query: { id, transactionDate },
    }),

  getPlayerWinningHistory: (from: Date, to: Date) =>
    callService<PlayerWagersCollection, TransactionsReply>(new PlayerWagersCollection(), 'read', GET_WAGERS, {
      query: {
        txType: 'application/claim-summary-v3',
        ...spanQuery(from, to),
        products: 'all',
        types: 'all',
        size: 1600,
      },
    }),

  getPlayerTransactionHistory: (from: Date, to: Date, useCache = false) =>
    callService(new PlayerTransactionsCollection(), 'read', GET_WAGERS, {
      query: { ...spanQuery(from, to), products: 'all', types: 8191, size: 1000 },
      ...(useCache && { localstorage: historyCopy('account-history', from, to) }),
    }),

  getPlayerTransactionDetailsItem: (globalTransactionId: string) => readTicket(globalTransactionId),

  getPlayerWagerData: (id: string | number) =>
    callService(new PlayerWagerModel({ id }), 'read', GET_WAGERS, { expects: recordWith('id') }),

  /** Its tab shows itself that it waits. */
  async getPlayerTransactionItem(globalTransactionId: string): Promise<KenoTicketSummary> {
    // The raw body is needed here, since validations may follow the first transaction and the
    // model drops them.
    const { body } = await readTicket(globalTransactionId, true);
    // Entries can be null, and taking fields out of one below would throw.
    const transactions = (body.transactions ?? []).filter((transaction) => transaction !== null);
    // Validations of 500 and 250 give a prize of 750; a ticket without any gives 0.
    const prize = transactions
      .filter(({ lotteryTransactionType }) => lotteryTransactionType === 'VALIDATION')
      .reduce((sum, { transactionAmount }) => sum + transactionAmount, 0);
    // Number() lets a product of '22' match as well as 22. If no wager is found, the model is
    // built without attributes and the summary is read from that.
    const wager = new PlayerWagerModel(
      transactions.find(
        ({ lotteryTransactionType, product }) => lotteryTransactionType === 'WAGER' && Number(product) === KENO_PRODUCT,
      ),
    );
    // Boards come as text with spaces between the numbers: '3 17' and '42' become one list, ['3',
    // '17', '42']. The filter drops the empty pieces that double spaces or an empty board leave.
    return {
      drawNumbers: wager.getBoards().flatMap((numbers) => numbers.split(' ').filter(Boolean)),
      ticketDetails: transactions.map((transaction) => ({ ...transaction, prize })),
      multiplay: wager.getMultipiler(),
      noOfDraws: wager.getNumberOfDraws(),
      qp: wager.isQP(),
    };
  },

  getKenoWagersByDrawRange: (startDrawNumber?: number, endDrawNumber?: number, quiet?: boolean) =>
    callService<KenoDrawTicketCollection, TransactionsReply>(new KenoDrawTicketCollection(), 'read', GET_WAGERS, {
      query: {
        product: KENO_PRODUCT,
        lotteryTransactionType: 'WAGER',
        includeBody: true,
        startDrawNumber,
        endDrawNumber,
      },
      quiet,
    }),

  /** The tickets that take part in a draw. */
  async getKenoWagersByDrawId(drawId: number | string, quiet?: boolean) {
    // As text, '100' + 20 would be '10020' and not 120.
    const draw = Number(drawId);
    const { durations = [] } = gameRules.getGameConfiguration('KENO') ?? {};
    // With durations of 1, 5 and 20, draw 100 is asked for as the range 100 to 120.
    const result = await TransactionsServiceManager.getKenoWagersByDrawRange(
      draw,
      draw + (durations.length ? Math.max(...durations) : MOST_KENO_DRAWS),
      quiet,
    );
    // The range also covers tickets that start after the draw: for draw 100, one starting at 95
    // stays and one at 101 goes. A ticket without a start counts as 0 and stays. Only the model is
    // narrowed; the body keeps the full reply.
    result.model.reset(result.model.filter((ticket) => (ticket.get('startDrawNumber') ?? 0) <= draw));
    return result;
  },
};
