/** The kinds of barcode that a scan can accept, in the order in which the scanner kit is given them. */
export const Symbology = {
  CODE39: 'CODE39',
  CODE128: 'CODE128',
  DATAMATRIX: 'DATAMATRIX',
  I2OF5: 'I25',
  PDF417: 'PDF417',
  QRCODE: 'QRCODE',
  UPCA: 'UPCA',
  UPCE: 'UPCE',
} as const;

export type Symbology = (typeof Symbology)[keyof typeof Symbology];
