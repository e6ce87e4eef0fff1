import type { GameConfig } from 'site/game/common/GameConfig';
import { startWithPayoutOption } from 'site/game/common/gameHooks';

/** What the games that many lotteries play together have in common. */
export const jackpotGame = {
  wizardType: 'drawBasedGames',

  showInCarouselWidget: true,
  showInLandingPage: true,
  showInWinningNumbersPage: true,
  showInDrawHistory: true,
  showInRandomNumber: true,
  showInCreateVoucherPage: true,
  showGameHomePage: true,
  showInGroupPlay: true,
  allowJackpotPurchaseTrigger: true,
  allowWinAgainTrigger: true,

  drawsPerWeek: 2,
  primarySelections: 5,
  secondarySelections: 1,
  maxPrimarySelections: 5,
  maxSecondarySelections: 1,
  primarySelectionsLowNumber: 1,
  secondarySelectionsLowNumber: 1,
  showSecondaryNumberPicker: true,
  canBuyNow: true,

  jackpot: 'exact',
  cashOptionShown: 'everywhere',
  payouts: 'jackpot',
  showsDrawnMultiplier: true,

  interceptWagerInit: startWithPayoutOption,
} satisfies Partial<GameConfig>;

/** Overrides of the games that pay their top prize over the years or, if the player says so, at once. */
export const paidAsChosen = {
  canBuyNow: true,
  maxBoards: 5,
  defaultPayoutOption: 'Annuity',
  annuityCashOptionSelectable: true,
} satisfies Partial<GameConfig>;
