/*
 * Starts the app in two rounds. `initialize` goes through `steps`, which set up requests, session,
 * listeners, routers and packages; one of them subscribes to the start event and asks for it at
 * once, and that event runs `appStart`, where the history begins. Steps are called in the order
 * listed, but none is waited for, so what one does after its first await overlaps with those
 * behind it. A step that throws or rejects is logged and holds up nothing. The steps share
 * `options`, with the panels for the routers, and `mobileapp`, with the routers and the state.
 */
import { MobileConfig } from 'site/config/MobileConfig';
import { SiteAnalyticsManager } from 'site/core/analytics/SiteAnalyticsManager';
import { history } from 'site/core/framework';
import { mobileapp } from 'site/core/mobileapp';
import type { StartOptions } from 'site/core/routers/BaseRouter';
import { gateKeepers } from 'site/core/routers/gateKeepers';
import { afterStart } from 'site/core/utils/afterStart';
import { NavigationUtils } from 'site/core/utils/common/NavigationUtils';
import { hasNetworkAccess, isIOSPlatform } from 'site/core/utils/common/platform';
import { UserActionsLearner } from 'site/core/utils/common/UserActionsLearner';
import { GeoLocationService } from 'site/core/utils/geo/GeoLocationService';
import { loader } from 'site/core/utils/loader/Loader';
import { NavigationManager } from 'site/core/utils/managers/NavigationManager';
import { PopupViewManager } from 'site/core/utils/managers/PopupViewManager';
import { VoiceCommandsManager } from 'site/core/utils/managers/VoiceCommandsManager';
import { GlobalMessageNotifier } from 'site/core/utils/messages/GlobalMessageNotifier';
import { MessageBus } from 'site/core/utils/messages/MessageBus';
import { NativeViewBridge } from 'site/core/utils/nativeview/NativeViewBridge';
import { type BlackListRule, DeviceBlackList } from 'site/core/utils/plugins/DeviceBlackList';
import { DevicePermissionsPlugin } from 'site/core/utils/plugins/DevicePermissionsPlugin';
import { phonePlugin } from 'site/core/utils/plugins/phone';
import { phoneReady } from 'site/core/utils/plugins/phoneReady';
import { scannerSettings } from 'site/core/utils/scanner/scannerSettings';
import { atLogout } from 'site/core/utils/session/ofPlayer';
import { Session } from 'site/core/utils/session/Session';
import { SessionTimer } from 'site/core/utils/session/SessionTimer';
import { sharedSession } from 'site/core/utils/session/sharedSession';
import { tellOfPayment } from 'site/core/utils/session/tellOfPayment';
import { keepWebPagesOutside } from 'site/core/views/openLink';
import { pageVisit } from 'site/core/views/pageVisit';
import { bringLostPictures } from 'site/core/views/pictures';
import { type SharingPatterns, sharingContent } from 'site/core/widgets/sharingContent';
import { GameFlowConfigurationManager } from 'site/game/common/utils/rules/GameFlowConfigurationManager';
import { CartRouter } from 'site/game/flows/wizard/main';
import { texts } from 'site/nls/firstTexts';
import { ExternalContentManagerFactory } from 'site/packages/cms/core/ExternalContentManagerFactory';
import { startPush } from 'site/packages/pushnotifications/startPush';
import { AjaxInit } from './AjaxInit';
import { AppRouter } from './AppRouter';
import { followColdStart, followLinks, followPendingUrl } from './deepLinks';
import { followFocusedSlides } from './focusedSlides';
import { loadAfterStart } from './loadAfterStart';
import { PackageInit } from './PackageInit';
import { Panels } from './Panels';
import { markOrientation, markScrolling } from './pageMarks';
import { onDeviceReady, onPause, takeHandedData } from './phoneLifecycle';
import { followRepeatedLinks } from './repeatedLinks';
import { holdSecondTaps } from './secondTaps';
import { followTextZoom, restoreTextSize } from './textSize';

const { EVENTS } = MessageBus;
/**
 * drawHeader fills in `panels` on this same object, so it has to run before the first router is
 * made, or that one starts with an empty list.
 */
const options: StartOptions = { panels: [] };

type Steps = Record<string, () => unknown>;

