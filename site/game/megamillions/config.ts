/*
 * Sets up Mega Millions on top of the settings that jackpot games share. The shared object is
 * spread first, so a field written here wins over one of the same name there; the overrides are
 * built in the same way on paidAsChosen.
 */
import type { DrawGameConfig } from 'site/game/common/GameConfig';
import { jackpotGame, paidAsChosen } from 'site/game/common/jackpotGame';
import { rulesDocument } from 'site/game/common/rulesDocument';
import { i18n } from './nls/i18n';

export const megaMillions: DrawGameConfig = {
  ...jackpotGame,
  classname: 'mega',
  apiName: 'Mega Millions',
  displayName: 'Mega Millions',
  analyticsName: 'megamillions',
  productId: '13',
  qrCode: 'M',
  claimCode: 'MEGA',
  noticeCode: 'MM',
  i18n,
  portalPageName: 'megamillions',
  portalImageName: 'megamillions',

  orderInRandomNumber: 8,
  showOrder: 2,

  primarySelectionsHighNumber: 70,
  secondarySelectionsHighNumber: 24,
  justTheJackpotUnitPrice: 300,

  howToPlayPage: () => import('./templates/HowToPlayTmpl.html'),
  // Loading that module also renders its template, so the work waits until the page is asked for.
  oddsPage: () => import('./OddsAndPrizes'),
  urlGameRules: rulesDocument('mega-millions'),

  gameConfigManagerOverrides: {
    ...paidAsChosen,
    durations: [1, 2, 3, 4, 5, 6, 7, 8],
  },
};
