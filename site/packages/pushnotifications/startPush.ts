import { MobileConfig } from 'site/config/MobileConfig';
import { phoneReady } from 'site/core/utils/plugins/phoneReady';
import type { PushNotificationsManager } from './utils/PushNotificationsManager';

let started: Promise<PushNotificationsManager | undefined> | undefined;

/** Gives the one push manager, which is loaded and started for whoever asks first. A browser has none. */
export async function startPush() {
  if (!window.platform || !MobileConfig.allowPushNotifications) return undefined;
  started ??= Promise.all([import('./utils/setUpPush'), phoneReady])
    .then(([{ setUpPush }]) => setUpPush())
    .catch((error) => void console.warn('[push] not started', error));
  return started;
}
