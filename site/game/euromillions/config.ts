/*
 * Holds the settings of EuroMillions as plain data, checked against `DrawGameConfig`; it has two
 * draws a week. With `payouts` at `none` and no `Utils`, `winnersAndPayoutsMarkup` gets no
 * sections for it.
 */
import type { DrawGameConfig } from 'site/game/common/GameConfig';
import { i18n } from './nls/i18n';

export const euroMillions: DrawGameConfig = {
  classname: 'euromillions',
  apiName: 'Euro Millions',
  displayName: 'EuroMillions',
  productId: '29',
  qrCode: 'EM',
  claimCode: undefined,
  noticeCode: undefined,
  i18n,
  wizardType: 'drawBasedGames',
  portalPageName: 'euromillions',
  portalImageName: 'euromillions',

  showInDrawHistory: true,
  showInRandomNumber: true,
  showGameHomePage: true,
  showInGroupPlay: true,
  allowJackpotPurchaseTrigger: true,
  allowWinAgainTrigger: true,

  ballSubViewClass: 'seven-balls',
  jackpot: 'cut',
  payouts: 'none',
  drawsPerWeek: 2,
};
