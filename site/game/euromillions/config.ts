import type { GameConfig } from 'site/game/common/GameConfig';
import { i18n } from './nls/i18n';

export const euroMillions: GameConfig = {
  classname: 'euromillions',
  apiName: 'Euro Millions',
  displayName: 'EuroMillions',
  productId: '29',
  qrCode: 'EM',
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
  drawsPerWeek: 2,
};
