/*
 * Builds the configuration that the app hands to a game's frame: the files to load, the settings
 * of the controller and of the backend library, and mostly the texts of the dialogs. One entry
 * point picks among three builders, for remote games, for venues and for the rest. The last two
 * start from the same platform parameters and addresses, then override single fields, so the order
 * of the spreads decides which value wins.
 */
import { MobileConfig } from 'site/config/MobileConfig';
import { OnDemandResourcesPlugin } from 'site/core/utils/plugins/OnDemandResourcesPlugin';
import { Session } from 'site/core/utils/session/Session';
import type { LaunchConfiguration } from '../frame/protocol';
import {
  backendParameters,
  buyQuestion,
  controllerParameters,
  type Launch,
  mayPlayEinstants,
  ON_A_PHONE,
  playParameters,
  sessionWarning,
} from './EinstantConfigProviderUtils';

/**
 * Has no slash at its end: the configured file names are appended directly and have to begin with
 * one.
 */
const OWN_LIBRARIES = 'site/game/einstants/libs';

/** Tells the frame what to load and whom to ask. The servers differ in small spellings, and each insists on its own. */
export function getInitializationConfiguration(launch: Launch): LaunchConfiguration {
  // In rgsMode every game is remote. Otherwise the game's own system decides, as 2, "2" or "rgs"
  // in any case; the anchors keep "12" from matching. This is asked before the venue, so a remote
  // game in a venue takes the remote builder as well.
  const isRemote = MobileConfig.rgsMode || /^(2|rgs)$/i.test(String(launch.reveal.gameSystem));
  if (isRemote) return EinstantRGSConfigProvider(launch);
  return MobileConfig.venuo ? EinstantVenuoCGISConfigProvider(launch) : EinstantCGISConfigProvider(launch);
}

function EinstantCGISConfigProvider(launch: Launch): LaunchConfiguration {
  const { reveal, onDemandBaseUrl } = launch;
  const { harnwickFileName, pruvelFileName, serviceHostExact } = MobileConfig;
  const grid = reveal.lotteryGridNumber;
  // The slash ends the wager addresses, giving "/wager/buy/" where a venue has "/wager/buy". The
  // backend's addresses below get the same ending.
  const shared = platformParameters(launch, '/');
  // A downloaded game lies in a folder named by its tag, straight after the base address, which
  // therefore needs its own closing slash.
  const urlGameFolder = onDemandBaseUrl
    ? `${onDemandBaseUrl}reveal-${OnDemandResourcesPlugin._getTagName(reveal)}/`
    : shared.urlGameFolder;
  const [game, backend] = [`${urlGameFolder}game.js`, OWN_LIBRARIES + pruvelFileName];
  // A downloaded game takes the controller from the app's own libraries, any other from the
  // content folder. urlGameFolder is set again after the shared fields, so that the controller
  // looks where game.js was loaded from. With versionId 3 and grid 7 revealVersionId is "3/7";
  // without a grid it is just 3, and the backend's gridNumber is null.
  return {
    assetsToEmbed: onDemandBaseUrl
      ? [OWN_LIBRARIES + harnwickFileName, backend, game]
      : [game, contentFolder(MobileConfig.harnwickFolder) + harnwickFileName, backend],
    configObject: {
      ...shared,
      ...ON_A_PHONE,
      urlGameFolder,
      harnwickFlow: MobileConfig.harnwickPhase,
      clientId: 'Einstants',
      lightRegistration: hasLevelBeside('full'),
      revealVersionId: grid ? `${reveal.versionId}/${grid}` : reveal.versionId,
      ovkRequestHeaders: {
        'x-site-id': MobileConfig['x-site-id'],
        'X-DISPLAY-TYPE': 'Mobile',
        'x-game-system': 'gis',
        'X-GEO-TOKEN': '',
      },
      moveToMoneyButtonEnabledWhilePlaying: false,
      fixedConfigurationSpotPrice: Boolean(grid),
    },
    configJBC: {
      ...backendParameters('cgis', { 'X-GEO-TOKEN': '' }),
      ...platformAddresses('/'),
      gridNumber: grid || null,
      isUserAuthorized: Session.isAuthenticated(),
      urlOAuthEndpoint: '',
      urlOVKBase: serviceHostExact,
      isAnalyticsEnabled: MobileConfig.geocomply?.analyticsEnabled ?? false,
    },
    confirmationPopup: { content: buyQuestion(reveal) },
    sessionWarningPopup: { content: sessionWarning(shared.sessionTimeOutInMinutes) },
  };
}

