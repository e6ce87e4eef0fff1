import type { BackendParameters } from '../libs/backend/JBackendCommService';
import { injectAssets } from './assets';
import * as dialogs from './dialogs';
import { isOwnOrigin, type LaunchConfiguration, readMessage } from './protocol';
import { closeAndPass, closeApp, passData } from './toApp';

const LOOK_FOR_GAME_EVERY = 250;
/** In milliseconds. The only way out is the game's own, so a game that never draws itself would trap the player. */
const LONGEST_START = 90_000;

/** One page holds one game. */
let hasGame = false;
let givingUp: ReturnType<typeof setTimeout> | undefined;

const element = (id: string) => document.getElementById(id) as HTMLElement;
const hasDrawn = () => element('game_div_id').childElementCount > 0;
const isFromParent = ({ source, origin }: MessageEvent) => source === window.parent && isOwnOrigin(origin);

function fail(errorCode = '', xhr?: string) {
  closeAndPass({ message: 'error', data: { code: errorCode, errorCode, textMsg: 'Some error occurred', xhr } });
}

/** Hears the app. The bridge hands its configuration over by a call. */
export async function receiveMessage(event: MessageEvent | { data: LaunchConfiguration }) {
  if (event instanceof Event && !isFromParent(event)) return;
  if (readMessage(event.data).message === 'confirmCartPurge') return dialogs.openCartPurgeConfirmationPopup();
  const configuration: LaunchConfiguration | undefined = event.data;
  if (hasGame || !Array.isArray(configuration?.assetsToEmbed)) return;
  hasGame = true;
  givingUp = setTimeout(() => hasDrawn() || fail('GENERIC'), LONGEST_START);
  element('buyConfirmationDialogContent').innerHTML = configuration.confirmationPopup?.content ?? '';
  element('sessionWarningDialogContent').innerHTML = configuration.sessionWarningPopup?.content ?? '';
  try {
    await injectAssets(configuration.assetsToEmbed);
  } catch (error) {
    console.warn('[frame]', error);
    return fail('GENERIC');
  }
  hideLoader();
  launchGame(configuration);
}

/** In an activity the page is its own parent, and hands on what a controller of version 1 posts there. */
export function receiveMessageFromHarnwick(event: MessageEvent) {
  if (!isFromParent(event)) return;
  const message = readMessage(event.data);
  if (message.message === 'close') closeApp();
  else if (message.message === 'error') closeAndPass(message);
  else fail('GENERIC');
}

/** The scripts that were loaded decide which version of the controller it is. */
export function launchGame({ configObject, configJBC }: LaunchConfiguration) {
  try {
    if (configObject.harnwickPhase === 2) {
      dialogs.play.gameMode = configObject.wagerType;
      configObject.playerWantsToBuyFunction = dialogs.openPurchaseConfirmPopupHarnwick1;
      configObject.playerMovedToMoneyGameFunction = dialogs.playerMovedToMoneyGameFunction;
    }
    const controller = new window.vbq!.lib!.Harnwick!();
    window.vbq!.harnwick = controller;
    if (!configJBC) return controller.initialize(configObject);
    const backend = new window.korvel!.lib!.Pruvel!({ ...configJBC, ...backendCallbacks } as never);
    window.korvel!.pruvel = backend;
    controller.initialize(configObject, backend);
  } catch (error) {
    console.warn('[frame]', error);
    closeAndPass({ message: 'generic_app_error' });
  }
}

const backendCallbacks: Partial<BackendParameters> = {
  showConfirmationFunction: dialogs.openPurchaseConfirmPopupHarnwick2,
  showWarningFunction: dialogs.showWarningFunction,
  getGeoToken: dialogs.getGeoToken,
  exitFunction: closeApp,
  trackEventInAnalytics: (data) => passData({ message: 'analytics', data }),
  showErrorFunction: ({ errorCode, errorDescription }) => fail(errorCode, errorDescription),
};

export function showLoader() {
  element('loader').hidden = false;
}

/** As soon as the game has drawn something. */
export function hideLoader() {
  if (!hasDrawn()) return void setTimeout(hideLoader, LOOK_FOR_GAME_EVERY);
  element('loader').hidden = true;
  clearTimeout(givingUp);
  if (!window.xWalkParameters) window.parent.postMessage({ hasDrawn: true }, '/');
}
