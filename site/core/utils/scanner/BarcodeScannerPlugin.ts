import { MobileConfig } from 'site/config/MobileConfig';
import { phonePlugin } from 'site/core/utils/plugins/phone';
import { phoneReady } from 'site/core/utils/plugins/phoneReady';
import { BarcodeScanner } from './BarcodeScanner';
import { cameraKit } from './cameraKit';
import { MockBarcodeScanner } from './MockBarcodeScanner';
import type { ScanConfig, ScanResult } from './Scan';
import { typingKit } from './typingKit';

/** The scanner of every screen that scans. */
export const BarcodeScannerPlugin = {
  /** Whether the player should be told of permissions before the first scan: the kit needs none but the camera's. */
  initialPermissionRequests: async () => false,

  /** Reads one barcode, or throws a `ScanError`. */
  async scan(config: ScanConfig = {}): Promise<ScanResult> {
    if (MobileConfig.environment === 'mock') return MockBarcodeScanner.scan(config);
    await phoneReady;
    return BarcodeScanner.scan(phonePlugin('scannerKit') ? cameraKit : typingKit, config);
  },
};
