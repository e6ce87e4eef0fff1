/*
 * Sets up Pick 6, writing out its own settings instead of starting from a shared base game. Only
 * paidAsChosen is spread in, and only among the overrides. Two shared functions are handed over as
 * hooks, to be called by whoever uses the config and not here.
 */
import type { DrawGameConfig } from 'site/game/common/GameConfig';
import { nameDoublePlay, startWithPayoutOption } from 'site/game/common/gameHooks';
import { paidAsChosen } from 'site/game/common/jackpotGame';
import { rulesDocument } from 'site/game/common/rulesDocument';
import { i18n } from './nls/i18n';
import { Pick6Utils } from './utils/Pick6Utils';

/**
 * The same array stands in the config itself and among its overrides, so the two cannot drift
 * apart. The id REGULAR is also the key in betTypeCostMappings and has to match it.
 */
const betTypes = [
  { id: 'REGULAR', groupId: 'REGULAR', combinations: 1, primarySelectionsRules: { numberOfSelections: 6 } },
];

export const pick6: DrawGameConfig = {
  classname: 'pick6',
  apiName: 'Pick 6',
  displayName: 'Pick 6',
  analyticsName: 'pick6lotto',
  productId: '11',
  qrCode: '6',
  claimCode: 'PCK6',
  noticeCode: 'P6',
  i18n,
  wizardType: 'drawBasedGames',
  isPick6: true,

  showInCarouselWidget: true,
  showInWinningNumbersPage: true,
  showInDrawHistory: true,
  showInRandomNumber: true,
  orderInRandomNumber: 6,

  primarySelections: 6,
  secondarySelections: 0,
  minPrimarySelections: 6,
  maxPrimarySelections: 6,
  primarySelectionsLowNumber: 1,
  primarySelectionsHighNumber: 46,
  canBuyNow: true,
  betTypes,
  betTypeCostMappings: { REGULAR: 1 },

  jackpot: 'cut',
  cashOptionShown: 'onHomePage',
  payouts: 'own',
  // Imported on demand, so the template is loaded only when the page is asked for.
  howToPlayPage: () => import('./templates/HowToPlayTmpl.html'),
  urlGameRules: rulesDocument('pick-6'),
  urlGameRulesAddeneum: rulesDocument('pick-6-double-play'),

  Utils: Pick6Utils,

  gameConfigManagerOverrides: {
    ...paidAsChosen,
    basePrice: 200,
    betTypes,
    durations: [1, 2, 3, 6, 9, 12, 15, 18, 21, 24, 27, 30],
    hasPayoutOption: true,
    hasDoublePlay: true,
    doublePlayPrice: 100,
  },

  interceptWagerInit: startWithPayoutOption,
  getValue: nameDoublePlay,
};
