/*
 * Describes vouchers and where they are stored. A single voucher takes its address from the
 * collection, so the path is written once. A new one starts as a fixed game paid for with loyalty
 * points, its value and wager still to be filled in.
 */
import { MobileConfig } from 'site/config/MobileConfig';
import { BaseCollection } from 'site/core/models/BaseCollection';
import { BaseModel } from 'site/core/models/BaseModel';
import type { WagerRecord } from 'site/externalServices/qz/models/Wager';

const VOUCHER_TYPES = { FIXED_GAME: 'FIXED_GAME_VOUCHER', FREE_PLAY: 'FREE_PLAY_VOUCHER' } as const;

/** A wager that was bought with loyalty points, to be played at a retailer. */
export interface DrawGamesVoucher {
  voucherCode: string;
  voucherType: (typeof VOUCHER_TYPES)[keyof typeof VOUCHER_TYPES];
  voucherValueType: string;
  voucherPaymentType: string;
  /** In cents or points. */
  voucherValue: number | null;
  voucherDetail: { '@class': string; wager: WagerRecord } | null;
  voucherState?: string;
  issueDate?: number;
  expirationDate?: number;
}

export class DrawGamesVoucherModel extends BaseModel<DrawGamesVoucher> {
  override get idAttribute() {
    return 'voucherCode';
  }

  override url() {
    const address = new DrawGamesVouchersCollection().url();
    // The code is encoded so that a slash or question mark in it can't change the path.
    return this.isNew() ? address : `${address}/${encodeURIComponent(this.get('voucherCode'))}`;
  }

  override defaults(): Partial<DrawGamesVoucher> {
    return {
      voucherType: VOUCHER_TYPES.FIXED_GAME,
      voucherValueType: 'LOYALTY',
      voucherPaymentType: 'LOYALTY',
      voucherValue: null,
      voucherDetail: null,
    };
  }
}

export class DrawGamesVouchersCollection extends BaseCollection<DrawGamesVoucherModel> {
  override get model() {
    return DrawGamesVoucherModel;
  }

  override url() {
    return `${MobileConfig.drawGamesServiceHost}/draw-games/vouchers`;
  }

  override parse({ vouchers = [] }: { vouchers?: DrawGamesVoucher[] }) {
    return vouchers;
  }

  /** Leaves the order alone when the first voucher lacks the field. */
  sortBy(field: keyof DrawGamesVoucher, order: string): this {
    if (this.isEmpty() || !this.first()?.has(field)) return this;
    // Any order but "asc" sorts downwards: for 5 and 10 the comparison gives -1, the sign turns it
    // into 1, and 10 comes first.
    const sign = order === 'asc' ? 1 : -1;
    // Reorders the collection's own models, so later readers see the new order too. A missing
    // value is compared as the empty text, which ranks as zero against numbers.
    this.models.sort((one, other) => {
      const [first, second] = [one.get(field) ?? '', other.get(field) ?? ''];
      return first === second ? 0 : sign * (first > second ? 1 : -1);
    });
    return this;
  }
}
