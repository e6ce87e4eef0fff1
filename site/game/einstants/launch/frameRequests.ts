import { MobileConfig } from 'site/config/MobileConfig';
import { loader, whileWaiting } from 'site/core/utils/loader/Loader';
import { DevicePermissionsPlugin } from 'site/core/utils/plugins/DevicePermissionsPlugin';
import { phonePlugin } from 'site/core/utils/plugins/phone';
import { Session } from 'site/core/utils/session/Session';
import { SessionTimer } from 'site/core/utils/session/SessionTimer';
import { outcomeOf, ServiceError } from 'site/externalServices/qz/services/callService';
import { EinstantsOAuthServiceManager } from 'site/externalServices/qz/services/v1/EinstantsOAuthServiceManager';
import { GeoComplyPacketServiceManager } from 'site/externalServices/qz/services/v1/GeoComplyPacketServiceManager';
import type { LocationAnswer } from '../frame/protocol';
import { closePopup } from './tellPlayer';

// What a game's frame can't do for itself.

/** The proof of where the player is, which a purchase carries. */
export async function locatePlayer(forceRefresh = false): Promise<LocationAnswer> {
  try {
    await DevicePermissionsPlugin.requestPermissions('android.permission.ACCESS_FINE_LOCATION');
  } catch {
    return { proceedWager: false, code: 'PERMISSION_DENIED' };
  }
  loader('show', 'Please wait. Retreiving your location...');
  try {
    return { proceedWager: true, code: (await askKit(forceRefresh)) || '' };
  } catch (error) {
    return { proceedWager: false, code: String((error instanceof ServiceError ? error.code : error) || 0) };
  } finally {
    loader('hide');
  }
}

function askKit(forceRefresh: boolean): Promise<string> {
  if (MobileConfig.geocomply.enabled) return GeoComplyPacketServiceManager.getGeoPacket(false, forceRefresh);
  const profiler = phonePlugin('threatMetrix');
  return new Promise((resolve, reject) => (profiler ? profiler.doProfileRequest(resolve, reject, {}) : reject()));
}

/** Renews the session and the games' token. Where that can't be done the game ends, and the player is told. */
export async function refreshSession(): Promise<boolean> {
  await whileWaiting(Session.resumeKept());
  // Without an answer nobody knows whether a kept session has ended.
  if (Session.hasRunOut() && !Session.needsSignIn()) return true;
  if (SessionTimer._getRemainingSessionTime() > 0 && (await whileWaiting(renewTokens()))) return true;
  closePopup();
  await SessionTimer.expireSession();
  return false;
}

async function renewTokens() {
  await Session.refreshSessionTimeout().catch((error) => console.warn('[einstants] session not renewed', error));
  return EinstantsOAuthServiceManager.getEinstantsOAuthToken(true).then(
    () => true,
    // Until a refusal the tokens hold that the game has.
    (error) => outcomeOf(error) !== 'refused',
  );
}
