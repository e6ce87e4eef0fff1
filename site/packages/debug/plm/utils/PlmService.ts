/*
 * Wraps the phone's callback-style playerLocation plugin in promises. A call first gets the plugin
 * from pluginOrFailure, which waits for the phone, and then goes through ask, which resolves with
 * the plugin's answer or rejects with a text that getErrorMessage picks. Starting also asks for
 * permissions and hands over the options, among them the callback that shows notices.
 */
import { MobileConfig } from 'site/config/MobileConfig';
import { ErrorForPlayer, failWith } from 'site/core/utils/messages/ErrorForPlayer';
import { GlobalMessageNotifier } from 'site/core/utils/messages/GlobalMessageNotifier';
import { DevicePermissionsPlugin } from 'site/core/utils/plugins/DevicePermissionsPlugin';
import { phonePlugin } from 'site/core/utils/plugins/phone';
import { phoneReady } from 'site/core/utils/plugins/phoneReady';
import type { Answer } from 'site/core/utils/plugins/types/answers';
import type { PlmFailure, PlmOptions, PlmStatus } from 'site/core/utils/plugins/types/playerLocation';
import { pushDevice } from 'site/externalServices/qz/utils/pushDevice';
import { escapeHtml } from 'site/nls/format';
import { texts } from 'site/nls/i18n';

/**
 * Joined into one string: android.permission.ACCESS_COARSE_LOCATION, a comma, and so on, without
 * spaces.
 */
const PERMISSIONS = ['ACCESS_COARSE_LOCATION', 'ACCESS_FINE_LOCATION', 'ACCESS_NETWORK_STATE']
  .map((name) => `android.permission.${name}`)
  .join(',');

/** The phone's service that follows the position and tells of promotions nearby. Its failures are for the player. */
export const PlmService = {
  // The order matters: startService is called only after the permission request has gone through.
  async start() {
    const plugin = await pluginOrFailure();
    await DevicePermissionsPlugin.requestPermissions(PERMISSIONS).catch(failWith(texts.plm.NO_LOCATION_PERMISSION));
    return ask<unknown>((answer, failure) => plugin.startService(startOptions(), answer, failure));
  },

  async stop() {
    const plugin = await pluginOrFailure();
    await ask<unknown>((answer, failure) => plugin.stopService(answer, failure));
  },

  async getStatus() {
    const plugin = await pluginOrFailure();
    return ask<PlmStatus>((answer, failure) => plugin.getStatus(answer, failure));
  },

  // Searches the entries of texts.plm instead of indexing it, so a key such as toString, or none,
  // ends in the general text.
  getErrorMessage: (key?: string) =>
    Object.entries(texts.plm).find(([known]) => known === key)?.[1] ?? texts.generalError,
};

async function pluginOrFailure() {
  await phoneReady;
  const plugin = phonePlugin('playerLocation');
  if (!plugin) throw new ErrorForPlayer(texts.plm.pluginIsNotAvailable);
  return plugin;
}

/**
 * The optional chaining lets a plugin fail without any details; the player then gets the general
 * text.
 */
const ask = <Result>(call: (answer: Answer<Result>, failure: PlmFailure) => void) =>
  new Promise<Result>((resolve, reject) =>
    call(resolve, (failure) => reject(new ErrorForPlayer(PlmService.getErrorMessage(failure?.response)))),
  );

/**
 * A function and not a constant, so that the push id and the texts are read at each start.
 */
const startOptions = (): PlmOptions => ({
  localMode: true,
  // A notice comes on whatever screen is open, and must not take the place of a question there.
  onLocalNotificationCallback: ({ title, body }) =>
    GlobalMessageNotifier.showInTurn({
      title: escapeHtml(title),
      message: escapeHtml(body),
      type: 'info',
      icon: 'bell',
    }),
  userRange: 10_000,
  minDistanceBeforeLocationUpdate: 100,
  minTimeBeforeLocationUpdate: 10_000,
  promotionsListRefreshTime: 20_000,
  hostUrl: MobileConfig.serviceHostExact,
  siteId: MobileConfig.siteId,
  clientId: MobileConfig.clientId,
  pushId: pushDevice.getPushId(),
  servicePNTitle: texts.plm.servicePNTitle,
  servicePNText: texts.plm.servicePNText,
});
