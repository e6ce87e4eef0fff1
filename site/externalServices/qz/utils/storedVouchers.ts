import { MobileConfig } from 'site/config/MobileConfig';
import { ofPlayer } from 'site/core/utils/session/ofPlayer';
import { Session } from 'site/core/utils/session/Session';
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

export type ScannedVoucher = Pick<StoredVoucher, 'code' | 'rawcode'>;

type Code = string | number;

const KEY = `${MobileConfig.appName}-storedVouchers`;

const write = (vouchers: StoredVoucher[]) => void persistent.set(KEY, vouchers);

const session = ofPlayer(() => ({ voucher: undefined as ScannedVoucher | undefined }));

export const storedVouchers = {
  /** The last used first. */
  getStoredVouchers: (): StoredVoucher[] =>
    (persistent.get<StoredVoucher[]>(KEY) ?? []).sort((a, b) => b.dateUsed - a.dateUsed),

  getLastUsedVoucher: (): StoredVoucher | undefined =>
    storedVouchers.getStoredVouchers().find(({ status }) => status === 'active'),

  /** The one that the session is signed in with, also when its record has been closed or deleted since. */
  getVoucherInUse: (): ScannedVoucher | undefined => (Session.anonymousVoucherLogin ? session.voucher : undefined),

  noteVoucherInUse(voucher: ScannedVoucher) {
    session.voucher = voucher;
    storedVouchers.addStoredVoucher(voucher);
    storedVouchers.updateStoredVoucher(voucher.code, { rawcode: voucher.rawcode, dateUsed: Date.now() });
  },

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

  /** Ends the use of a voucher, unless its wagers still wait for a draw. */
  markVoucherAsClosed(code: Code) {
    const voucher = storedVouchers.getStoredVoucher(code);
    if (!voucher || (voucher.upcomingDrawDate ?? 0) > Date.now()) return;
    storedVouchers.updateStoredVoucher(voucher.code, { status: 'closed' });
  },
};
