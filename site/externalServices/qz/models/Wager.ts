export interface ChosenNumber {
  number: number;
  quickPick: boolean;
}

export const numbersOf = (chosen: ChosenNumber[] = []) => chosen.map(({ number }) => number);
export const countQuickPicks = (chosen: ChosenNumber[] = []) => chosen.filter(({ quickPick }) => quickPick).length;
/** All of them were drawn for the player. */
export const areQuickPicked = (chosen: ChosenNumber[]) =>
  chosen.length > 0 && countQuickPicks(chosen) === chosen.length;

/** A board as the player builds it. */
export interface Row {
  primary: ChosenNumber[];
  secondary: ChosenNumber[];
}

/** A board as the platform takes it. */
export interface Board {
  multiplier?: boolean;
  /** By its name. */
  systemBetType?: string | null;
  betType?: string;
  primarySelectionsQuickpicked?: boolean;
  primarySelections?: (number | string)[];
  quickPickCount?: number;
  secondarySelectionsQuickpicked?: boolean;
  secondarySelections?: (number | string)[];
  secondaryQuickPickCount?: number;
  quickpick?: boolean;
}

export interface AddonWager {
  boards: { selections: (string | number)[]; stake: number }[];
}

/** What the platform keeps of a wager; amounts are in cents. */
export interface WagerRecord {
  type: string;
  gameName: string | null;
  /** How many draws in a row. */
  duration: number;
  /** Draws to let pass first. */
  delay: number;
  price: number | null;
  /** For each board and draw. */
  stake: number;
  boards: Board[];
  drawNames?: string[];
  /** Weeks ahead, for advance play. */
  drawWeeks?: number;
  addonPlayed?: boolean;
  addonWagers?: AddonWager[];
  digest?: string;
  /** The same id is the same purchase. */
  requestId?: string;
  paymentType?: 'POINTS';
  paymentAmount?: number;
  error?: { code: string | number } | null;

  stdMultiplier?: boolean;
  doubleMultiplier?: boolean;
  doublePlay?: boolean;
  payoutOption?: string;
  justTheJackpot?: boolean;
  drawNumbers?: number[];
  discountAmount?: number | null;
  /** The platform names those that a wager has earned, and gets them back with their numbers. */
  freeTickets?: WagerRecord[];
  promotionId?: string | number;
  groupId?: string | number;
  voucherCode?: string;
}

/** What the platform adds to a wager that it has taken. */
interface PlacedFields {
  id?: string | number;
  status: string | null;
  serialNumber?: string;
  signature?: string;
  drawId?: number;
  drawIds?: number[];
  drawDate?: number;
  drawStartDate?: number;
  drawEndDate?: number;
  transactionTime?: number;
  subscriptionId?: string | number;
}

/** What the app alone knows of a wager. */
interface LocalFields {
  rows: Row[];
  /** Copied into every board. */
  multiplier?: boolean;
  betType?: string;
  systemBetType?: string | number;
  amountPerDraw?: number;
  amount?: number;
  productId?: string | number;
  ticketId?: string | number;
  channel?: string;
  originSource?: string;
  isFavorite?: boolean;
  isSub?: boolean;
  cid?: string;
}

export type Wager = WagerRecord & PlacedFields & LocalFields;

/** Stay on the phone when a wager is sent. */
export const UNSENT_FIELDS: (keyof Wager)[] = [
  'drawIds',
  'rows',
  'multiplier',
  'drawDate',
  'ticketId',
  'betType',
  'systemBetType',
  'channel',
  'id',
  'drawStartDate',
  'drawId',
  'originSource',
  'status',
  'serialNumber',
  'signature',
  'isFavorite',
  'cid',
  'isSub',
  'transactionTime',
  'amountPerDraw',
];