/** In this order. A step that fails is logged, and the app starts without it. */
const steps: Steps = {
  // Goes first, so that the requests of later steps already get their timeout and token.
  decorateRequests: () => AjaxInit.initialize(),
  // The session gets a function instead of the module, so this step by itself imports nothing.
  connectSession: () => Session.connect(() => import('site/packages/player/session/platformSession')),
  openNamespace,
  learnActions: () => UserActionsLearner.initialize(),
  followLinks,
  markScrolling,
  followSecondTaps,
  followRepeatedLinks,
  keepWebPagesOutside,
  bringLostPictures,
  followFocusedSlides,
  silenceConsole,
  followPhone,
  checkForMaintenance: () => gateKeepers.maintenance.checkCMSMaintenanceMode(),
  tellSelfExclusion,
  askForDeviceRules: () => DeviceBlackList.initialize(readDeviceRules),
  handOverSharingContent,
  offerScannerSettings,
  tidyContent,
  openPopups: () => PopupViewManager.registerEvents(),
  drawHeader,
  makeAppRouter,
  followSession,
  noticeMissingNetwork,
  startGames: () => GameFlowConfigurationManager.initialize(),
  startPackages: () => PackageInit.initialize(options),
  makeGameRouter,
  putHomeFirst,
  resumeSession: sharedSession.autoLogin,
  markOrientation,
  restoreTextSize,
  startApp,
  followPendingUrl,
  locateBrowser,
  profileDevice,
  loadContent: () => loadAfterStart(async () => ExternalContentManagerFactory.preload()),
  startPush: () => loadAfterStart(startPush),
  overrideContent,
  lookForUpdate,
};

/** Once everything stands that the first screen needs. */
const appStart: Steps = {
  reportVisit: () => SiteAnalyticsManager.setup(Session),
  showFirstScreen: () => history.start(),
  askForNotices,
  countCart: () => MessageBus.publish(EVENTS.HEADER_UPDATE_CART_ITEM_COUNT),
  followColdStart,
  tellWinner,
};

/**
 * Returns before the asynchronous steps are done, and gives no sign of when they are.
 */
export function initialize() {
  take(steps);
}

function take(listed: Steps) {
  // Each step runs up to its first await before the next one begins. What a later step relies on
  // must therefore be done in that first stretch, as drawHeader does with the panels.
  for (const [name, step] of Object.entries(listed)) void attempt(name, step);
}

async function attempt(name: string, step: () => unknown) {
  try {
    // The await brings both kinds of failure to the catch: a throw on the spot and a promise that
    // rejects later.
    await step();
  } catch (error) {
    console.error(`[start] ${name} failed`, error);
  }
}

/** Whatever asked for the start before this was too early; it comes now in any case. */
function startApp() {
  // The handler takes itself off before anything else, so a second event finds no listener and the
  // screens start once.
  MessageBus.subscribe(EVENTS.APP_START, undefined, function startOnce() {
    MessageBus.unsubscribe(EVENTS.APP_START, startOnce);
    // From here on requestAppStart publishes nothing more, and a later 'deviceready' or 'resume'
    // gets only as far as followTextZoom there.
    mobileapp.state = 'appStart';
    mobileapp.canHandleNotification = true;
    take(appStart);
  });
  requestAppStart();
}

/** The phone's events come at any time and more than once. */
function requestAppStart() {
  if (mobileapp.state !== 'appStart') MessageBus.publish(EVENTS.APP_START);
  followTextZoom();
}

function openNamespace() {
  const { body } = document;
  if (window.platform) body.classList.add(isIOSPlatform() ? 'iOS' : 'android');
  MobileConfig.screenHeight = window.innerHeight;
  if (isIOSPlatform()) MobileConfig.blePeripheralMode = false;
  Object.assign(mobileapp, {
    loader,
    NativeViewBridge,
    lang: navigator.language || 'en',
    i18n: { common: texts },
    registration: { firstTime: true },
    keno: { fromKenoNextDraw: false },
  });
}

function silenceConsole() {
  // Only an explicit false silences the console; a missing setting leaves it alone. Once it is
  // silent, the failures that `attempt` logs can't be seen either.
  if (MobileConfig.debugMode !== false) return;
  for (const operation of ['log', 'info', 'debug', 'warn', 'error'] as const) console[operation] = () => {};
}

