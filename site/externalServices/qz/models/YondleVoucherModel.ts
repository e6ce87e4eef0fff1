/*
 * Describes gift vouchers at the players service, identified by their code. Model and collection
 * share one general address, while the addresses for a single voucher and its verification are
 * built from the code and exist only once there is one.
 */
import { MobileConfig } from 'site/config/MobileConfig';
import { BaseCollection } from 'site/core/models/BaseCollection';
import { BaseModel } from 'site/core/models/BaseModel';

export const STATES = {
  ACTIVE: 'ACTIVE',
  NOT_PAID: 'NOT_PAID',
  CONFIRMED: 'CONFIRMED',
  VALIDATED: 'VALIDATED',
  DELETED: 'DELETED',
  CANCELLED: 'CANCELLED',
  EXPIRED: 'EXPIRED',
} as const;

/** Money that one player sends to another. */
export interface GiftVoucher {
  code: string;
  type: string;
  state: keyof typeof STATES | null;
  /** In cents. */
  voucherValue: { value?: number | null; valueType?: string };
  voucherPayment: { paymentType?: string };
  /** The sender's name as the receiver sees it. */
  gift: { creator?: string };
  giftReceiver: {
    name?: string | null;
    email?: string | null;
    phoneNumber?: string | null;
    message?: string | null;
  };
  issueTime?: number;
}

const vouchers = () => `${MobileConfig.playersServiceHost}/vouchers`;

export class YondleVoucherModel extends BaseModel<GiftVoucher> {
  override get idAttribute() {
    return 'code';
  }

  /**
   * The same address with or without a code; a single voucher's address comes from getVoucherURL.
   */
  override url() {
    return `${vouchers()}/gift`;
  }

  override defaults(): Partial<GiftVoucher> {
    // The empty objects let nested fields be read before anything is filled in, and each call
    // makes new ones, so vouchers don't share them.
    return { type: 'GIFT_VOUCHER', voucherValue: {}, state: null, voucherPayment: {}, gift: {}, giftReceiver: {} };
  }

  /** Nothing without a code. */
  getVoucherURL(): string | undefined {
    const code = this.get('code');
    // Encoding keeps the code within one path segment: "A/1" becomes "A%2F1".
    return code ? `${vouchers()}/${encodeURIComponent(code)}/gift` : undefined;
  }

  getVerifyURL(): string | undefined {
    const address = this.getVoucherURL();
    // Passes undefined on, where the template alone would give "undefined/verify".
    return address && `${address}/verify`;
  }
}

export class YondleVouchersCollection extends BaseCollection<YondleVoucherModel> {
  override get model() {
    return YondleVoucherModel;
  }

  override url() {
    return `${vouchers()}/gift`;
  }

  override parse({ vouchers = [] }: { vouchers?: GiftVoucher[] }) {
    return vouchers;
  }
}
