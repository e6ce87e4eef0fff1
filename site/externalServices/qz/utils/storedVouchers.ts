import { MobileConfig } from 'site/config/MobileConfig';
import { persistent } from 'site/core/utils/storage/storage';

/** A voucher of the venue that somebody signed in with on this phone. */
export interface StoredVoucher {
  code: string;
  /** The whole text of its barcode. */
  rawcode: string;
  status: string;
  /** When it was last signed in with, in milliseconds. */
  dateUsed: number;
}

const KEY = `${MobileConfig.appName}-storedVouchers`;

export const storedVouchers = {
  /** The last used first. */
  getStoredVouchers: (): StoredVoucher[] =>
    (persistent.get<StoredVoucher[]>(KEY) ?? []).sort((a, b) => b.dateUsed - a.dateUsed),

  getLastUsedVoucher: (): StoredVoucher | undefined =>
    storedVouchers.getStoredVouchers().find(({ status }) => status === 'active'),
};
