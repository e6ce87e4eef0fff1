import type { DecodedLicense } from 'site/core/utils/common/DriversLicenseParser';
import { ErrorForPlayer } from 'site/core/utils/messages/ErrorForPlayer';
import type { KitSettings } from 'site/core/utils/plugins/types/camera';
import { texts } from 'site/nls/i18n';
import type { ErrorCode } from './ErrorCodes';
import type { ScanMode } from './ScanModes';
import type { Symbology } from './Symbology';

/** What a screen asks of a scan. */
export interface ScanConfig {
  barcodeTypes?: Symbology[];
  scanMode?: ScanMode;
  /** Plain texts for the scanner's own screen. */
  overrides?: Pick<KitSettings, 'overlayText' | 'cancelButtonTitle'>;
}

export interface ScanResult {
  data: string;
  type: string;
  /** In the mode for licenses. */
  driversLicenseData?: DecodedLicense;
}

/** Reads one barcode, in one way or another. */
export interface ScannerKit {
  doScan(config: KitConfig): Promise<ScanResult>;
}

export interface KitConfig {
  barcodeTypes: Symbology[];
  scanMode: ScanMode;
  cmsConfig: Partial<KitSettings>;
}

/** Why a scan gave no barcode. The message is the code's text, unless the phone has words of its own. */
export class ScanError extends ErrorForPlayer {
  constructor(
    readonly code: ErrorCode,
    message: string = texts[code],
  ) {
    super(message);
  }
}
