/**
 * The one way to buy, try or resume the game that `RevealManager` holds. Each operation tells the player of its own
 * failures, and can be handed on alone.
 */
export interface EinstantsPurchaseManager {
  /** Asks a visitor to sign in, and goes on by itself afterwards. */
  buyWager(): Promise<void>;
  tryWager(): Promise<void>;
  /** Plays the ticket that `RevealManager` holds. */
  launchUnfinishedGame(): Promise<void>;
  /** Whether the phone allows all that a purchase needs. */
  hasPermission(): Promise<boolean>;
  initializeProtocol(): Promise<unknown>;

  /** Offers the game that stands in the way of a purchase. */
  _checkForUnfinishedGame?(): Promise<void>;

  // Where purchases go through the cart, as in a venue
  refreshCartCount?(): void;
  answerCartPurge?(isAllowed: boolean): void;
  placeTryWager?(wager: object): unknown;
  prepareShoppingCartAndDoBuyWagerPurchase?(wager: object): unknown;
}
