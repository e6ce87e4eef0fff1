import type { DrawInfoModel } from 'site/externalServices/qz/models/DrawInfoModel';
import type { SubscriptionModel } from 'site/externalServices/qz/models/SubscriptionModel';
import type { WagerModel } from 'site/externalServices/qz/models/WagerModel';
import type { GameConfig } from 'site/game/common/GameConfig';

/** What the last step of a wizard has when the player is done. */
export interface FinishedWager {
  game: GameConfig;
  /** The one that was built, whether it is played once or subscribed to. */
  wager: WagerModel;
  /** Holds the wager if the player subscribes; else it is empty, or what an item of the cart was before. */
  subscription: SubscriptionModel;
  /** How many tickets of the same. */
  quantity: number;
  /** It was kept before, as an item of the cart or a subscription, and takes that one's place. */
  isEditing: boolean;
  /** The one in which it plays first, where the player has read of it. */
  draw?: DrawInfoModel;
}
