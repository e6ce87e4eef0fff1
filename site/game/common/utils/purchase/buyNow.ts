import { MobileConfig } from 'site/config/MobileConfig';
import { NavigationUtils } from 'site/core/utils/common/NavigationUtils';
import type { WagerModel } from 'site/externalServices/qz/models/WagerModel';
import { UserBalanceManager } from 'site/game/common/managers/UserBalanceManager';
import { calculateSubscriptionPrice, calculateWagerPrice } from 'site/game/common/utils/wager/prices';
import { asBuyer } from './buyer';
import { buyWager, type Wanted } from './buyWager';
import { confirmPurchase } from './confirmPurchase';

interface Step {
  /** The player gives the wager up. */
  cancel(): unknown;
  /** The step's prices are in dollars again. */
  showDollars(): unknown;
}

/** "Buy Now" at the end of a wizard: the confirmation, a sign-in if need be, then the purchase. */
export async function buyNow(wager: WagerModel, subscription: Wanted['subscription'], step: Step) {
  const route = NavigationUtils.getCurrentRoute();
  const points = MobileConfig.allowRewards && !subscription ? await UserBalanceManager.readPoints() : undefined;
  if (route !== NavigationUtils.getCurrentRoute()) return;

  const backToDollars = () => {
    wager.unset('paymentType');
    step.showDollars();
  };
  confirmPurchase(
    {
      wager,
      points,
      amount: subscription ? calculateSubscriptionPrice(subscription) : calculateWagerPrice(wager),
      currency: wager.get('paymentType'),
      isSubscription: !!subscription,
      isAutoRenew: subscription?.isPaidByTheDraw(),
      cancelCallback: step.cancel,
      confirmationCallback(currency) {
        backToDollars();
        return asBuyer(() => buyWager({ wager, subscription, currency }));
      },
    },
    backToDollars,
  );
}
