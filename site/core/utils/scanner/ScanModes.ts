/** What a scan reads. */
export const ScanModes = {
  BARCODE: 'BARCODE',
  BATCH_BARCODE: 'BATCH_BARCODE',
  DRIVERS_LICENSE: 'DRIVERS_LICENSE',
  MRZ: 'MRZ',
} as const;

/**
 * The union of the values above; a mode added there widens it.
 */
export type ScanMode = (typeof ScanModes)[keyof typeof ScanModes];
