/*
 * Describes Cash 5, a game of five numbers from 1 to 45 without an extra ball. Its payouts are
 * worded by its own Utils, which the kind 'own' calls for. XTRA is kept in the wager's multiplier
 * field, as the overrides tell. These also set the price to 200 cents, or $2, and win over the
 * rules merged in from an open draw.
 */
import type { DrawGameConfig } from 'site/game/common/GameConfig';
import { rulesDocument } from 'site/game/common/rulesDocument';
import { isQPRow } from 'site/game/common/utils/wager/boards';
import { i18n } from './nls/i18n';
import { Cash5Utils } from './utils/Utils';

export const cash5: DrawGameConfig = {
  classname: 'cash5',
  apiName: 'Cash 5',
  displayName: 'Corvallen Cash 5',
  analyticsName: 'corvallencash',
  productId: '11',
  qrCode: '3',
  claimCode: 'CASH5',
  noticeCode: 'CSH5',
  i18n,
  wizardType: 'drawBasedGames',
  isCash5: true,

  showInCarouselWidget: true,
  showInWinningNumbersPage: true,
  showInDrawHistory: true,
  showInRandomNumber: true,
  orderInRandomNumber: 5,

  ballSubViewClass: 'five-balls',
  primarySelections: 5,
  secondarySelections: 0,
  minPrimarySelections: 5,
  maxPrimarySelections: 5,
  primarySelectionsLowNumber: 1,
  primarySelectionsHighNumber: 45,
  canBuyNow: true,

  hasAddonOnPlayslip: true,
  jackpot: 'cut',
  payouts: 'own',
  // Both pages are imported when they are asked for, not with the configuration.
  howToPlayPage: () => import('./templates/HowToPlayTmpl.html'),
  oddsPage: () => import('./OddsAndPrizes'),
  urlGameRules: rulesDocument('cash-5'),
  urlGameRulesAddeneum: rulesDocument('cash-5-xtra'),
  urlGameRulesAddeneum2: rulesDocument('cash-5-jadeorb-earlier'),
  urlJadeorbRules: rulesDocument('cash-5-jadeorb'),
  urlSnapquillGameRules: rulesDocument('cash-5-snapquill'),

  Utils: Cash5Utils,

  gameConfigManagerOverrides: {
    basePrice: 200,
    canBuyNow: true,
    maxBoards: 5,
    hasAddon: false,
    xtraProperty: 'multiplier',
    hasJadeorb: true,
  },

  // Looks at the first board alone; a wager without rows passes undefined on to the check.
  isAddonAvailable: (wager) => !isQPRow(wager.get('rows')?.[0]),
};
