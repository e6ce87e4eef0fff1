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

/** Routes that a flow remembers, to go on there after a detour. */
export const NavigationManager = {
  ...nowhere,

  setLoginSuccessfulUrl(url: Route) {
    NavigationManager.loginSuccessfulUrl = url;
  },
  setRegistrationSuccessfulUrl(url: Route) {
    NavigationManager.registrationSuccessfulUrl = url;
  },
  setBackButtonUrl(url: Route) {
    NavigationManager.backButtonUrl = url;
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
  },
};
