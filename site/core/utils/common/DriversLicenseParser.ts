import { calculateAge } from './dates';
import { type License, parseDate } from './license/License';
import { pdf417 } from './license/pdf417';
import { stripe } from './license/stripe';

export type DecodedLicense = License & {
  dobDate?: Date;
  /** In whole years; -1 without a birth date. */
  age: number;
};

/** Reads the barcode or the magnetic stripe of a driver's license or an identity card of the United States. */
export const DriversLicenseParser = {
  pdf417,
  stripe,
  parseDate,

  parse(scanned: string): License | undefined {
    const text = scanned.replace('\n', '').replace(/\s/g, ' ');
    if (text.startsWith('@')) return pdf417(text);
    return text.startsWith('%') ? stripe(text) : undefined;
  },

  async decode(scanned: string): Promise<DecodedLicense> {
    const license = DriversLicenseParser.parse(scanned);
    if (!license) throw new Error('The text is not that of a license');
    const [, year, month, day] = license.birthday?.match(/^(\d{4})(\d\d)(\d\d)$/) ?? [];
    if (!year) return { ...license, age: -1 };
    const dobDate = new Date(Number(year), Number(month) - 1, Number(day));
    return { ...license, dobDate, age: calculateAge(month, day, year) ?? -1 };
  },
};
