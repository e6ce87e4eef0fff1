import type { DrawInfoModel } from 'site/externalServices/qz/models/DrawInfoModel';
import type { WagerModel } from 'site/externalServices/qz/models/WagerModel';
import type { GameRecord } from 'site/externalServices/qz/utils/gameRules';
import type { GameTexts } from 'site/game/common/GameTexts';
import type { OddsPage } from 'site/game/common/OddsPage';

export type WizardType = 'drawBasedGames' | 'pickGames' | 'kenoGames' | 'bubblixGames';

/**
 * All that the app knows of one game, in one object that every reader shares. It begins with the game's own values;
 * the rules of its open draw are merged in again whenever draws are loaded, and `gameConfigManagerOverrides` win over
 * them. Amounts are in cents. What is absent is off.
 */
export interface GameConfig extends GameRecord {
  // Identity
  /** The key of the registry, and the game's class in the skin. */
  classname: string;
  /** The platform's name of the game. */
  apiName?: string;
  displayName: string;
  analyticsName?: string;
  /** The platform's number; some games share one, and those on paper have none. */
  productId?: string | number;
  /** The game's letter in a retailer's playslip code. */
  qrCode?: string;
  /** What the claims service calls the game. */
  claimCode?: string;
  /** The game in the ids of the notices that a player can choose. */
  noticeCode?: string;
  wizardType?: WizardType;
  /** Names of the game's page and picture on the lottery's web site. */
  portalPageName?: string;
  portalImageName?: string;
  /** Content may change values that the game already has. */
  allowExternalOverride?: boolean;
  /** Runs on the outside game platform. */
  duviGame?: boolean;
  i18n?: GameTexts;

  // Family
  isLotto?: boolean;
  isPowerball?: boolean;
  isPick3?: boolean;
  isPick4?: boolean;
  isPick6?: boolean;
  isCash5?: boolean;
  isPellmark?: boolean;
  isZNT?: boolean;
  isHandfort?: boolean;
  isEInstants?: boolean;
  isBrisktab?: boolean;
  isSnapquill?: boolean;

  // Where the game is shown
  /** On the home page, and played in the app: its draws are loaded. */
  showInCarouselWidget?: boolean;
  showInLandingPage?: boolean;
  showInWinningNumbersPage?: boolean;
  showInDrawHistory?: boolean;
  showInRandomNumber?: boolean;
  orderInRandomNumber?: number;
  showInCreateVoucherPage?: boolean;
  showGameHomePage?: boolean;
  showInGroupPlay?: boolean;
  showOrder?: number;
  /** Another logo than the game's own for the menu, by its class in the skin. */
  drawGamesScreenLogo?: string;
  /** How often the home page asks for news of the game, in milliseconds. */
  updateDelay?: number;
  /** How long before the end of its sale a scratch game is ending soon, in milliseconds. */
  endingSoonThreshold?: number;
  landingPageCountdownTimer?: boolean;
  whatsNewEnabled?: boolean;
  watchDrawingsEnabled?: boolean;
  allowJackpotPurchaseTrigger?: boolean;
  allowWinAgainTrigger?: boolean;

  // Boards
  showSecondaryNumberPicker?: boolean;
  ballSubViewClass?: string;
  /** Off where the order of the numbers counts. */
  sortNumbersForStoring?: boolean;
  minBoards?: number;
  maxBoards?: number;
  showPlayLimitReachedMessage?: boolean;

  // Prices: of a board and draw where nothing else is said
  basePrice?: number;
  basePointsPrice?: number;
  /** For games of digits the factor of the whole price. A game with a price of its own has it in its overrides. */
  multiplierPrice?: number;
  stdMultiplierPrice?: number;
  doublePlayPrice?: number;
  addonPrice?: number;
  /** Once for a wager. */
  justTheJackpotUnitPrice?: number;
  defaultAmountPerDraw?: number;

  // Options of a wager
  hasMultiplier?: boolean | string;
  hasStdMultiplier?: boolean;
  hasDoubleMultiplier?: boolean;
  hasDoublePlay?: boolean;
  hasAddon?: boolean;
  /** A retailer's playslip code says whether the add-on is played. */
  hasAddonOnPlayslip?: boolean;
  hasXtra?: boolean;
  /** The field of the wager that holds its XTRA. */
  xtraProperty?: 'multiplier';
  hasJadeorb?: boolean;
  hasPayoutOption?: boolean;
  defaultPayoutOption?: 'Annuity' | 'Cash';
  annuityCashOptionSelectable?: boolean;
  justTheJackpotEnabled?: boolean;
  enableSystemWagering?: boolean;
  canBuyNow?: boolean;
  canSubscribe?: boolean;
  hasStake?: boolean;
  /** The rules of an open draw have been merged in. */
  isGameMatrixLoaded?: boolean;
  playslipDrawOptionsEnabledCount?: number;

