/*
 * Lists the payment cards and bank accounts kept for the player and answers which can be used for
 * what. The collection unwraps the platform's reply and filters by type or by verification, asking
 * each model's `isVerified` for the latter. Models and collection share one address.
 */
import { MobileConfig } from 'site/config/MobileConfig';
import { BaseCollection } from 'site/core/models/BaseCollection';
import { BaseModel } from 'site/core/models/BaseModel';

export type PaymentSourceType = 'CREDIT_DEBIT_ACCOUNT' | 'BANK_ACCOUNT';

/** A payment card or a bank account that the platform keeps for the player. */
export interface PaymentSource {
  id: string | number | null;
  name: string | null;
  type: PaymentSourceType | null;
  preferred: boolean | null;
  createdTime: number | null;
  verifiedTime: number | string | null;
}

const address = () => `${MobileConfig.playersServiceHost}/players/self/payment-sources`;

export class PaymentSourceModel extends BaseModel<PaymentSource> {
  override get urlRoot() {
    return address();
  }

  override defaults() {
    return { id: null, name: null, type: null, preferred: null, createdTime: null, verifiedTime: null };
  }

  isVerified() {
    // The time may come as a number or as digits in a text. Null becomes 0, and other text or a
    // missing value NaN; neither is above 0, so they count as not verified.
    return Number(this.get('verifiedTime')) > 0;
  }

  /** Bank accounts tell their kind in their name. */
  getVerifyAccountType(): 'CHECKING' | 'SAVINGS' | undefined {
    const name = this.get('name')?.toLowerCase() ?? '';
    // Case doesn't matter, and "saving" also matches "Savings". A name with both words gives
    // CHECKING, as that is tested first; a name with neither gives undefined.
    if (name.includes('checking')) return 'CHECKING';
    return name.includes('saving') ? 'SAVINGS' : undefined;
  }
}

export class PaymentSourceCollection extends BaseCollection<PaymentSourceModel> {
  override get model() {
    return PaymentSourceModel;
  }

  override url() {
    return address();
  }

  override parse(reply: { paymentSources?: PaymentSource[] }) {
    return reply.paymentSources ?? [];
  }

  getPayementSourcesByType(type: PaymentSourceType) {
    return this.filter((source) => source.get('type') === type);
  }

  getVerifiedPayementSources() {
    return this.filter((source) => source.isVerified());
  }
}
