import type { DrawGameConfig } from 'site/game/common/GameConfig';
import { rulesDocument } from 'site/game/common/rulesDocument';
import { i18n } from './nls/i18n';

/** Shown with its results, and not sold in the app. */
export const handfort: DrawGameConfig = {
  classname: 'handfort',
  apiName: 'Handfort',
  displayName: 'Handfort',
  analyticsName: 'Handfort',
  productId: '14',
  claimCode: undefined,
  noticeCode: undefined,
  i18n,
  wizardType: 'drawBasedGames',
  isHandfort: true,

  showInWinningNumbersPage: true,
  showInDrawHistory: true,

  jackpot: 'none',
  payouts: 'cards',
  urlGameRules: rulesDocument('handfort'),
};
