import type { ErrorCode } from './ErrorCodes';
import { ScanError, type ScanResult } from './Scan';
import { Symbology } from './Symbology';

/** The scanner of the "mock" environment: it reads the current barcode, or fails as its scenario says. */
export const MockBarcodeScanner = {
  currentBarcode: { data: '0412031000000116791900', type: Symbology.I2OF5 } as ScanResult,
  deviceScenario: undefined as ErrorCode | undefined,

  async scan(): Promise<ScanResult> {
    if (MockBarcodeScanner.deviceScenario) throw new ScanError(MockBarcodeScanner.deviceScenario);
    return MockBarcodeScanner.currentBarcode;
  },
};
