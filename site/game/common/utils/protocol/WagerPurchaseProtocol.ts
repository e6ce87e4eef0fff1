import type { Order } from 'site/externalServices/qz/models/OrderModel';

/** Brings a cart that is ready to the point of sale. Its steps come in this order, for one purchase at a time. */
export interface WagerPurchaseProtocol {
  /** Fails when the phone can't speak the protocol just now. */
  initialize(): Promise<void>;
  /** Fails when the player doesn't allow what it needs. */
  hasPermission(): Promise<void>;
  /**
   * Gives the order once it is final and hasn't failed (`pollForOrderHistoryEntry`), or nothing when the player has given
   * up. It tells nothing itself: what the player should read, it throws as an `ErrorForPlayer`.
   */
  doWagerPurchase(cartId: string): Promise<Order | undefined>;
}
