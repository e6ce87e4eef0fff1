/*
 * Describes a game of five numbers from 1 to 60 and one from 1 to 4, with prizes for life. It is
 * registered as cash4, though the constant and the display name say otherwise, so routes and
 * lookups need that key.
 */
import type { DrawGameConfig } from 'site/game/common/GameConfig';
import { startWithPayoutOption } from 'site/game/common/gameHooks';
import { paidAsChosen } from 'site/game/common/jackpotGame';
import { rulesDocument } from 'site/game/common/rulesDocument';
import { i18n } from './nls/i18n';

/**
 * Amounts are in cents: the standard multiplier costs 100, which is $1, and the cash option is
 * $7,000,000. In the overrides, paidAsChosen is spread first so that the entries after it win.
 */
export const pellmark: DrawGameConfig = {
  classname: 'cash4',
  apiName: 'Pellmark',
  displayName: 'PELLMARK',
  analyticsName: 'pellmark',
  productId: '11',
  qrCode: 'F',
  claimCode: 'CASH4',
  noticeCode: 'PMK',
  i18n,
  wizardType: 'drawBasedGames',
  isPellmark: true,

  showInCarouselWidget: true,
  showInWinningNumbersPage: true,
  showInDrawHistory: true,
  showInRandomNumber: true,
  orderInRandomNumber: 9,

  primarySelections: 5,
  secondarySelections: 1,
  maxPrimarySelections: 5,
  maxSecondarySelections: 1,
  primarySelectionsLowNumber: 1,
  primarySelectionsHighNumber: 60,
  secondarySelectionsLowNumber: 1,
  secondarySelectionsHighNumber: 4,
  showSecondaryNumberPicker: true,
  annuityCashOption: 700_000_000,

  jackpot: 'none',
  payouts: 'forLife',
  urlGameRules: rulesDocument('pellmark'),
  urlGameRulesAddeneum: rulesDocument('pellmark-doubler'),

  gameConfigManagerOverrides: {
    ...paidAsChosen,
    durations: [1, 2, 3, 4, 5, 6, 7, 14, 21, 28],
    hasAddon: false,
    addonPrice: 100,
    hasMultiplier: false,
    hasStdMultiplier: true,
    stdMultiplierPrice: 100,
  },

  interceptWagerInit: startWithPayoutOption,
};
