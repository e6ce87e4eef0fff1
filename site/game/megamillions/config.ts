import type { GameConfig } from 'site/game/common/GameConfig';
import { startWithPayoutOption } from 'site/game/common/gameHooks';
import { rulesDocument } from 'site/game/common/rulesDocument';
import { i18n } from './nls/i18n';

export const megaMillions: GameConfig = {
  classname: 'mega',
  apiName: 'Mega Millions',
  displayName: 'Mega Millions',
  analyticsName: 'megamillions',
  productId: '13',
  qrCode: 'M',
  i18n,
  wizardType: 'drawBasedGames',
  portalPageName: 'megamillions',
  portalImageName: 'megamillions',

  showInCarouselWidget: true,
  showInLandingPage: true,
  showInWinningNumbersPage: true,
  showInDrawHistory: true,
  showInRandomNumber: true,
  orderInRandomNumber: 8,
  showInCreateVoucherPage: true,
  showGameHomePage: true,
  showInGroupPlay: true,
  showOrder: 2,
  allowJackpotPurchaseTrigger: true,
  allowWinAgainTrigger: true,

  drawsPerWeek: 2,
  primarySelections: 5,
  secondarySelections: 1,
  maxPrimarySelections: 5,
  maxSecondarySelections: 1,
  primarySelectionsLowNumber: 1,
  primarySelectionsHighNumber: 70,
  secondarySelectionsLowNumber: 1,
  secondarySelectionsHighNumber: 24,
  showSecondaryNumberPicker: true,
  canBuyNow: true,
  justTheJackpotUnitPrice: 300,

  urlGameRules: rulesDocument('mega-millions'),

  gameConfigManagerOverrides: {
    canBuyNow: true,
    maxBoards: 5,
    durations: [1, 2, 3, 4, 5, 6, 7, 8],
    defaultPayoutOption: 'Annuity',
    annuityCashOptionSelectable: true,
  },

  interceptWagerInit: startWithPayoutOption,
};