function EinstantVenuoCGISConfigProvider(launch: Launch): LaunchConfiguration {
  const { venueAccountHost, venueOAuthHost, venueServiceHost } = MobileConfig;
  const shared = platformParameters(launch);
  const libraries = shared.urlHarnwickFolder;
  // Spreading false adds nothing, so a signed-in player gets no demosB4Move2MoneyButton from here.
  // No dialog texts are given, and the frame then leaves the contents of both dialogs empty.
  return {
    assetsToEmbed: [`${libraries}Harnwick2.js`, `${libraries}PruvelJYOnPremise.js`, `${shared.urlGameFolder}game.js`],
    configObject: {
      ...shared,
      ...(!Session.isAuthenticated() && { demosB4Move2MoneyButton: -1 }),
      ...(MobileConfig.disableEinstantsWagering && { moveToMoneyButtonEnabledWhilePlaying: false }),
      lightRegistration: hasLevelBeside('anonymous', 'full'),
      wagerType: launch.ticket.wagerType,
      urlOVKAccount: venueAccountHost + shared.urlOVKAccountSuffix,
      ovkRequestHeaders: { 'x-site-id': MobileConfig['x-site-id'], 'x-game-system': 'gis' },
    },
    configJBC: {
      ...backendParameters('cgis'),
      ...platformAddresses(),
      gridNumber: launch.reveal.lotteryGridNumber,
      urlOAuthEndpoint: `${venueOAuthHost}/api/v1/oauth`,
      urlOVKBase: venueServiceHost,
    },
  };
}

function EinstantRGSConfigProvider(launch: Launch): LaunchConfiguration {
  const { rgsMode, rgsEinstanceHostExact, einstanceHostExact } = MobileConfig;
  const { externalId = '' } = launch.reveal;
  // Only wagers and account calls change hosts here; the files come from the remote host in either
  // mode.
  const wagerHost = rgsMode ? rgsEinstanceHostExact : einstanceHostExact;
  const base = controllerParameters(wagerHost);
  // The backend is given the very addresses that the controller has, so both talk to the same
  // host.
  const { urlOVKAccount, urlOVKReveal, urlOVKWagerBuy, urlOVKWagerTry } = base;
  const files = `${rgsEinstanceHostExact}/eInstant`;
  const urlGameFolder = `${files}/${encodeURIComponent(externalId)}/`;
  const [urlHarnwickFolder, urlPruvelFolder] = [`${files}/newHarnwick/`, `${files}/pruvel`];
  return {
    assetsToEmbed: [
      `${urlHarnwickFolder}Harnwick.js`,
      `${urlGameFolder}game.js`,
      `${urlPruvelFolder}/pruvelRGS.js`,
      `${urlPruvelFolder}/customjs/portal/custom.js`,
    ],
    configObject: {
      ...base,
      ...playParameters(launch),
      urlGameFolder,
      urlHarnwickFolder,
      urlOAuthLogin: rgsEinstanceHostExact,
      ovkRequestHeaders: { 'x-site-id': MobileConfig['x-site-id'] },
    },
    configJBC: {
      ...backendParameters('rgs', {}, { externalId }),
      ...{ urlOVKAccount, urlOVKReveal, urlOVKWagerBuy, urlOVKWagerTry, urlHarnwickFolder, urlPruvelFolder },
      clientId: 'Einstants',
      ovkTimeoutPeriodInSeconds: 60,
      urlOVKClose: `${wagerHost}/v2/einstant-games/close/`,
    },
    confirmationPopup: { content: buyQuestion(launch.reveal) },
  };
}

/** What the games of the lottery's own platform share, inside a venue and outside. */
function platformParameters(launch: Launch, wagerPathEnd?: string) {
  const { id, versionId } = launch.reveal;
  // A suspended launch overrides harnwickPhase with 1, after the controller's own parameters. The
  // frame adds its purchase functions to the controller only for phase 2, so such a game goes
  // without them.
  return {
    ...controllerParameters(MobileConfig.einstanceHostExact, wagerPathEnd),
    ...playParameters(launch),
    ...(launch.suspended && { harnwickPhase: 1 }),
    aclEinstants: mayPlayEinstants(),
    urlGameFolder: `${contentFolder(`${id}-${versionId}`)}/`,
    urlHarnwickFolder: `${contentFolder(MobileConfig.harnwickFolder)}/`,
  };
}

/**
 * The spelling of clientId differs from the "Einstants" used elsewhere in these configurations, so
 * the two can't be merged into one constant.
 */
function platformAddresses(wagerPathEnd = '') {
  const games = `${MobileConfig.einstanceHostExact}/api/v2/einstant-games`;
  return {
    clientId: 'EInstants',
    urlOVKAccount: `${MobileConfig.serviceHostExact}/api/v2/players/self/account`,
    urlOVKReveal: `${games}/reveal`,
    urlOVKWagerBuy: `${games}/wager/buy${wagerPathEnd}`,
    urlOVKWagerTry: `${games}/wager/try${wagerPathEnd}`,
  };
}

/**
 * Id 12 with version 3 gives a path ending in "/reveals/12-3". The closing slash is left to the
 * caller, since some append a file name that brings its own.
 */
const contentFolder = (name: string) =>
  `${MobileConfig.revealHostExact}/content/dam/einstants/reveals/${encodeURIComponent(name)}`;

/**
 * True for a signed-in player who has none of the given levels, and false for everyone who isn't
 * signed in.
 */
const hasLevelBeside = (...levels: string[]) =>
  Session.isAuthenticated() && !levels.some(Session.hasRegistrationLevelName);
