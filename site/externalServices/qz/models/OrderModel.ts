import { MobileConfig } from 'site/config/MobileConfig';
import { BaseModel } from 'site/core/models/BaseModel';
import type { Payment } from 'site/externalServices/qz/models/ShoppingCartModel';
import type { Wager } from 'site/externalServices/qz/models/Wager';

/** What a wager of an order has earned, as its field `promotion`. */
export interface WagerPromotion {
  prizeType: 'FREE_TICKET' | 'DISCOUNT' | 'CASH_PRIZE' | 'COUPON_PRIZE' | 'VOUCHER_PRIZE' | (string & {});
  description?: string;
  freeTicketRequest?: unknown;
  freeTickets?: Partial<Wager> | Partial<Wager>[];
  prize?: {
    /** In dollars. */
    discountPrize?: { amount: number };
    couponPrize?: { coupounNumber: string | number };
    voucherPrize?: { voucherNbr: string | number };
  };
}

export interface OrderItem {
  id: string | number;
  type: 'WAGER' | 'SUBSCRIPTION' | 'EINSTANT_WAGER' | 'DISCOUNT' | 'FREE_WAGER' | (string & {});
  status?: string;
  /** The wager or subscription as it was bought, as JSON text. */
  data?: string;
  payment: { amount: number };
}

/** What a cart becomes when it is paid; amounts are in cents. */
export interface Order {
  id: string | number;
  uuid: string;
  cartId?: string | number;
  /** "PENDING" or "CREATED" while the platform is at work on it. */
  status: string;
  items: OrderItem[];
  totals: Payment[];
  payments: { source: { name: 'MONEY' | 'POINTS' }; amount: number }[];
  price?: number;
  timestampCreate: number;
  error?: { code: string | number } | null;
}

export class OrderModel extends BaseModel<Order> {
  override url() {
    return `${MobileConfig.playersServiceHost}/players/self/orders`;
  }

  /** What the platform gets. */
  override toJSON() {
    const { error: _error, status: _status, timestampCreate: _timestampCreate, ...order } = this.attributes;
    return order;
  }
}

/** A page of the player's orders. */
export interface OrderHistory {
  orders: Order[];
  nextPageUrl?: string;
}
