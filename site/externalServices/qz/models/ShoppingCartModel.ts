import { MobileConfig } from 'site/config/MobileConfig';
import { BaseModel } from 'site/core/models/BaseModel';
import type { PaymentSource } from 'site/externalServices/qz/models/PaymentSourceCollection';
import type { SubscriptionModel } from 'site/externalServices/qz/models/SubscriptionModel';
import type { WagerRecord } from 'site/externalServices/qz/models/Wager';
import type { WagerModel } from 'site/externalServices/qz/models/WagerModel';

export interface Payment {
  source: Partial<PaymentSource> | null;
  /** In cents. */
  amount: number;
}

export interface CartItem {
  id: string | number;
  type: 'WAGER' | 'SUBSCRIPTION' | 'EINSTANT_WAGER' | (string & {});
  /** Of wagers and e-instant games. */
  wager?: WagerModel;
  subscription?: SubscriptionModel;
  /** E-instant games: the name and the price in cents. */
  description?: string;
  amount?: number;
}

export interface ShoppingCart {
  id?: string;
  items: CartItem[];
  /** The first is the price of the cart. */
  totals: Payment[];
  cartType: string;
  /** By which a retailer's terminal finds the cart. */
  externalRequestId?: string;
  /** Wagers that the cart gives for free. */
  cartPromotion?: { wagers?: WagerRecord[] } | null;
}

/** As the platform sends it. */
export type ShoppingCartRecord = Omit<ShoppingCart, 'items'> & { items?: (CartItem & { payment?: Payment })[] };

const NO_PAYMENT: Payment = {
  source: { createdTime: null, id: null, name: null, preferred: null, type: null, verifiedTime: null },
  amount: 0,
};

export class ShoppingCartModel extends BaseModel<ShoppingCart> {
  override url() {
    return `${MobileConfig.serviceHost}v2/carts`;
  }

  override defaults(): Partial<ShoppingCart> {
    return { items: [], totals: [], cartType: '' };
  }

  override parse(reply: ShoppingCartRecord): Partial<ShoppingCart> {
    const items = (reply.items ?? []).map(({ id, type, description, payment }) =>
      type === 'EINSTANT_WAGER' ? { id, type, description, amount: payment?.amount } : { id, type },
    );
    return { ...reply, items };
  }

  /** What the platform gets: it knows itself what the items hold. */
  override toJSON() {
    const items = this.get('items').map(({ id, type }) => ({ id, type, payment: NO_PAYMENT }));
    return { ...this.attributes, items };
  }
}
