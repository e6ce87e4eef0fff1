const second = 1000;
const minute = 60 * second;
const hour = 60 * minute;

/** All in milliseconds. */
export const times = {
  ajaxTimeout: { default: minute, registration: minute },
  maintenanceModePollingTime: 20 * second,
  noNetworkConnectionModePollingTime: 20 * second,
  transactionPollingStartingDelay: 500,
  secondChanceRecentEntriesCallbackTimeout: second,
  delayForHidingLoader: 400,
  delayForDisplayingSuccessMessage: 300,
  sessionDurationForDrawGames: hour,
  apiCacheTTL: {
    drawGames: minute,
    drawGamesStatistics: 5 * minute,
    eInstantsCatalogApi: 5 * minute,
    instantTicketsCatalogApi: 5 * minute,
    subscriptionParameters: hour,
  },
  bleAdvertisementTimeout: 10 * second,
  bleAcknowledementTimout: 10 * second,
};
