import { MINUTE } from 'site/config/durations';
import { MobileConfig } from 'site/config/MobileConfig';
import { isRecent } from 'site/core/utils/common/isRecent';
import { hasNetworkAccess, isAndroidPlatform, isMobilePlatform } from 'site/core/utils/common/platform';
import { wait } from 'site/core/utils/common/wait';
import { DevicePermissionsPlugin } from 'site/core/utils/plugins/DevicePermissionsPlugin';

const TWO_MINUTES = 2 * MINUTE;
const LOOKUP_TIMEOUT = 30_000;
const LONGEST_HOLD = 3000;

let foundAt = 0;
let lookup: Promise<GeolocationPosition> | undefined;
let mayRetry = true;
let nextCycle: ReturnType<typeof setTimeout> | undefined;

/** Knows where the phone is, or was last. */
export const GeoLocationService = {
  currentPosition: undefined as GeolocationPosition | undefined,
  sleepTime: TWO_MINUTES,
  shutdown: false,

  /** Keeps the position up to date until `stop`. */
  async start() {
    GeoLocationService.shutdown = false;
    if (isAndroidPlatform()) {
      try {
        await DevicePermissionsPlugin.requestPermissions(locationPermissions());
      } catch (error) {
        console.log('[GeoLocationService] not permitted', error);
        return;
      }
    }
    runCycle();
  },

  stop() {
    GeoLocationService.shutdown = true;
    clearTimeout(nextCycle);
  },

  /** The position; the last known one when it is recent or no newer one can be had. Fails when there is none. */
  async findLocation(): Promise<GeolocationPosition> {
    const known = GeoLocationService.currentPosition;
    if (known && isRecent(foundAt, TWO_MINUTES)) return known;
    try {
      return await lookUp();
    } catch (error) {
      if (GeoLocationService.currentPosition) return GeoLocationService.currentPosition;
      throw error;
    }
  },

  /** For requests that report the position: they are held up for a few seconds at most, then take the last known one. */
  async findLocationInTime(): Promise<GeolocationPosition | undefined> {
    const patience = wait(LONGEST_HOLD);
    await Promise.race([GeoLocationService.findLocation().catch(() => undefined), patience]);
    return GeoLocationService.currentPosition;
  },
};

function locationPermissions() {
  const names = ['ACCESS_COARSE_LOCATION', 'ACCESS_FINE_LOCATION', 'ACCESS_NETWORK_STATE'];
  if (MobileConfig.androidAccessBackgroundLocation) names.unshift('ACCESS_BACKGROUND_LOCATION');
  return names.map((name) => `android.permission.${name}`).join();
}

function runCycle() {
  clearTimeout(nextCycle);
  if (GeoLocationService.shutdown) return;
  lookUp().catch((error) => console.log('[GeoLocationService] no position', error));
  nextCycle = setTimeout(runCycle, GeoLocationService.sleepTime);
}

/** Everybody who asks while the phone is looking gets the same answer. */
function lookUp() {
  lookup ??= askPhone().finally(() => {
    lookup = undefined;
  });
  return lookup;
}

async function askPhone(): Promise<GeolocationPosition> {
  if (!hasNetworkAccess() || !navigator.geolocation) throw new Error('No position without network or positioning');
  try {
    const position = await new Promise<GeolocationPosition>((resolve, reject) =>
      navigator.geolocation.getCurrentPosition(resolve, reject, {
        enableHighAccuracy: isMobilePlatform(),
        timeout: LOOKUP_TIMEOUT,
      }),
    );
    GeoLocationService.currentPosition = position;
    foundAt = Date.now();
    return position;
  } catch (error) {
    // Positioning often fails right after the phone has switched it on.
    if (!mayRetry || GeoLocationService.currentPosition) throw error;
    mayRetry = false;
    return askPhone();
  }
}
