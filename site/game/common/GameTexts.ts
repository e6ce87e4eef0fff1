/**
 * The words that change from game to game. All of them are markup. A text that a game leaves out is not shown, or the
 * app-wide one stands in; an empty one keeps its place empty.
 */
export interface GameTexts {
  // Headings and names
  title?: string;
  subHeaderTitle?: string;
  HOW_TO_PLAY_TITLE?: string;
  /** Takes the place of the how-to-play heading where the game has double play. */
  howToPlayTitle?: string;
  secondaryBallName?: string;

  // Multipliers
  /** The multiplier's name. Without one the game offers no multiplier, whatever the draw's price for it. */
  megaplier?: string | false;
  multiplierLabel?: string;
  multiplierIcon?: string;
  multiplierHintText?: string;
  multiplierPointsText?: string;
  multiplierPointsHintText?: string;
  doubleMultiplierLabel?: string;
  stdMultiplierLabel?: string;
  stdMultiplierIcon?: string;
  stdMultiplierHintText?: string;
  /** Offers the XTRA option, which sets the wager's multiplier. */
  xtra?: boolean;
  xtraLabel?: string;
  xtraIcon?: string;
  xtraHintText?: string;
  justTheJackpotLabel?: string;
  justTheJackpotIcon?: string;

  // Add-on and extra draws
  addonLabel?: string;
  addonIcon?: string;
  addonHintText?: string;
  doublePlay?: string;
  doublePlayHomeScreen?: string;
  doublePlayLabel?: string;
  doublePlayIcon?: string;
  payoutOption?: string;
  jadeorb?: string;
  jadeorbDoubleDraw?: string;
  WHITE_BALLS_REMAINING?: string;
  whiteBallsLabel?: string;

  // Bet types and amounts
  /** Names by bet-type code, in capitals and without digits. */
  betTypeLabels?: Record<string, string>;
  wagerAmountLabel?: string;
  drawNamesLabel?: string;
  PRICE_PER_DRAW_LABEL?: string;

  // Jackpots, prizes, how often the game is drawn
  jackpotLabel?: string;
  jackpotLabelOneLine?: string;
  jackpotSublabel?: string;
  jackpotTagline?: string;
  jackpotDateLabel?: string;
  jackpotDate2Label?: string;
  winningNumbersLabel?: string;
  prizeDateLabel?: string;
  prizeAmountLabel?: string;
  /** The top prize of a game without an estimated jackpot. */
  maxPayout?: string;
  gameFrequency?: string;
  gameFrequencyLabel?: string;
  gameFrequencyValue?: string;
  topPrizeLabel?: string;
  topPrizeAmount?: string;
  topPrizeAmountCent?: string;
  topPrizeSublabel?: string;
  secondPrizeLabel?: string;
  secondPrizeAmount?: string;
  secondPrizeAmountCent?: string;
  secondPrizeSublabel?: string;

  // Prompts of the fast-draw games
  selectAmountPerNumber?: string;
  selectConsecutiveDrawings?: string;
  selectDrawNumber?: string;
  selectTargelleTitle?: string;
  selectTargelleSubTitle?: string;
  selectDoubleTargelleTitle?: string;
  selectDoubleTargelleSubTitle?: string;
  selectMultiplierTitle?: string;
  selectMultiplierSubTitle?: string;
  pickBubblixNumbsMsg?: string;
  pickBubblixSelectAllMsg?: string;
  pickBubblixClearMsg?: string;
  playQuickPickButton?: string;
  quickPickPopupTitle?: string;
  quickPickPopupLabel?: string;
  selectBoxNumber?: string;
  selectBoxNumbers?: string;

  // Catalogues
  filterAlertTitle?: string;
  filterNoResults?: string;
}

/** The game's name as the skin draws it. */
export const gameMark = (game: string, name: string) => `<i class="game-image ${game}">${name}</i>`;

export const icon = (name: string) => `<span class="icon icon--${name}" aria-hidden="true"></span>`;
