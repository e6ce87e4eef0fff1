/*
 * Wraps a kit's scan in the checks that precede it and the report that follows. `scan` goes
 * through network, device rules, Android's permission, settings and the iOS camera status in that
 * order, and the first to fail throws before the kit is started. What remains becomes one
 * configuration, which the kit gets directly or by way of `scanLicense`. Success and failure both
 * end in `report` and a hidden loader, and errors travel on to the caller.
 */
import { MobileConfig } from 'site/config/MobileConfig';
import { SiteAnalyticsManager } from 'site/core/analytics/SiteAnalyticsManager';
import { DriversLicenseParser } from 'site/core/utils/common/DriversLicenseParser';
import { hasNetworkAccess, isAndroidPlatform, isIOSPlatform } from 'site/core/utils/common/platform';
import { loader } from 'site/core/utils/loader/Loader';
import { DeviceBlackList } from 'site/core/utils/plugins/DeviceBlackList';
import { DevicePermissionsPlugin } from 'site/core/utils/plugins/DevicePermissionsPlugin';
import { phonePlugin } from 'site/core/utils/plugins/phone';
import { DebugUtils } from './DebugUtils';
import { ErrorCodes } from './ErrorCodes';
import { type KitConfig, type ScanConfig, ScanError, type ScannerKit, type ScanResult } from './Scan';
import { ScanModes } from './ScanModes';
import { Symbology } from './Symbology';
import { scannerSettings } from './scannerSettings';

/** What lottery tickets are printed with. */
const TICKET_TYPES = [Symbology.I2OF5, Symbology.PDF417];

/** Sees to it that this phone may and can scan, lets a kit do it, and reports how it went. */
export const BarcodeScanner = {
  async scan(kit: ScannerKit, { barcodeTypes, scanMode, overrides = {} }: ScanConfig): Promise<ScanResult> {
    loader('show');
    try {
      if (!hasNetworkAccess()) throw new ScanError(ErrorCodes.NO_NETWORK_CONNECTION);
      await checkDevice();
      await askAndroid();
      // Copied, so that one scan's overrides are not written into the object that the settings
      // came from. An empty override counts as none and leaves the lottery's text.
      const cmsConfig = { ...(await readSettings()) };
      if (overrides.overlayText) cmsConfig.overlayText = overrides.overlayText;
      if (overrides.cancelButtonTitle) cmsConfig.cancelButtonTitle = overrides.cancelButtonTitle;
      await askIOS();
      // The permission's question has taken the loader away.
      loader('show');
      const config = {
        barcodeTypes: barcodeTypes?.length ? barcodeTypes : TICKET_TYPES,
        scanMode: scanMode ?? ScanModes.BARCODE,
        cmsConfig,
      };
      const result = await (scanMode === ScanModes.DRIVERS_LICENSE ? scanLicense(kit, config) : kit.doScan(config));
      report('success');
      return result;
    } catch (error) {
      // Only the report is reduced to a code; the caller still gets the error as it was thrown.
      report(error instanceof ScanError ? error.code : ErrorCodes.ERROR);
      throw error;
    } finally {
      loader('hide');
    }
  },
};

async function scanLicense(kit: ScannerKit, config: KitConfig): Promise<ScanResult> {
  // Replaces whatever types were asked for. The kit's own failures pass unchanged, since only a
  // failed decoding becomes the parse error.
  const result = await kit.doScan({ ...config, barcodeTypes: [Symbology.PDF417] });
  const driversLicenseData = await DriversLicenseParser.decode(result.data).catch(() => {
    throw new ScanError(ErrorCodes.DRIVERS_LICENSE_PARSE_ERROR);
  });
  return { ...result, driversLicenseData };
}

async function checkDevice() {
  // Rules that can't be read count as a refusal.
  const isAvailable = await DeviceBlackList.isFeatureAvailableForDevice('barcodescanner').catch(() => false);
  if (!isAvailable) throw new ScanError(ErrorCodes.DEVICE_NOT_SUPPORTED);
}

async function askAndroid() {
  if (!isAndroidPlatform()) return;
  await DevicePermissionsPlugin.requestPermissions('android.permission.CAMERA').catch(({ message }: Error) => {
    throw new ScanError(ErrorCodes.CAMERA_ACCESS_DENIED, message);
  });
}

async function readSettings() {
  // A failed read and a missing entry for the configured kit end alike, in `INIT_FAILED`.
  const ofKits = await scannerSettings.read().catch(() => undefined);
  const settings = ofKits?.[MobileConfig.barcodeScannerSDK];
  if (!settings) throw new ScanError(ErrorCodes.INIT_FAILED);
  return settings;
}

async function askIOS() {
  const access = isIOSPlatform() ? phonePlugin('cameraAccess') : undefined;
  if (!access) return;
  // A status that can't be had is a general error; "denied" and "restricted" both count as refused
  // access.
  const status = await new Promise((resolve, reject) =>
    access.getStatus(resolve, () => reject(new ScanError(ErrorCodes.ERROR))),
  );
  if (status !== 'granted') throw new ScanError(ErrorCodes.CAMERA_ACCESS_DENIED);
}

/** Never what was read: a barcode can be worth money, or tell who the player is. */
function report(result: string) {
  DebugUtils.log(`[BarcodeScanner] ${result}`);
  if (!window.platform) return;
  const { model, version: os } = phonePlugin('device') ?? {};
  const command = isIOSPlatform() ? 'scanner-result-ios' : 'scanner-result-android';
  SiteAnalyticsManager.execute(command, { result, platform: window.platform, model, os });
}
