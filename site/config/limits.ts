/** Counts, and amounts in cents. Counts held as text are sent as query values. */
export const limits = {
  maximumShoppingCartItems: 10,
  maximumFavoriteGroups: 10,
  maximumFavoriteWagersPerGroup: 10,
  maximumRecentGameToShow: 4,
  maxDevicesPerUser: 10,
  sideMenuMaxElems: 5,
  appRatePopupWinsValue: 4,
  maximumRandomGeneratorNumber: 1,
  invitationMaxLimit: 5,

  maxEinstantsInCarousel: 6,
  maxEinstantsInLobbyCarousel: 6,
  maxInstantsInCarousel: 6,
  einstantsRecentGamesCount: '2',
  eInstantsWinnersCount: '1',

  secondChanceMaxTickets: 10,
  secondChanceRecentEntriesRetryLimit: 10,

  bigBalanceThreshold: 100,
  gameOverThreshold: 50,
  minAllowedMobileClaimAmount: 60_000,
  maxAllowedMobileClaimAmount: 1_000_000,

  shakeSensitivity: 30,
  zoomLevel: 8,
};
