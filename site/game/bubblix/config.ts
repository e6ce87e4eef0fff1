/*
 * Describes Bubblix to the rest of the app. The shared fast-draw values are spread in first, so a
 * value named here replaces the shared one. Since each chosen number is a board, fifteen numbers
 * and fifteen boards belong together: covering all of them fills a ticket. The high number also
 * bounds the winner that toAnimatedDraw accepts.
 */
import { MINUTE } from 'site/config/durations';
import { fastDrawGame } from 'site/game/common/fastDrawGame';
import type { DrawGameConfig } from 'site/game/common/GameConfig';
import { rulesDocument } from 'site/game/common/rulesDocument';
import { i18n } from './nls/i18n';

/** One number of fifteen is drawn. Each number that a player chooses is a board of its own. */
export const bubblix: DrawGameConfig = {
  ...fastDrawGame(),
  classname: 'bubblix',
  apiName: 'BUBBLIX',
  displayName: 'Bubblix',
  analyticsName: 'bubblix',
  productId: '24',
  qrCode: 'C',
  claimCode: 'BUBBLIX',
  noticeCode: 'BUBBLIX',
  i18n,
  wizardType: 'bubblixGames',
  isBubblix: true,

  showInDrawHistory: true,
  orderInRandomNumber: 2,
  updateDelay: 15 * MINUTE,

  ballSubViewClass: 'balls--bubblix',
  primarySelections: 15,
  primarySelectionsInRNG: 1,
  primarySelectionsHighNumber: 15,
  maxBoards: 15,
  stakes: [1, 2, 5, 10, 20],

  howToPlayPage: () => import('./templates/HowToPlayTmpl.html'),
  oddsPage: () => import('./OddsAndPrizes'),
  urlGameRules: rulesDocument('BUBBLIX_Rules_effective_11.4.24', 'drawgames/bubblix'),
};
