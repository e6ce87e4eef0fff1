/** `order` is the field to sort by, "-" in front for the highest first; empty leaves the catalogue's own order. */
export interface SortChoice {
  /**
   * The wording is free for each catalogue: "Price-High to Low" and "Price: High - Low" both sort
   * by `-ticketPrice`. Match choices by `order` rather than by this text.
   */
  name: string;
  /**
   * The field must exist in the catalogue being sorted, and the names differ: one list sorts by
   * `price`, the others by `ticketPrice`.
   */
  order: string;
}

/** `amount` is in cents. */
export interface PriceChoice {
  /**
   * Written by hand beside `amount`; nothing derives one from the other, so a new price needs
   * both.
   */
  text: string;
  /**
   * A text, not a number: "$0.50" goes with "50" and "$10" with "1000". Compared as texts, "1000"
   * comes before "200", so convert before ordering or calculating.
   */
  amount: string;
}

/**
 * `named('All', 'Wager')` gives `[{ name: 'All' }, { name: 'Wager' }]`, in the order of the
 * arguments.
 */
const named = (...names: string[]) => names.map((name) => ({ name }));
/**
 * A new array for each call, so the transaction and loyalty filters do not share one and a change
 * to either list leaves the other alone.
 */
const periods = () => ['7 days', '30 Days', 'Custom'];

/**
 * `MobileConfig` spreads this object into its own, so each top-level key here must differ from
 * those of the other tables: on a clash the table spread later wins without a word. The nested
 * lists are not copied by that spread. In `numberOFGroupMembers` the index starts at 0, hence the
 * `+ 1`: the list runs from 1 to 25, then 50, 75 and 100.
 */
export const choices = {
  einstantsCatalogFilters: {
    themes: [
      'Arcade',
      'Click and Win',
      'Extended Play',
      'Brisktab',
      'Money',
      'Seasonal',
      'Sports',
      'Tic Tac Toe',
      'Whimsical',
    ],
    prices: [
      { text: '$0.50', amount: '50' },
      { text: '$1', amount: '100' },
      { text: '$2', amount: '200' },
      { text: '$3', amount: '300' },
      { text: '$5', amount: '500' },
      { text: '$10', amount: '1000' },
    ] as PriceChoice[],
    sort: [
      { name: 'Marketing Order', order: '' },
      { name: 'Oldest First', order: 'startDistributionDate' },
      { name: 'Newest First', order: '-startDistributionDate' },
      { name: 'Price-Low to High', order: 'price' },
      { name: 'Price-High to Low', order: '-price' },
    ] as SortChoice[],
  },

  instantTicketCatalogFilters: {
    gameStatus: ['Active', 'Closed', 'Expired'],
    prizeRanges: [' 0-$10,000', '$10,001-$50,000', '$50,001-$200,000', 'Above $200,000'],
    prices: [
      { text: '$1', amount: '100' },
      { text: '$2', amount: '200' },
      { text: '$3', amount: '300' },
      { text: '$5', amount: '500' },
      { text: '$10', amount: '1000' },
      { text: '$20', amount: '2000' },
    ] as PriceChoice[],
    sort: [
      { name: 'Price: High - Low', order: '-ticketPrice' },
      { name: 'Price: Low - High', order: 'ticketPrice' },
      { name: 'Newest First', order: '-launchDate' },
    ] as SortChoice[],
  },

  brisktabCatalogFilters: {
    sort: [
      { name: 'Price-High to Low', order: '-ticketPrice' },
      { name: 'Price-Low to High', order: 'ticketPrice' },
      { name: 'Newest First', order: '-startDistributionDate' },
    ] as SortChoice[],
  },

  myTransactionsFilters: {
    showLast: periods(),
    products: named('Powerball', 'MegaMillion', 'Pick3', 'Pick4', 'Lotto', 'Lotto GM', 'Zenthar'),
    transactionType: named('All', 'Wager', 'Cancellation', 'Validation'),
    orderTransactionType: named('All', 'Success', 'Partial Success', 'Voided', 'To Void', 'Failed', 'Pending'),
  },
  loyaltyHistoryFilters: { showLast: periods(), transactionType: named('All', 'EARNED', 'REDEEMED') },
  viewVouchersFilters: { voucherStates: named('ALL', 'EXPIRED', 'ACTIVE', 'CONFIRMED', 'NOT_PAID', 'VALIDATED') },
  mySubscriptionsFilters: { subscriptionsStatuses: named('ALL', 'ACTIVE', 'CANCELLED', 'PAUSED', 'FINISHED') },

  RetailerGamesFilters: {
    games: [
      { name: 'Keno', gameId: '22', className: 'is-keno' },
      { name: 'Draw Games', gameId: '11,8,20,12', className: 'is-draw-games' },
      { name: 'Instant Tickets', gameId: 'instant', className: 'is-instant-ticket' },
    ],
  },

  numberOFGroupMembers: [...Array.from({ length: 25 }, (_, index) => index + 1), 50, 75, 100],
  secondChanceGames: ['orchard7', 'lotto', 'qvt', 'scratchers'],

  kenoGroupName: 'KENO GROUP',
  kenoGroupId: '1',
  /** A deleted favourite group keeps its place under an empty name. */
  emptyFavoritesName: ['Empty', ''],

  /** The length of a scanned code tells what kind of ticket it is. */
  barcodes: [
    { type: 'DRAW_GAME', length: 22 },
    { type: 'INSTANT_GAME', length: 28 },
  ],
};
