/*
 * Gets a location proof from the phone's plugin and keeps it in storage, with its time, for reuse.
 * `getGeoPacket` decides whether one is wanted, `getGeoComplyToken` checks permission and plugin
 * and then picks the stored proof or a new one, and `askKit` does the asking. Errors are built by
 * `failure`, which also drops the stored proof when the code means outside the boundary.
 */
import { MINUTE } from 'site/config/durations';
import { MobileConfig } from 'site/config/MobileConfig';
import { mobileapp } from 'site/core/mobileapp';
import { isRecent } from 'site/core/utils/common/isRecent';
import { isMobilePlatform } from 'site/core/utils/common/platform';
import { DevicePermissionsPlugin } from 'site/core/utils/plugins/DevicePermissionsPlugin';
import { phonePlugin } from 'site/core/utils/plugins/phone';
import { persistent } from 'site/core/utils/storage/storage';
import { ServiceError } from 'site/externalServices/qz/services/callService';
import { geoComplyMessage, isOutOfBoundary } from 'site/externalServices/qz/utils/geoComplyMessages';

const PACKET = `${MobileConfig.appName}-GEO_TOKEN`;
const STORED_AT = `${MobileConfig.appName}-GEO_TOKEN_TIMESTAMP`;
const SERVES = 20 * MINUTE;

/**
 * Set while the kit is at work, so that callers at the same time share one question.
 */
let asking: Promise<string> | undefined;

/** The proof, made by a kit on the phone, that the player is inside the state. */
export const GeoComplyPacketServiceManager = {
  /** The empty text where no proof is wanted: in a browser, for games that are only tried, and while switched off. */
  getGeoPacket: async (isTry?: boolean, forceRefresh = false): Promise<string> =>
    MobileConfig.geocomply.enabled && isMobilePlatform() && !isTry
      ? GeoComplyPacketServiceManager.getGeoComplyToken(forceRefresh)
      : '',

  async getGeoComplyToken(forceRefresh = false): Promise<string> {
    // Asked before storage is looked at, so even a fresh proof isn't handed out once permission is
    // refused.
    await DevicePermissionsPlugin.requestPermissions('android.permission.ACCESS_FINE_LOCATION').catch(() => {
      throw failure('no_permission');
    });
    if (!phonePlugin('geoComply')) throw failure('no_plugin');

    const stored = persistent.get<string>(PACKET);
    const isFresh = isRecent(persistent.get<number>(STORED_AT), SERVES);
    // While the kit is being asked, a stored proof is handed out whatever its age; otherwise it
    // must be fresh and no new one forced.
    if (stored && (asking || (isFresh && !forceRefresh))) return stored;
    // Cleared on success and on failure alike, so that a failed attempt doesn't block the next.
    asking ??= askKit().finally(() => {
      asking = undefined;
    });
    return asking;
  },

  clearGeoComplyToken() {
    persistent.remove(PACKET);
    persistent.remove(STORED_AT);
  },

  // Does more than give a text: an outside code also removes the stored proof.
  mapGeoComplyErrorMessage(code: string | number, reply?: Parameters<typeof geoComplyMessage>[1]): string {
    if (isOutOfBoundary(code)) GeoComplyPacketServiceManager.clearGeoComplyToken();
    return geoComplyMessage(code, reply);
  },
};

async function askKit(): Promise<string> {
  const options = { user: phonePlugin('device')?.uuid || 'none', reason: MobileConfig.geocomply.reason };
  mobileapp.loader?.('show');
  try {
    // Relies on the plugin check made earlier: without a plugin nothing would be called and the
    // promise would never settle.
    const packet = await new Promise<string>((resolve, reject) =>
      phonePlugin('geoComply')?.triggerGeolocation(resolve, reject, options),
    );
    persistent.set(PACKET, packet);
    // The time is taken after the answer, so waiting for the kit doesn't shorten the proof's life.
    persistent.set(STORED_AT, Date.now());
    return packet;
  } catch (error) {
    throw failure(codeOf(error));
  } finally {
    mobileapp.loader?.('hide');
  }
}

/** The kit gives its code plainly, or inside a record that is written out as text. */
function codeOf(error: unknown): string | number {
  const { code = 0 } = (error ?? {}) as { code?: string | number };
  try {
    // '{"code":"boundary"}' gives 'boundary'. 602 parses to a number without a `code` and stays
    // 602, and 'no_plugin' isn't JSON, so it is returned from the catch.
    return JSON.parse(String(code)).code ?? code;
  } catch {
    return code;
  }
}

const failure = (code: string | number) =>
  new ServiceError(GeoComplyPacketServiceManager.mapGeoComplyErrorMessage(code), undefined, {
    status: 0,
    body: { code },
  });
