import type { BetType, Grid, SystemBetType } from 'site/externalServices/qz/utils/gameRules';

/** One run of a draw; some games draw twice. */
export interface DrawResult {
  drawType: string;
  /**
   * The main numbers, then the multiplier where the game has one, then the extra number behind its mark, as "PB-07".
   * Games of digits have them all in one text.
   */
  primary: string[];
  secondary?: string[];
  tertiary?: string[];
  multiplier?: number | string;
  /** Keno: the numbers as they were drawn. */
  primaryRevealOrder?: string[];
  prizeTierId?: string;
}

/** Amounts are in cents. */
export interface PrizeTier {
  id: string;
  name: string;
  drawType: string;
  shareCount: number;
  shareAmount: number;
  prizeAmount: number;
  totalAmount?: number;
  /** Won with the multiplier. */
  multiplier: boolean;
  prizeDescription?: string;
}

/** What may be played in an open draw; amounts are in cents. */
export interface GameRuleSet {
  basePrice: number;
  basePointsPrice?: number;
  multiplierPrice?: number;
  minBoards: number;
  maxBoards: number;
  minPrimarySelections: number;
  maxPrimarySelections: number;
  primarySelectionsLowNumber: number;
  primarySelectionsHighNumber: number;
  minSecondarySelections?: number;
  maxSecondarySelections?: number;
  secondarySelectionsLowNumber?: number;
  secondarySelectionsHighNumber?: number;
  durations?: number[];
  stakes?: number[];
  drawNames?: string[];
  betTypes?: BetType[];
  systemBetTypes?: SystemBetType[];
  grids?: Grid[];
  subscriptionRules?: { durations?: number[] };
}

export interface Draw {
  id: number;
  gameName: string;
  /** "MIDDAY" or "EVENING" where a game is drawn twice a day. */
  name?: string;
  /** "OPEN" while wagers are taken. */
  status: string;
  closeTime?: number;
  drawTime?: number;
  drawDay?: string | string[];
  /** In cents; the empty text where none is known. */
  estimatedJackpot: number | '';
  annuityCashOption?: number | '';
  results: DrawResult[];
  prizeTiers?: PrizeTier[];
  /** Only on open draws. */
  gameRuleSet?: GameRuleSet;
  wagerAvailable?: boolean;
  promotion?: string;
  /** The platform's clock when it answered, kept from the reply's headers. */
  ovkSystemDate?: string | null;
  ovkGmtOffset?: string | null;
}
