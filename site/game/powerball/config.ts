import type { GameConfig } from 'site/game/common/GameConfig';
import { nameDoublePlay, startWithPayoutOption } from 'site/game/common/gameHooks';
import { rulesDocument } from 'site/game/common/rulesDocument';
import { i18n } from './nls/i18n';

export const powerball: GameConfig = {
  classname: 'powerball',
  apiName: 'Powerball',
  displayName: 'Powerball',
  analyticsName: 'powerball',
  productId: '12',
  qrCode: 'P',
  i18n,
  wizardType: 'drawBasedGames',
  portalPageName: 'powerball',
  portalImageName: 'powerball',
  isPowerball: true,

  showInCarouselWidget: true,
  showInLandingPage: true,
  showInWinningNumbersPage: true,
  showInDrawHistory: true,
  showInRandomNumber: true,
  orderInRandomNumber: 7,
  showInCreateVoucherPage: true,
  showGameHomePage: true,
  showInGroupPlay: true,
  showOrder: 1,
  allowJackpotPurchaseTrigger: true,
  allowWinAgainTrigger: true,

  drawsPerWeek: 2,
  primarySelections: 5,
  secondarySelections: 1,
  maxPrimarySelections: 5,
  maxSecondarySelections: 1,
  primarySelectionsLowNumber: 1,
  primarySelectionsHighNumber: 69,
  secondarySelectionsLowNumber: 1,
  secondarySelectionsHighNumber: 26,
  showSecondaryNumberPicker: true,
  hasMultiplier: true,
  hasDoublePlay: true,
  canBuyNow: true,

  urlGameRules: rulesDocument('powerball'),
  urlGameRulesAddeneum: rulesDocument('powerball-double-play'),

  gameConfigManagerOverrides: {
    canBuyNow: true,
    maxBoards: 5,
    durations: [1, 2, 3, 4, 5, 6, 9, 12],
    defaultPayoutOption: 'Annuity',
    annuityCashOptionSelectable: true,
    hasDoublePlay: true,
    doublePlayPrice: 100,
  },

  interceptWagerInit: startWithPayoutOption,
  getValue: nameDoublePlay,
};
