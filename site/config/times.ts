import { HOUR, MINUTE, SECOND } from './durations';

/** All in milliseconds. */
export const times = {
  ajaxTimeout: { default: MINUTE, registration: MINUTE },
  maintenanceModePollingTime: 20 * SECOND,
  noNetworkConnectionModePollingTime: 20 * SECOND,
  transactionPollingStartingDelay: 500,
  secondChanceRecentEntriesCallbackTimeout: SECOND,
  delayForHidingLoader: 400,
  delayForDisplayingSuccessMessage: 300,
  sessionDurationForDrawGames: HOUR,
  apiCacheTTL: {
    drawGames: MINUTE,
    drawGamesStatistics: 5 * MINUTE,
    eInstantsCatalogApi: 5 * MINUTE,
    instantTicketsCatalogApi: 5 * MINUTE,
    subscriptionParameters: HOUR,
  },
  bleAdvertisementTimeout: 10 * SECOND,
  bleAcknowledementTimout: 10 * SECOND,
};
