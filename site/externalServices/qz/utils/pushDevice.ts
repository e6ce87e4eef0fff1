import { MobileConfig } from 'site/config/MobileConfig';
import { persistent } from 'site/core/utils/storage/storage';

const key = () => `${MobileConfig.appName}_PUSH_lastDeviceID`;

/** The phone as the push services know it; no id before its first registration for push messages. */
export const pushDevice = {
  getPushId: () => persistent.get<string>(key()),
  setPushId: (id: string) => persistent.set(key(), id),
  getPlatform: () => window.platform.toUpperCase() as 'ANDROID' | 'IOS' | '',

  headers(): Record<string, string> {
    const id = pushDevice.getPushId();
    return id ? { 'X-CLIENT-DEVICE-ID': id, 'X-CLIENT-DEVICE-TYPE': pushDevice.getPlatform() } : {};
  },
};
