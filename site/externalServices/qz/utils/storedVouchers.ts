import { MobileConfig } from 'site/config/MobileConfig';
import { persistent } from 'site/core/utils/storage/storage';

/** A voucher of the venue that somebody signed in with on this phone. */
export interface StoredVoucher {
  code: string;
  /** The whole text of its barcode. */
  rawcode: string;
  status: 'active' | 'closed';
  /** When it was last signed in with, in milliseconds. */
  dateUsed: number;
  /** The latest draw that its wagers wait for. */
  upcomingDrawDate?: number;
}

type Code = string | number;

const KEY = `${MobileConfig.appName}-storedVouchers`;

const write = (vouchers: StoredVoucher[]) => void persistent.set(KEY, vouchers);

export const storedVouchers = {
  /** The last used first. */
  getStoredVouchers: (): StoredVoucher[] =>
    (persistent.get<StoredVoucher[]>(KEY) ?? []).sort((a, b) => b.dateUsed - a.dateUsed),

  getLastUsedVoucher: (): StoredVoucher | undefined =>
    storedVouchers.getStoredVouchers().find(({ status }) => status === 'active'),

  getStoredVoucher: (code: Code): StoredVoucher | undefined =>
    storedVouchers.getStoredVouchers().find((voucher) => voucher.code === String(code)),

  /** A voucher that is known stays as it is. */
  addStoredVoucher({ code, rawcode }: { code: Code; rawcode: string }) {
    if (storedVouchers.getStoredVoucher(code)) return;
    const added: StoredVoucher = { dateUsed: Date.now(), status: 'active', code: String(code), rawcode };
    write([...storedVouchers.getStoredVouchers(), added]);
  },

  updateStoredVoucher: (code: Code, changes: Partial<StoredVoucher>) =>
    write(
      storedVouchers
        .getStoredVouchers()
        .map((voucher) => (voucher.code === String(code) ? { ...voucher, ...changes } : voucher)),
    ),

  deleteStoredVoucher: (code: Code) =>
    write(storedVouchers.getStoredVouchers().filter((voucher) => voucher.code !== String(code))),

  /** Ends the use of the last used voucher, unless its wagers still wait for a draw. */
  markVoucherAsClosed() {
    const voucher = storedVouchers.getLastUsedVoucher();
    if (!voucher || (voucher.upcomingDrawDate ?? 0) > Date.now()) return;
    storedVouchers.updateStoredVoucher(voucher.code, { status: 'closed' });
  },
};