  // Draws and stakes
  drawsPerWeek?: number;
  drawNames?: string[];
  drawDurations?: number[];
  defaultDuration?: number;
  /** Multiples of the base price; for games of digits amounts in cents. */
  stakes?: number[];
  subscriptionRules?: { durations?: number[]; defaultDuration?: number };
  loadAdditionalSubscriptionParameters?: boolean;
  /** The cash value of a top prize that draws don't tell. */
  annuityCashOption?: number;

  // Live draws: times of day as "3:05:00" on the lottery's clock, waits in milliseconds
  /** When the day's sales begin and end. */
  esteStartTime?: string;
  esteEndTime?: string;
  /** The day's first and last draw. */
  kenoDrawStartTime?: string;
  kenoDrawEndTime?: string;
  /** How often the draws are asked for before the app gives up, and the wait between two attempts. */
  getDrawsRetryLimit?: number;
  getDrawsCallbackTimeout?: number;
  /** How long before a drawing its players are reminded. */
  nextEventDuration?: number;
  /** From the end of a reminder until the next draw is looked for. */
  comingUpDuration?: number;
  /** How long a game is said to be starting before it is said to be playing. */
  getTicketWinStatusRetryLcomingUpDuration?: number;
  /** From the end of a countdown until the results are read. */
  getResultsAdditionalTimeout?: number;
  /** When the next draw is further away, the day's last one has been played. */
  maxTimeToNextDraw?: number;
  maxPastDrawsInCarousel?: number;

  // Bet types, by their letters: the id in capitals without its digits
  /** Plays that a board counts for. */
  betTypeCostMappings?: Record<string, number>;
  betTypeQRCodeMappings?: Record<string, string>;
  /** The groups by the numbers that the player's history gives them. */
  betTypeIdMappings?: Record<number, string>;
  customBetTypeOrder?: string[];

  // Results and rules
  /** Names of the special draws. */
  specialBall?: Record<string, string>;
  /** In which words its draws' payouts are told. */
  payouts?: PayoutsKind;
  Utils?: { generateWinnersAndPayoutsHTML(draw: DrawInfoModel): string };
  /** Behind the drawn numbers stands the multiplier that was drawn with them. */
  showsDrawnMultiplier?: boolean;
  /** Where the jackpot is told as cash, too. */
  cashOptionShown?: 'everywhere' | 'onHomePage';
  /** The game's own pages; without them content tells its rules. */
  howToPlayPage?(): Promise<{ default: () => string }>;
  oddsPage?(): Promise<{ oddsAndPrizes: OddsPage }>;
  /** Below slides, which have no links of their own. */
  rulesLinks?(): Promise<{ default: () => string }>;
  urlGameRules?: string;
  urlGameRulesAddeneum?: string;
  urlGameRulesAddeneum2?: string;
  urlGameRulesAddeneum3?: string;
  urlJadeorbRules?: string;
  urlPromotionRules?: string;
  urlSnapquillGameRules?: string;

  gameConfigManagerOverrides?: Partial<GameConfig>;

  // Where one game differs from the rest
  /** Sets up a new wager. */
  interceptWagerInit?(wager: WagerModel): WagerModel;
  isAddonAvailable?(wager: WagerModel): boolean;
  /** The game's own word for something on the screen that `context` names. */
  getValue?(key: string, options?: { context?: string | null }): string | undefined;
}

/** `own`: by the game's `Utils`. */
export type PayoutsKind = 'digits' | 'cards' | 'forLife' | 'totals' | 'jackpot' | 'own' | 'none';

/** What no game with draws may leave unsaid. */
export interface DrawGameConfig extends GameConfig {
  apiName: string;
  productId: string;
  claimCode: string | undefined;
  noticeCode: string | undefined;
  wizardType: WizardType;
  i18n: GameTexts;
  jackpot: NonNullable<GameConfig['jackpot']>;
  payouts: PayoutsKind;
}
