import { MobileConfig } from 'site/config/MobileConfig';
import { $, history } from 'site/core/framework';
import { mobileapp } from 'site/core/mobileapp';
import { NavigationUtils } from 'site/core/utils/common/NavigationUtils';
import { loader } from 'site/core/utils/loader/Loader';
import { NavigationManager } from 'site/core/utils/managers/NavigationManager';
import { GlobalMessageNotifier } from 'site/core/utils/messages/GlobalMessageNotifier';
import { MessageBus } from 'site/core/utils/messages/MessageBus';
import { askBack } from 'site/core/utils/session/askBack';
import { Permission, Session } from 'site/core/utils/session/Session';
import { pageVisit } from 'site/core/views/pageVisit';
import { texts } from 'site/nls/firstTexts';
import { gateKeepers } from './gateKeepers';

const TERMS_PAGE = 'player/tandc';

/** The route for which the platform is being asked. */
let triedFor: string | undefined;

export interface GatedRouter {
  permission: string;
  permissions(): Record<string, string>;
  network(): Record<string, 'offline' | 'online'>;
  permissionDenied(): void;
}

/** Decides about a route that matched, and sends the player elsewhere when it may not run. */
export const mayRun = (router: GatedRouter, pattern: string) =>
  passesNetwork(router, pattern) &&
  passesMaintenance(pattern) &&
  passesConsents(pattern) &&
  isPermitted(router, pattern);

const isPage = (url: string, pattern: string) => url.slice(1) === pattern;

function passesNetwork(router: GatedRouter, pattern: string): boolean {
  const { network } = gateKeepers;
  if (!network.hasNetworkAccess || isPage(network.noNetworkConnectionPageUrl, pattern)) return true;
  const route = NavigationUtils.getCurrentRoute();
  const worksOffline = router.network()[pattern] === 'offline' || route === network.pageBefore;
  network.redirectCurrentRouteOnOffline(!worksOffline);
  if (worksOffline) return true;
  const before = pageVisit.address();
  if (mobileapp.backbutton) network.pageBefore = undefined;
  else if (before !== network.noNetworkConnectionPageUrl) network.pageBefore = before;
  network.awaitedPageUrl = route;
  NavigationUtils.replace(network.noNetworkConnectionPageUrl);
  return false;
}

/** Without network its page wins, so that the two pages don't send the player to each other. */
function passesMaintenance(pattern: string): boolean {
  const { maintenance, network } = gateKeepers;
  if (network.hasNetworkAccess || !maintenance.isMaintenanceModeInProgress()) return true;
  if (isPage(maintenance.maintenancePageUrl, pattern)) return true;
  NavigationUtils.replace(maintenance.maintenancePageUrl);
  return false;
}

/** New terms are accepted before anything else; they can be read meanwhile. */
function passesConsents(pattern: string): boolean {
  const { consents, network } = gateKeepers;
  if (pattern === TERMS_PAGE || network.hasNetworkAccess || !Session.isAuthenticated()) return true;
  const { EVENTS } = MessageBus;
  if (consents.hasNewVersionOfTermsAndConditions()) {
    const $el = $('#pageContent .view-content').first();
    MessageBus.publish(EVENTS.OPEN_TERMS_AND_CONDITIONS_POPUP, { $el, createElPopupSelector: '#tandcPopup' });
  } else if (consents.hasNewVersionOfPrivacyPolicy()) {
    const { registrationLevels, consents: ids } = MobileConfig;
    const isFull = Session.hasRegistrationLevelName(registrationLevels.FULL);
    MessageBus.publish(EVENTS.OPEN_PRIVACY_POLICY_POPUP, {
      createElTemplateParams: { lastUpdatedTime: true },
      privacyPolicyConsentId: isFull ? ids.fullPrivacyPolicyId : ids.lightPrivacyPolicyId,
    });
  } else {
    return true;
  }
  $('#disablePageDiv').hide();
  pageVisit.remain();
  return false;
}

function isPermitted(router: GatedRouter, pattern: string): boolean {
  // The platform may say otherwise by now. It is asked once for each time that the player asks for the page.
  const route = NavigationUtils.getCurrentRoute();
  const isFirstTry = route !== triedFor;
  if (isFirstTry) void Session.resumeKept();
  const words = router.permissions()[pattern] ?? router.permission;
  const permission = Session.hasPermission(words);
  if (permission === Permission.ALLOWED) {
    pageVisit.announce(!MobileConfig.anonymousUserPermissions.some((word) => words.split(' ').includes(word)));
    return true;
  }
  const answer = Session.renewal ?? (isFirstTry && permission === Permission.UPGRADE && Session.readAgain());
  triedFor = answer ? route : undefined;
  if (answer) {
    void runAgainAfter(answer);
    return false;
  }
  if (Session.hasRunOut() && pageVisit.hasBegun()) {
    if (Session.needsSignIn()) askBack(pageVisit.isOfPlayer());
    else stay();
    return false;
  }
  const { EVENTS } = MessageBus;
  if (permission === Permission.SIGN_IN) {
    const loginSuccessfulUrl = NavigationUtils.getCurrentRoute();
    NavigationManager.setLoginSuccessfulUrl(loginSuccessfulUrl);
    MessageBus.publish(EVENTS.OPEN_LOGIN_POPUP, { loginSuccessfulUrl });
  } else if (permission === Permission.UPGRADE) {
    MessageBus.publish(EVENTS.OPEN_UPGRADE_ACCOUNT_POPUP, { upgradeSuccessfulUrl: route });
    NavigationManager.reset();
  }
  router.permissionDenied();
  return false;
}

/** The page can't come just now: nobody could tell whether the player may see it. */
function stay() {
  pageVisit.keepAt();
  const { generalError, failureCallbackGenericTitle } = texts;
  GlobalMessageNotifier.showAlert(generalError, failureCallbackGenericTitle);
}

/** A player who stayed signed in may be known a moment after the start only. */
async function runAgainAfter(answer: Promise<void>) {
  const route = NavigationUtils.getCurrentRoute();
  loader('show');
  await answer.catch(() => undefined);
  loader('hide');
  if (route === NavigationUtils.getCurrentRoute()) history.loadUrl();
}
