// What the games' servers, the controllers and the games hand each other. Amounts are in cents.

interface Prize {
  division: number;
  prize: number;
}

export interface PrizeDetails {
  price: number;
  spots?: number;
  prizeStructure?: Prize[];
  prizeTable?: Prize[];
}

/** A game as its server defines it. */
export interface RevealDetails {
  id?: number;
  versionId?: number;
  name?: string;
  organizationName?: string;
  productId?: number;
  lotteryGridNumber?: number;
  price?: number;
  defaultPrice?: number;
  availablePrices?: number[];
  spots?: number;
  defaultNumberOfSpots?: number;
  availableNumberOfSpots?: (number | undefined)[];
  prizeDetails?: PrizeDetails[];
  revealData?: string | null;
}

/** One ticket. */
export interface Wager extends Progress {
  externalTransactionId: string;
  ticketId?: string;
  wagerType: string;
  revealId?: number;
  revealVersionId?: number;
  revealName?: string;
  organizationName?: string;
  productId?: number;
  lotteryGridNumber?: number;
  /** The server's name for the price. */
  amount?: number;
  price: number;
  spots?: number;
  orderId?: string;
  scenario?: string;
  playResult?: string;
  prizeValue?: number;
  prizeDivision?: number;
  prizeTable?: Prize[];
  prizeStructure?: Prize[];
  revealStatus?: number;
  revealErrorCode?: string;
}

/** What a game saves: the state of the reveal, and that of one ticket. */
export interface Progress {
  revealData?: string | null;
  wagerData?: string;
}

export type WagerUpdate = Progress &
  Pick<Wager, 'wagerType' | 'revealStatus' | 'revealErrorCode'> & { ticketId: string };

export interface Balance {
  balance: number;
}

export interface Account {
  balances?: { default?: Balance };
}

export interface PlayRequest {
  price?: number;
  /** The price's older name. */
  pricePoint?: number;
  spots?: number;
}

export interface ErrorRecord {
  errorCode?: string;
  errorDescriptionSpecific?: unknown;
  errorDescriptionGeneric?: string;
  errorData?: unknown;
  /** What was thrown. */
  error?: unknown;
  code?: string;
}

/** A game's main object. Only version 1 calls the last two. */
export interface Game {
  init(record: object): void;
  startAssetLoading(record: object): void;
  initialize(record: object): void;
  reInitialize(record: object): void;
  startUserInteraction(play: object): void;
  reStartUserInteraction(play: object): void;
  enterResultScreenState(record: object): void;
  updateBalance(balance: { balanceInCents: number; formattedBalance: string }): void;
  error?(screen: ErrorRecord): void;
  playingSessionTimeoutWarning?(texts: object): void;
}

export type StartMethod = 'startUserInteraction' | 'reStartUserInteraction';
