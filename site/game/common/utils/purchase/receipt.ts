import { MobileConfig } from 'site/config/MobileConfig';
import { ofPlayer } from 'site/core/utils/session/ofPlayer';
import type { WagerModel } from 'site/externalServices/qz/models/WagerModel';
import { WagerManager } from 'site/game/common/utils/wager/WagerManager';
import type { Bought } from './orders';
import { sendShoppingStatistics } from './statistics';

/** What was bought without the cart. */
export interface Receipt extends Bought {
  /** The ticket that it has earned. */
  freeWager?: WagerModel;
}

const left = ofPlayer(() => ({ receipt: undefined as Receipt | undefined }));

/** A terminal's subscription gets a receipt as well. */
export const receiptOf = ({ subscription }: Bought) =>
  subscription && !MobileConfig.venuo ? 'player/mysubscriptions' : 'game/games/receipt';

/** The `show` of a wager's purchase. The wager that was being built has come to its end. */
export function leaveForReceipt(receipt: Receipt): string {
  WagerManager.deleteWagerModel();
  WagerManager.deleteSubscriptionModel();
  sendShoppingStatistics(receipt);
  const page = receiptOf(receipt);
  if (page === 'game/games/receipt') left.receipt = receipt;
  return `#${page}`;
}

/** A receipt is shown once. */
export function takeReceipt() {
  const { receipt } = left;
  left.receipt = undefined;
  return receipt;
}
