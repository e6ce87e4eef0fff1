import { hasNetworkAccess, isMobilePlatform } from 'site/core/utils/common/platform';
import { DeviceBlackList } from 'site/core/utils/plugins/DeviceBlackList';
import { DevicePermissionsPlugin } from 'site/core/utils/plugins/DevicePermissionsPlugin';
import { phoneReady } from 'site/core/utils/plugins/phoneReady';
import type { Answer, Failure } from 'site/core/utils/plugins/types/answers';

export interface Read {
  /** As the kit names it. */
  type: string;
  code: string;
}

export const ERRORS_MESSAGES = {
  MISSING_SCANNING_METHOD: 'The "scan" method is missing in the "BarcodeScannerPlugin" file!',
  NOT_IMPLEMENTED_SDK: 'Selected SDK is not yet implemented',
  UNSUPPORTED_DEVICE: 'Used SDK is unsupported by the current device',
  NOT_INITIALIZED: 'Plugin is not initialized',
  UNDEFINED: 'An unknown error occurred',
  MISSING_PLUGIN: 'The native plug-in of this SDK is missing',
  NO_NETWORK_CONNECTION: 'NO_NETWORK_CONNECTION',
};

const TIMEOUT = 10_000;
const PERMISSIONS = 'android.permission.CAMERA,android.permission.INTERNET,android.permission.WRITE_EXTERNAL_STORAGE';

/** What every kit on trial looks like to the test pages. It fails with a bare code, or with the kit's own value. */
export abstract class BaseBarcodeScannerPlugin<Kit = unknown> {
  abstract readonly id: string;
  abstract readonly name: string;
  /** Its name in the device black list. */
  abstract readonly featureName: string;
  abstract readonly logo: string;
  readonly sdkVersion: string = 'unknown';
  readonly pluginVersion: string = 'unknown';
  isInitialized = false;

  /** Code to text, over those of all kits. */
  protected abstract readonly CUSTOM_ERRORS_MESSAGES: { CANCEL: string; TIMEOUT: string; [code: string]: string };

  protected abstract findKit(): Kit | undefined;
  protected abstract start(kit: Kit, started: Answer, failure: Failure): void;
  /** Answers nothing when the tester gives up. */
  protected abstract openScanner(kit: Kit, answer: Answer<Read | undefined>, failure: Failure): void;
  protected abstract closeScanner(kit: Kit): void;

  /** The path of the picture that the kit saved of its last scan. */
  getLastImage?(): Promise<string>;

  /** In a browser the page opens all the same, and every scan fails. */
  async initializePlugin() {
    if (!isMobilePlatform()) return;
    await phoneReady;
    const kit = this.findKit();
    if (!kit) throw 'MISSING_PLUGIN';
    if (!hasNetworkAccess()) throw 'NO_NETWORK_CONNECTION';
    const isAvailable = await DeviceBlackList.isFeatureAvailableForDevice(this.featureName).catch(() => false);
    if (!isAvailable) throw 'UNSUPPORTED_DEVICE';
    await DevicePermissionsPlugin.requestPermissions(PERMISSIONS);
    await new Promise<void>((resolve, reject) => this.start(kit, resolve, reject));
    this.isInitialized = true;
  }

  async scan(): Promise<Read> {
    const kit = this.startedKit();
    let timer: ReturnType<typeof setTimeout> | undefined;
    return new Promise<Read>((resolve, reject) => {
      timer = setTimeout(() => {
        // First, since a kit may report its closing as a cancel.
        reject('TIMEOUT');
        this.closeScanner(kit);
      }, TIMEOUT);
      this.openScanner(kit, (read) => (read ? resolve(read) : reject('CANCEL')), reject);
    }).finally(() => clearTimeout(timer));
  }

  /** The failure where a table lists it, else "UNDEFINED". */
  getErrorCode(failure: unknown): string {
    return Object.keys(this.messages).find((code) => code === failure) ?? 'UNDEFINED';
  }

  getErrorMessage(failure: unknown): string {
    return this.messages[this.getErrorCode(failure)] || ERRORS_MESSAGES.UNDEFINED;
  }

  protected startedKit(): Kit {
    const kit = this.findKit();
    if (!kit || !this.isInitialized) throw 'NOT_INITIALIZED';
    return kit;
  }

  private get messages(): Record<string, string> {
    return { ...ERRORS_MESSAGES, ...this.CUSTOM_ERRORS_MESSAGES };
  }
}
