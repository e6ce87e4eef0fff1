/*
 * Sets up Lotto as one plain object of data: its names and codes, the pages that list it, how its
 * jackpot and payouts are treated, and the values under gameConfigManagerOverrides. No shared base
 * is spread in, so each setting it has is written out here.
 */
import type { DrawGameConfig } from 'site/game/common/GameConfig';
import { i18n } from './nls/i18n';

export const lotto: DrawGameConfig = {
  classname: 'lotto',
  apiName: 'Lotto',
  displayName: 'Lotto',
  productId: '8',
  qrCode: 'L',
  claimCode: undefined,
  noticeCode: undefined,
  i18n,
  wizardType: 'drawBasedGames',
  portalPageName: 'lotto',
  portalImageName: 'lotto',
  allowExternalOverride: true,
  isLotto: true,

  showInWinningNumbersPage: true,
  showInDrawHistory: true,
  showInRandomNumber: true,
  showInCreateVoucherPage: true,
  showGameHomePage: true,
  showInGroupPlay: true,
  showOrder: 3,
  allowJackpotPurchaseTrigger: true,
  allowWinAgainTrigger: true,

  jackpot: 'cut',
  payouts: 'none',
  drawsPerWeek: 2,
  enableSystemWagering: true,

  gameConfigManagerOverrides: { multiplierPrice: 200 },
};
