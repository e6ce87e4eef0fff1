/*
 * Lets scans run without a camera: a license scan decodes a fixed sample, and other modes go by
 * the two fields here. These are shared and read at each call, so they must be set before the
 * scan.
 */
import { DriversLicenseParser } from 'site/core/utils/common/DriversLicenseParser';
import type { ErrorCode } from './ErrorCodes';
import { type ScanConfig, ScanError, type ScanResult } from './Scan';
import { ScanModes } from './ScanModes';
import { Symbology } from './Symbology';

const SAMPLE_LICENSE =
  '@ ANSI 63600009 DAQK1234567 DCSSAMPLE DACSAM DBB07041980 DBC1 DAG1 ELM ST DAIMILLBROOK DAJKV DAK41077';

/** The scanner of the "mock" environment: it reads the current barcode, or fails as its scenario says. */
export const MockBarcodeScanner = {
  currentBarcode: { data: '0412031000000116791900', type: Symbology.I2OF5 } as ScanResult,
  deviceScenario: undefined as ErrorCode | undefined,

  async scan({ scanMode }: ScanConfig = {}): Promise<ScanResult> {
    // Comes before the scenario, so a scenario that is set doesn't fail a license scan.
    if (scanMode === ScanModes.DRIVERS_LICENSE) {
      return { data: '', type: 'pdf417', driversLicenseData: await DriversLicenseParser.decode(SAMPLE_LICENSE) };
    }
    if (MockBarcodeScanner.deviceScenario) throw new ScanError(MockBarcodeScanner.deviceScenario);
    return MockBarcodeScanner.currentBarcode;
  },
};
