/*
 * Builds the settings object for one draw game by laying its own values over two shared sets of
 * defaults: `jackpotGame` for the game as a whole, `paidAsChosen` for the nested overrides. The
 * rules addresses come from calls that run once, as the module loads, while `getValue` receives
 * the function itself for others to call.
 */
import type { DrawGameConfig } from 'site/game/common/GameConfig';
import { nameDoublePlay } from 'site/game/common/gameHooks';
import { jackpotGame, paidAsChosen } from 'site/game/common/jackpotGame';
import { rulesDocument } from 'site/game/common/rulesDocument';
import { i18n } from './nls/i18n';

/**
 * In both objects the spread stands first, so the fields after it win over a default of the same
 * name; moved to the end, the defaults would win. `hasDoublePlay` is set at both levels, and a
 * change has to reach both.
 */
export const powerball: DrawGameConfig = {
  ...jackpotGame,
  classname: 'powerball',
  apiName: 'Powerball',
  displayName: 'Powerball',
  analyticsName: 'powerball',
  productId: '12',
  qrCode: 'P',
  claimCode: 'POWERBALL',
  noticeCode: 'PB',
  i18n,
  portalPageName: 'powerball',
  portalImageName: 'powerball',
  isPowerball: true,

  orderInRandomNumber: 7,
  showOrder: 1,

  primarySelectionsHighNumber: 69,
  secondarySelectionsHighNumber: 26,
  hasMultiplier: true,
  hasDoublePlay: true,

  urlGameRules: rulesDocument('powerball'),
  urlGameRulesAddeneum: rulesDocument('powerball-double-play'),

  gameConfigManagerOverrides: {
    ...paidAsChosen,
    durations: [1, 2, 3, 4, 5, 6, 9, 12],
    hasDoublePlay: true,
    doublePlayPrice: 100,
  },

  getValue: nameDoublePlay,
};