function followPhone() {
  document.addEventListener('deviceready', requestAppStart);
  document.addEventListener('deviceready', onDeviceReady);
  document.addEventListener('resume', onResume);
  document.addEventListener('pause', onPause);
  MessageBus.subscribe(EVENTS.CONTENT_SHOWN, undefined, async function hideSplashScreen() {
    MessageBus.unsubscribe(EVENTS.CONTENT_SHOWN, hideSplashScreen);
    // Content may show before the phone's plug-ins are there. Without the wait the lookup could
    // find no splash screen plug-in, and `?.` would pass over that in silence, with the splash
    // screen still up.
    await phoneReady;
    phonePlugin('splashScreen')?.hide();
  });
}

function onResume() {
  followPendingUrl();
  takeHandedData();
  // The pending link and the handed data are taken over in any case; without network everything
  // below is left out, and the message of the missing connection goes out instead.
  if (!hasNetworkAccess()) return noticeMissingNetwork();
  requestAppStart();
  VoiceCommandsManager.getActivatedShortcut();
  if (Session.playerData) MessageBus.publish(EVENTS.HEADER_UPDATE_SESSION_TIMER);
  void Session.resumeKept();
  // The old copies go first, so that the preload after it brings new ones.
  tidyContent();
  ExternalContentManagerFactory.preload();
  void overrideContent();
  void lookForUpdate();
}

/** What each run reads anew goes before anybody asks for it. Without network the last copies are better than none. */
function tidyContent() {
  if (!hasNetworkAccess()) return;
  ExternalContentManagerFactory.flushCache();
  ExternalContentManagerFactory.verifyCache();
}

/** A page that draws itself anew takes no other's place: whoever taps in it goes on. */
function followSecondTaps() {
  const noteArrival = holdSecondTaps();
  let known: object | undefined;
  MessageBus.subscribe(EVENTS.CONTENT_SHOWN, undefined, function noteNewPage() {
    const visit = pageVisit.current();
    // Visits are compared by identity: the same object means the same page drawn again, while the
    // first page differs from undefined and counts as an arrival.
    if (visit !== known) noteArrival();
    known = visit;
  });
}

/** Comes after the packages, since a later router wins where two know an address. */
function makeGameRouter() {
  mobileapp.routers = { ...mobileapp.routers, CartRouter: new CartRouter(options) };
}

/** The latest route is tried first: the usual start then needn't try two hundred others. */
function putHomeFirst() {
  // AppRouter already takes any address with '*actions'. This entry for the empty one is added
  // after the routes of all the others, so the step has to stay behind those that make routers.
  mobileapp.routers.AppRouter.route('', 'showLandingPage');
}

function noticeMissingNetwork() {
  if (!hasNetworkAccess()) MessageBus.publish(EVENTS.NETWORK_NO_CONNECTION_MODE_ON);
}

/** Every resume takes over what has been published meanwhile. */
async function overrideContent() {
  if (!MobileConfig.allowContentOverride) return;
  // Imported only past the switch, so where overriding is off this module isn't loaded from here.
  const { AppConfigurationContentOverrider } = await import('site/packages/cms/core/AppConfigurationContentOverrider');
  AppConfigurationContentOverrider.register();
  await AppConfigurationContentOverrider.forceContentRefresh();
}

async function lookForUpdate() {
  if (!window.platform || !MobileConfig.update.enabled) return;
  const { UpdateManager } = await import('site/packages/forceUpdate/utils/UpdateManager');
  // A failed check ends here, because onResume calls this function without waiting for it or
  // catching anything.
  await UpdateManager.checkForUpdate().catch((error) => console.warn('[start] no version file', error));
}

/** They speak of versions and models, which the phone can't tell before its plug-ins are there. */
async function readDeviceRules(): Promise<BlackListRule[]> {
  await phoneReady;
  const { deviceBlackList } = MobileConfig.cms.endPoints;
  const content = await ExternalContentManagerFactory.getContent(deviceBlackList, false, { quiet: true });
  return content.first()?.get('devices') ?? [];
}

