/*
 * Describes one game to the code that all draw games share. The settings of `fastDrawGame` are
 * spread in first, so a field written here replaces the shared one of the same name. Waiting times
 * are multiples of `SECOND` and `MINUTE`, while the hours of play are clock texts. The notifier
 * times its reminder, its next look and its closing message by fields of these names, so changing
 * them moves more than a display.
 */
import { MINUTE, SECOND } from 'site/config/durations';
import { fastDrawGame } from 'site/game/common/fastDrawGame';
import type { DrawGameConfig } from 'site/game/common/GameConfig';
import { rulesDocument } from 'site/game/common/rulesDocument';
import { i18n } from './nls/i18n';

/**
 * The four rules documents lie in one folder and differ just by name.
 */
const rules = (name: string) => rulesDocument(name, 'drawgames/blinkwin');

/** In a wager `multiplier` is Targelle, `doubleMultiplier` Double Targelle, and `stdMultiplier` the Multiplier. */
export const keno: DrawGameConfig = {
  ...fastDrawGame(),
  classname: 'keno',
  apiName: 'KENO',
  displayName: 'Blinkwin',
  analyticsName: 'blinkwin',
  productId: '22',
  qrCode: 'K',
  claimCode: 'KENO',
  noticeCode: 'KENO',
  i18n,
  wizardType: 'kenoGames',
  portalPageName: 'keno',
  portalImageName: 'keno',
  isKeno: true,

  showInLandingPage: true,
  showGameHomePage: true,
  showOrder: 0,
  allowWinAgainTrigger: true,
  updateDelay: 4 * MINUTE,

  ballSubViewClass: 'twenty-balls lotto-numbers--sm',
  primarySelections: 10,
  maxPrimarySelections: 10,
  primarySelectionsHighNumber: 80,
  maxBoards: 1,
  stakes: [1, 2, 3, 4, 5, 10],
  defaultAmountPerDraw: 100,
  defaultDuration: 1,
  hasMultiplier: true,
  hasDoubleMultiplier: true,
  hasStdMultiplier: true,
  canSubscribe: true,

  esteStartTime: '3:00:00',
  esteEndTime: '00:00:00',
  kenoDrawStartTime: '3:05:00',
  kenoDrawEndTime: '23:55:00',
  nextEventDuration: 20 * SECOND,
  comingUpDuration: 8 * SECOND,
  getTicketWinStatusRetryLcomingUpDuration: 8 * SECOND,
  getResultsAdditionalTimeout: 25 * SECOND,
  maxTimeToNextDraw: 7 * MINUTE,
  maxPastDrawsInCarousel: 10,

  showsDrawnMultiplier: true,
  // Imported when called, so the odds tables are neither loaded nor rendered until someone asks
  // for them.
  oddsPage: () => import('./OddsAndPrizes'),
  // Loaded on demand as well, apart from the odds.
  rulesLinks: () => import('./templates/RulesTmpl.html'),
  urlGameRules: rules('blinkwin-progressive'),
  urlGameRulesAddeneum: rules('blinkwin-targelle'),
  urlGameRulesAddeneum2: rules('blinkwin-double-targelle'),
  urlGameRulesAddeneum3: rules('blinkwin-multiplier'),
};
