import type { GameConfig } from 'site/game/common/GameConfig';
import { i18n } from './nls/i18n';

/** What a game's controller is given where a launch says nothing else. */
const initializationParameters = {
  autoRevealEnabled: true,
  balanceDisplayInGame: false,
  channel: 'Internet',
  subChannel: 'Portal',
  clientId: 'Einstants',
  compulsionDelayInSeconds: 5,
  currency: 'USD',
  demosB4Move2MoneyButton: 0,
  secondsDelayUpdateRevealData: 1,
  demoSupported: true,
  locale: 'en_us',
  screenEnvironment: 'device',
  secondsDelayB4ResultScreen: 0,
  secondsDelayGetBalance: 5,
  ovkTimeoutNumberOfRetries: 3,
  ovkTimeoutPeriodInSeconds: 15,
  soundStartDisabled: false,
  fixedConfigurationSpotPrice: false,
  gameType: 'ticketReady',
  revealHeightToUse: 5,
  harnwickUIBarHeight: 5,
  revealWidthToUse: 10,
  urlOVKWagerSuffix: '/api/v2/einstant-games/wager/',
  urlOVKRevealSuffix: '/api/v2/einstant-games/reveal/',
  urlOVKAccountSuffix: '/api/v2/players/self/account/',
  urlGameFolder: '/crossword',
  urlHarnwickFolder: '/harnwick2',
  sessionTimeOutInMinutes: 10,
  targetDivId: 'game_div_id',
  moveToMoneyButtonEnabledWhilePlaying: true,
  revealVersionId: 1,
  deviceDetails: null,
};

interface EinstantsConfig extends GameConfig {
  /** The purchase phases in which a paid game ends with the offer to play again. */
  showBuyReceiptPopupForPhases: number[];
  initializationParameters: typeof initializationParameters;
  displayRemainingPrizes: boolean;
  showCatalogBanner: boolean;
}

/** The instant games that are played in the app. */
export const einstants: EinstantsConfig = {
  classname: 'einstants',
  displayName: 'eInstants',
  productId: 19,
  i18n,
  isEInstants: true,
  allowExternalOverride: true,
  showInLandingPage: true,
  showGameHomePage: true,
  isGameMatrixLoaded: true,
  canBuyNow: true,
  showBuyReceiptPopupForPhases: [1],
  initializationParameters,
  displayRemainingPrizes: false,
  showCatalogBanner: false,
};