function handOverSharingContent() {
  // Only the function is handed over now; the content is asked for each time `read` is called, and
  // not by this step.
  sharingContent.read = async () => {
    const { socialSharingContent } = MobileConfig.cms.endPoints;
    const content = await ExternalContentManagerFactory.getContent(socialSharingContent, false, { quiet: true });
    return content.map(({ attributes }) => attributes as unknown as SharingPatterns);
  };
}

function offerScannerSettings() {
  scannerSettings.read = async () => {
    const content = await ExternalContentManagerFactory.getContent(MobileConfig.cms.endPoints.barcodeScanner);
    return content.first()?.get('config');
  };
}

function tellSelfExclusion() {
  // Both events bring the same alert. The second also resets the navigation and passes '#' as the
  // address to go to, while the first passes none.
  const tell = (redirectUrl?: string) =>
    GlobalMessageNotifier.showAlert(texts.selfExcludedPlayerMessage, texts.selfExcludedPlayerTitle, redirectUrl);
  // Wrapped in a function of its own, so that data sent with the event isn't taken for the
  // redirect address.
  MessageBus.subscribe(EVENTS.SELF_EXCLUDED_PLAYER_NO_RELOAD, undefined, () => tell());
  MessageBus.subscribe(EVENTS.SELF_EXCLUDED_PLAYER, undefined, () => {
    NavigationManager.reset();
    tell('#');
  });
}

function followSession() {
  // Gives back a listener instead of loading at once: whether a player is signed in is asked at
  // each event, so one that comes after a logout loads nothing.
  const refresh = (load: () => Promise<unknown>) => () => {
    if (Session.isAuthenticated()) load().catch((error) => console.warn('[Session] not refreshed', error));
  };
  MessageBus.subscribe(EVENTS.REFRESH_USER_ACCOUNT, undefined, refresh(Session.loadPlayerAccount));
  MessageBus.subscribe(EVENTS.REFRESH_PLAYER_INFO, undefined, refresh(Session.loadPlayerInfo));
  atLogout(SessionTimer.stop);
  MessageBus.subscribe(EVENTS.SESSION_AUTOLOGIN_ALL_PROCESSES_COMPLETE, undefined, tellOfPayment);
  sharedSession.followTabs();
  // What needs the player mostly comes a tap or two later, and asks for no password by then.
  document.addEventListener('click', () => void Session.resumeKept(), { capture: true });
}

function drawHeader() {
  options.panels = Panels.init();
}

function makeAppRouter() {
  // Sets the whole object anew, so it has to run before the packages and the cart add their
  // routers, which would otherwise be dropped.
  mobileapp.routers = { AppRouter: new AppRouter(options) };
}

/** Not over a page that a link has led to. A player whose notices can't be read hears of them another time. */
async function tellWinner() {
  // A renewal that fails doesn't stop this; whether the player is signed in afterwards decides.
  await Promise.allSettled([afterStart, Session.renewal]);
  // Asked only after the wait, as the player may have signed out or gone to another page
  // meanwhile.
  if (!Session.isAuthenticated() || !NavigationUtils.isHomePage()) return;
  await import('site/packages/player/tolvernClub/utils/WinnerNotificationsManager')
    .then(({ WinnerNotificationsManager }) => WinnerNotificationsManager.handleWinnerNotifications(true))
    .catch((error) => console.warn('[start] no winner notices', error));
}

/** Whatever the player answers, the app goes on. */
async function askForNotices() {
  await phoneReady;
  await DevicePermissionsPlugin.requestPermissions('android.permission.POST_NOTIFICATIONS').catch(() => undefined);
}

/** A phone is asked where it is when a service needs to know. */
function locateBrowser() {
  // Returned so that a rejection, if one comes, reaches `attempt` and is logged.
  if (!window.platform) return GeoLocationService.start();
}

/** Purchases then carry what the lottery's profiler says of the device. */
async function profileDevice() {
  await phoneReady;
  const profiler = phonePlugin('threatMetrix');
  // Stands before the content is asked for, so a device without the plug-in, or a switch that is
  // off, costs no request.
  if (!profiler || !MobileConfig.allowTMX) return;
  const content = await ExternalContentManagerFactory.getContent(MobileConfig.cms.endPoints.threatMetrixContent);
  profiler.configure({ orgId: content.first()?.get('orgId') });
}
