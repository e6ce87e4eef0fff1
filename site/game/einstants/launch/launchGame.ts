/*
 * Starts the game held by `RevealManager`, in an activity of its own on old Android phones and in
 * a frame elsewhere. Before a frame opens, the token is fetched, the screen is turned upright and,
 * where on-demand packages are in use, the package is fetched and served by the phone itself. The
 * configuration is built from the `launch` object only after these steps, as the last of them adds
 * to it. Messages from either kind of game end up in an `EinstantsReceiveMessageManager`.
 */
import { MobileConfig } from 'site/config/MobileConfig';
import { isIOSPlatform } from 'site/core/utils/common/platform';
import { loader, whileWaiting } from 'site/core/utils/loader/Loader';
import { GlobalMessageNotifier } from 'site/core/utils/messages/GlobalMessageNotifier';
import { MessageBus } from 'site/core/utils/messages/MessageBus';
import { OnDemandResourcesPlugin } from 'site/core/utils/plugins/OnDemandResourcesPlugin';
import { WebServerPlugin } from 'site/core/utils/plugins/WebServerPlugin';
import { whileOnPage } from 'site/core/views/pageVisit';
import type { EinstantReveal } from 'site/externalServices/qz/models/EinstantCatalogCollection';
import { EinstantsOAuthServiceManager } from 'site/externalServices/qz/services/v1/EinstantsOAuthServiceManager';
import { RevealManager } from 'site/game/common/managers/RevealManager';
import { format } from 'site/nls/format';
import { texts } from 'site/nls/i18n';
import { parseRecord } from '../frame/json';
import type { LaunchConfiguration } from '../frame/protocol';
import type { EinstantsPurchaseManager } from '../utils/EinstantsPurchaseManager';
import { openGameFrame } from '../views/EinstantPopupView';
import { refreshAfterGame } from './afterGame';
import { getInitializationConfiguration } from './EinstantConfigProviderFactory';
import type { Launch } from './EinstantConfigProviderUtils';
import { EinstantsReceiveMessageManager } from './EinstantsReceiveMessageManager';
import { lockToPortrait, needsOwnActivity, playInOwnActivity } from './gameScreen';
import { closePopup, tellError } from './tellPlayer';

const { EINSTANTS_GAME_POPUP_CLOSED } = MessageBus.EVENTS;
/**
 * Of the app's stored entries only these are copied to the activity; one that a game needs there
 * has to be named here.
 */
const KEYS_FOR_ACTIVITY = ['accessToken', 'accessTokenRefreshPeriod', 'loginTime', 'refreshToken'];

/** The game that the player has chosen. */
export const heldGame = () => RevealManager.getReveal()?.attributes as EinstantReveal;

/** Starts the game that `RevealManager` holds, in whatever this phone runs games in. */
export async function launchGame(manager: EinstantsPurchaseManager, isResumed = false) {
  // Collected before the first wait, so a later change of the try mode or the suspension doesn't
  // alter this launch.
  const launch: Launch = {
    reveal: heldGame(),
    ticket: RevealManager.getTicket().attributes,
    isTry: RevealManager.getIsTryMode(),
    suspended: RevealManager.getSuspendedWO(),
  };
  // The frame takes its token from the store, where that of an earlier player or visitor may still lie.
  await whileOnPage(whileWaiting(EinstantsOAuthServiceManager.getEinstantsOAuthToken()));
  // Leaves before the portrait lock and the on-demand package, which serve only games in a frame.
  if (needsOwnActivity()) return runInOwnActivity(getInitializationConfiguration(launch), manager);

  // May take up to two seconds, as it waits for the phone to have turned.
  await whileOnPage(lockToPortrait());
  if (MobileConfig.odr.enabled && isIOSPlatform() && WebServerPlugin.isAvailable()) {
    // Has to be set before the configuration is built from `launch`, or the game would not be
    // looked for on the phone's own server.
    launch.onDemandBaseUrl = await whileOnPage(serveOnDemandGame(launch, isResumed));
    // The player has already been told why, so the launch just stops.
    if (!launch.onDemandBaseUrl) return;
  }
  const messages = new EinstantsReceiveMessageManager(getInitializationConfiguration(launch), manager);
  openGameFrame(messages.configuration, (message, frame) => messages.receiveMessage(message, frame));
}

async function runInOwnActivity(configuration: LaunchConfiguration, manager: EinstantsPurchaseManager) {
  closePopup();
  const stored = Object.entries({ ...localStorage }).filter(([key]) => KEYS_FOR_ACTIVITY.includes(key));
  try {
    // The wait lasts as long as the game does, and gives a record only if the page left a last
    // message.
    const last = parseRecord(await playInOwnActivity(configuration, Object.fromEntries(stored)));
    // Not awaited, so that a slow balance doesn't hold up the last message.
    void refreshAfterGame();
    if (last && MobileConfig.harnwickPhase === 2) {
      // No frame is passed, since the activity is over; whatever would close or answer one is
      // skipped.
      void new EinstantsReceiveMessageManager(configuration, manager).receiveMessage(last);
    }
  } catch {
    // Covers the switch to the activity and back. The two calls started with `void` are not
    // awaited, so their failures don't end up here.
    tellError('there was an error switching to xwalk');
  }
}

/** Fetches the game's package and gives the address at which the phone serves it; nothing after a failure. */
async function serveOnDemandGame({ reveal, suspended }: Launch, isResumed: boolean) {
  const { downloading, progress, starting } = texts.onDemandResources;
  // Without the progress bar the loader is shown all the same, but with no caption.
  const tell = (caption: string) => loader('show', MobileConfig.odr.showDownloadProgressBar ? caption : undefined);
  tell(downloading);
  try {
    const folder = await OnDemandResourcesPlugin.getResourcePath(reveal, (share) => {
      // The share runs from 0 to 1: 0.426 is told as 43 percent, while 0.996 already rounds to 100
      // and shows the caption for starting.
      const percent = Math.round(100 * share);
      tell(percent === 100 ? starting : format(progress, percent));
    });
    const address = await WebServerPlugin.start(folder);
    // Removing the handler first leaves one subscription even if an earlier game's was never used
    // up.
    MessageBus.unsubscribe(EINSTANTS_GAME_POPUP_CLOSED, cleanupOnDemandResourceGame);
    MessageBus.subscribe(EINSTANTS_GAME_POPUP_CLOSED, undefined, cleanupOnDemandResourceGame);
    return address;
  } catch (error) {
    const hasNoPackage = error === 'INVALID_PATH';
    // A missing package has two special cases: a game no longer on sale gets an alert with its own
    // title, and a resumed one the text that it isn't supported here. Suspension is looked at
    // first.
    if (hasNoPackage && suspended) GlobalMessageNotifier.showAlert(texts.generalError, 'Suspended Work Order');
    else tellError(hasNoPackage && isResumed ? texts.eInstantUnfishedGameNotSupported : texts.generalError);
    return undefined;
  } finally {
    loader('hide');
  }
}

/**
 * Gives up its own subscription, so that it runs once for each served game. A server that won't
 * stop is only logged, as the game is over anyway.
 */
function cleanupOnDemandResourceGame() {
  MessageBus.unsubscribe(EINSTANTS_GAME_POPUP_CLOSED, cleanupOnDemandResourceGame);
  WebServerPlugin.stop().catch((error) => console.warn('[einstants] the server goes on', error));
}
