/*
 * Joins the plug-in types of every area into one map from name to service, and gives the typed
 * lookup that the plug-in wrappers share.
 */
import type { BluetoothPlugins } from './types/bluetooth';
import type { CameraPlugins } from './types/camera';
import type { DevicePlugins } from './types/device';
import type { FilePlugins } from './types/files';
import type { LinkPlugins } from './types/links';
import type { NetworkPlugins } from './types/network';
import type { PlayerLocationPlugins } from './types/playerLocation';
import type { PushPlugins } from './types/push';
import type { ReportPlugins } from './types/reports';
import type { ScreenPlugins } from './types/screen';
import type { SecurityPlugins } from './types/security';
import type { TrialKitPlugins } from './types/trialKits';
import type { WalletPlugins } from './types/wallet';

/** The native services as the phone's shell offers them to the page, each there only when its plug-in is installed. */
export interface PhonePlugins
  extends BluetoothPlugins,
    CameraPlugins,
    DevicePlugins,
    FilePlugins,
    LinkPlugins,
    NetworkPlugins,
    PlayerLocationPlugins,
    PushPlugins,
    ReportPlugins,
    ScreenPlugins,
    SecurityPlugins,
    TrialKitPlugins,
    WalletPlugins {}

declare global {
  interface Window {
    /**
     * Partial, because a browser has none of them and a phone may lack some; callers must deal
     * with undefined before they use one.
     */
    plugins?: Partial<PhonePlugins>;
  }
}

/**
 * Reads `window.plugins` afresh on every call, so a plug-in that the shell adds after this module
 * has loaded is still found. A caller that keeps the result would miss a later change. The name
 * fixes the type: 'sms' gives the type of the `sms` plug-in.
 */
export const phonePlugin = <Name extends keyof PhonePlugins>(name: Name): PhonePlugins[Name] | undefined =>
  window.plugins?.[name];
