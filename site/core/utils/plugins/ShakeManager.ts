/*
 * Passes the watch for shaking on to the phone's plug-in; in a browser or without the plug-in both
 * calls do nothing, and `failed` isn't told.
 */
import { MobileConfig } from 'site/config/MobileConfig';
import { isMobilePlatform } from 'site/core/utils/common/platform';
import { phonePlugin } from './phone';

const shakePlugin = () => (isMobilePlatform() ? phonePlugin('shake') : undefined);

/** Reports that the player shakes the phone. */
export const ShakeManager = {
  start: (shaken: () => void, failed: (error: unknown) => void) =>
    shakePlugin()?.startWatch(shaken, MobileConfig.shakeSensitivity, failed),

  stop: () => shakePlugin()?.stopWatch(),
};
