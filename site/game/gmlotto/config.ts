/*
 * Describes one draw game as plain data; `wizardType` decides which family's screens
 * `WizardDispatcher` loads for its steps.
 */
import type { DrawGameConfig } from 'site/game/common/GameConfig';
import { i18n } from './nls/i18n';

export const outsideLotto: DrawGameConfig = {
  classname: 'gmlotto',
  apiName: 'gmlotto',
  displayName: 'gmlotto',
  productId: '42',
  qrCode: 'L',
  claimCode: undefined,
  noticeCode: undefined,
  i18n,
  wizardType: 'drawBasedGames',
  duviGame: true,

  jackpot: 'cut',
  payouts: 'none',

  showInDrawHistory: true,
  showInRandomNumber: true,
  showGameHomePage: true,
};
