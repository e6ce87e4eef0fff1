/*
 * Describes the Zenthar draw game as one plain settings object, with each value written out here
 * and no shared defaults spread in.
 */
import type { DrawGameConfig } from 'site/game/common/GameConfig';
import { i18n } from './nls/i18n';

/**
 * The class name is `znt` while the portal names are `zenthar`, so neither can be derived from the
 * other. The 28 draws a week are the four a day of the game's texts times seven.
 */
export const zenthar: DrawGameConfig = {
  classname: 'znt',
  apiName: 'ZENTHAR',
  displayName: 'Zenthar',
  productId: '11',
  qrCode: 'A',
  claimCode: 'ZNT',
  noticeCode: undefined,
  i18n,
  wizardType: 'drawBasedGames',
  portalPageName: 'zenthar',
  portalImageName: 'zenthar',
  isZNT: true,

  showInDrawHistory: true,
  showInRandomNumber: true,
  showInCreateVoucherPage: true,
  showGameHomePage: true,
  landingPageCountdownTimer: true,
  allowWinAgainTrigger: true,

  ballSubViewClass: 'twelve-balls',
  jackpot: 'none',
  payouts: 'none',
  drawsPerWeek: 28,
};
