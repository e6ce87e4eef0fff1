/** The app reads none of these: they travel to the host application with the rest of the record. */
export const carriedKeys = {
  allowDynamicAppConfig: true,
  allowDynamicMockLoader: true,
  allowQRCodeGenerator: true,
  allowAnonymousFavorites: true,
  allowInstantTicket: true,
  allowExtendedPlay: true,
  allowDataAccuracy: true,
  fourDigitsSSNMode: true,
  useLegacyKenoAnimation: true,
  loaderTheme: 'default',
  scanner: 'misnap',
  activationURL: '/content/portal/en/activate-account.html',

  maxInstantsInLobbyCarousel: 6,
  maxTransactionsPolls: 7,
  maxPrizeAtRetailer: 599,
  gameHistoryDays: 7,
  gameHistoryMaxAllowedDays: 365,
  player: { MaxBankAccountsNumber: 1, MaxCashOutLimit: 200_000 },

  bleWageringEnabled: false,
  displayBleWageringOutput: false,
  bleDeviceName: 'Retail Beacon',
  bleScanningTimeout: 5000,
  fakeBleServiceManager: false,

  pushNotificationsMockEnabled: false,
  mockResponseTime: 250,
  mockClaimsHost: 'http://localhost:8000/api/v1',
  mockTicketInquiryTypes: ['REMOTE_SERVER', 'LOCAL_SERVER', 'MOCK'],

  groupPlay: { gameNames: ['powerball', 'megamillions', 'lotto', 'eurojackpot', 'euromillions'] },
  tolvernTicketEntryType: { BRM: 'brassmoor', GLF: 'glimmerfold' },
  transactionsHistoryPage: {
    tabs: {
      list: [
        { id: 'transactions', title: 'Transactions' },
        { id: 'orders', title: 'Orders' },
        { id: 'games', title: 'Games' },
      ],
    },
  },
};
