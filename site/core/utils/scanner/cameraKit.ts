/*
 * Turns the plugin's callbacks into one promise for each scan. The plugin is started first if need
 * be, then gets settings merged from defaults and the caller's, and its reply becomes a barcode or
 * a ScanError.
 */
import { phonePlugin } from 'site/core/utils/plugins/phone';
import type { KitResult, KitSettings } from 'site/core/utils/plugins/types/camera';
import { escapeHtml } from 'site/nls/format';
import { DebugUtils } from './DebugUtils';
import { ErrorCodes } from './ErrorCodes';
import { type KitConfig, ScanError, type ScannerKit } from './Scan';
import { Symbology } from './Symbology';

/** The kit's own names. */
const FORMATS: Record<Symbology, string> = {
  CODE39: 'CODE_39',
  CODE128: 'CODE_128',
  DATAMATRIX: 'DATA_MATRIX',
  I25: 'ITF',
  PDF417: 'PDF_417',
  QRCODE: 'QR_CODE',
  UPCA: 'UPC_A',
  UPCE: 'UPC_E',
};

/**
 * Outlives a single scan. It stays false after a failed start, so the next scan tries again.
 */
let isStarted = false;

/** Reads a barcode with the phone's camera. */
export const cameraKit: ScannerKit = {
  async doScan(config) {
    const kit = await startedKit();
    const settings = settingsOf(config);
    DebugUtils.log(`[cameraKit] scans with ${JSON.stringify(settings)}`);
    // Without a message the second argument is undefined, and ScanError falls back to the text of
    // its code.
    const result = await new Promise<KitResult>((resolve, reject) =>
      kit.scan(settings, resolve, (error) =>
        reject(new ScanError(ErrorCodes.ERROR, error?.message ? escapeHtml(error.message) : undefined)),
      ),
    );
    if (result.status === 'OK') return { data: result.text, type: result.format };
    throw new ScanError(result.status === 'TIMED_OUT' ? ErrorCodes.TIMEOUT : ErrorCodes.CANCELLED);
  },
};

async function startedKit() {
  const kit = phonePlugin('scannerKit');
  if (kit && !isStarted) {
    isStarted = await new Promise((resolve) =>
      kit.start(
        () => resolve(true),
        () => resolve(false),
      ),
    );
  }
  if (!kit || !isStarted) throw new ScanError(ErrorCodes.INIT_FAILED);
  return kit;
}

/**
 * The order matters: cmsConfig may replace the timeout, delay and aspect ratio, but not formats or
 * orientation. Formats follow Symbology, so QRCODE, CODE39 becomes CODE_39, QR_CODE.
 */
const settingsOf = ({ barcodeTypes, cmsConfig }: KitConfig): KitSettings => ({
  initialScanTimeout: 1000,
  delayAfterScan: 1,
  finderAspectRatio: { width: 2, height: 1 },
  ...cmsConfig,
  formats: Object.values(Symbology)
    .filter((type) => barcodeTypes.includes(type))
    .map((type) => FORMATS[type]),
  orientation: 'PORTRAIT',
});
