type Route = string | undefined;

const nowhere = {
  loginSuccessfulUrl: undefined as Route,
  registrationSuccessfulUrl: undefined as Route,
  backButtonUrl: undefined as Route,
  cancelButtonUrl: undefined as Route,
  paymentOptionsUrl: undefined as Route,
  playslipBarcodeUrl: undefined as Route,
  optinSuccessfulUrl: undefined as Route,
};

/** The kind of screen that `backButtonUrl` belongs to, and the address that waits for the next one. */
let owner: unknown;
let leftForNext: Route;

/** Routes that a flow remembers, to go on there after a detour. */
export const NavigationManager = {
  ...nowhere,

  setLoginSuccessfulUrl(url: Route) {
    NavigationManager.loginSuccessfulUrl = url;
  },
  setRegistrationSuccessfulUrl(url: Route) {
    NavigationManager.registrationSuccessfulUrl = url;
  },
  /** Sets or clears the way back of the screen that is open, over one that was left for it. */
  setBackButtonUrl(url: Route) {
    NavigationManager.backButtonUrl = url;
  },
  /** Gives the screen that opens next its way back. */
  leaveBackButtonUrl(url: Route) {
    leftForNext = url;
  },
  /** A way back belongs to one screen, which keeps it until another opens. */
  screenOpens(screen: unknown) {
    if (screen !== owner || leftForNext) NavigationManager.backButtonUrl = leftForNext;
    owner = screen;
    leftForNext = undefined;
  },
  setCancelButtonUrl(url: Route) {
    NavigationManager.cancelButtonUrl = url;
  },
  setPaymentOptionsUrl(url: Route) {
    NavigationManager.paymentOptionsUrl = url;
  },
  setPlayslipBarcodeUrl(url: Route) {
    NavigationManager.playslipBarcodeUrl = url;
  },
  setOptinSuccessfulUrl(url: Route) {
    NavigationManager.optinSuccessfulUrl = url;
  },

  reset() {
    Object.assign(NavigationManager, nowhere);
    leftForNext = undefined;
  },
};
