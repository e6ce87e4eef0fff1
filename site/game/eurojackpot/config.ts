/*
 * Holds the settings of EuroJackpot as plain data, checked against `DrawGameConfig`. With
 * `payouts` at `none` and no `Utils`, `winnersAndPayoutsMarkup` has no sections to show for its
 * draws.
 */
import type { DrawGameConfig } from 'site/game/common/GameConfig';
import { i18n } from './nls/i18n';

export const euroJackpot: DrawGameConfig = {
  classname: 'eurojackpot',
  apiName: 'Euro Jackpot',
  displayName: 'EuroJackpot',
  productId: '31',
  qrCode: 'EJ',
  claimCode: undefined,
  noticeCode: undefined,
  i18n,
  wizardType: 'drawBasedGames',
  portalPageName: 'eurojackpot',
  portalImageName: 'eurojackpot',

  showInDrawHistory: true,
  showInRandomNumber: true,
  showGameHomePage: true,
  showInGroupPlay: true,
  allowJackpotPurchaseTrigger: true,
  allowWinAgainTrigger: true,

  ballSubViewClass: 'seven-balls',
  jackpot: 'cut',
  payouts: 'none',
  drawsPerWeek: 1,
};
