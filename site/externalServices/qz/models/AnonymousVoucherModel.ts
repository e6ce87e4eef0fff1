import { MobileConfig } from 'site/config/MobileConfig';
import { BaseModel } from 'site/core/models/BaseModel';

export const voucherState = {
  ACTIVE: 'ACTIVE',
  VALIDATED: 'VALIDATED',
  CONFIRMED: 'CONFIRMED',
  EXPIRED: 'EXPIRED',
  NOT_PAID: 'NOT_PAID',
  DELETED: 'DELETED',
  CANCELLED: 'CANCELLED',
  NULL: 'NULL',
} as const;

export type VoucherState = keyof typeof voucherState;

/** A voucher that a venue sells: its code signs a guest in, and its money pays for the games. */
export interface AnonymousVoucher {
  code: string;
  /** Replies name the state by either field. */
  state?: VoucherState;
  voucherState?: VoucherState;
}

export class AnonymousVoucherModel extends BaseModel<AnonymousVoucher> {
  override get idAttribute() {
    return 'code';
  }

  /** A record that knows its state goes without the code in the address. */
  override url() {
    const address = `${MobileConfig.playersServiceHost}/vouchers`;
    return this.get('state') ? `${address}/login` : `${address}/${encodeURIComponent(this.get('code'))}/login`;
  }

  getState() {
    return this.get('state') ?? this.get('voucherState');
  }

  isActive() {
    return this.isIn('ACTIVE');
  }

  isValidated() {
    return this.isIn('VALIDATED', 'CONFIRMED');
  }

  private isIn(...states: VoucherState[]) {
    return states.some((state) => [this.get('state'), this.get('voucherState')].includes(state));
  }
}
