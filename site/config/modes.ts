export const modes = {
  environment: 'prod',
  appMode: 'baseline',
  appName: 'QZMobileApp',

  debugMode: false,
  debugManager: false,
  allowLogGrabber: false,
  enableBleTestpage: false,
  externalServiceManagerMockEnabled: false,
  /** Faults that a tester asked for, by name. */
  dynamicMockLoader: {} as Record<string, boolean>,

  mockTicketInquiry: false,
  mockTicketInquiryType: 'LOCAL_SERVER',
  mockClaims: false,

  /** Inner height of the web view, measured at the start. */
  screenHeight: 0,
  useNativePageTransitions: true,
  /** How the balls of a new play come in: "ROLL", "BOUNCE" or "SPINNER". */
  betslipQPAnimationType: 'ROLL',
};
