import { MobileConfig } from 'site/config/MobileConfig';
import { whilePlayerStays } from 'site/core/utils/session/whilePlayerStays';
import { whileOnPage } from 'site/core/views/pageVisit';
import type { WagerModel } from 'site/externalServices/qz/models/WagerModel';
import { UserBalanceManager } from 'site/game/common/managers/UserBalanceManager';
import { calculateSubscriptionPrice, calculateWagerPrice } from 'site/game/common/utils/wager/prices';
import { type Announced, agreesToDraws } from './announcedDraws';
import { asBuyer } from './buyer';
import { buyWager, isUnanswered, type Wanted } from './buyWager';
import { confirmPurchase } from './confirmPurchase';

interface Step {
  /** The player gives the wager up. */
  cancel(): unknown;
  /** The step's prices are in dollars again. */
  showDollars(): unknown;
  /** What the step has said of the ticket's first draw, if it has. */
  announced?: Announced;
}

/** "Buy Now" at the end of a wizard: the confirmation, a sign-in if need be, then the purchase. */
export async function buyNow(wager: WagerModel, subscription: Wanted['subscription'], step: Step) {
  const offersPoints = MobileConfig.allowRewards && !subscription;
  const points = offersPoints ? await whileOnPage(UserBalanceManager.readPoints()) : undefined;

  const backToDollars = () => {
    wager.unset('paymentType');
    step.showDollars();
  };
  const announced = step.announced ? [step.announced] : [];
  const buy = async (wanted: Wanted) => {
    // One that may have been made before keeps the draw of that time.
    if (isUnanswered(wanted) || (await whilePlayerStays(agreesToDraws(announced)))) await buyWager(wanted);
  };
  confirmPurchase(
    {
      wager,
      points,
      amount: subscription ? calculateSubscriptionPrice(subscription) : calculateWagerPrice(wager),
      // In another currency the same again would be a second purchase.
      currency: isUnanswered({ wager, currency: 'POINTS' }) ? 'POINTS' : wager.get('paymentType'),
      isSubscription: !!subscription,
      isAutoRenew: subscription?.isPaidByTheDraw(),
      cancelCallback: step.cancel,
      confirmationCallback(currency) {
        backToDollars();
        return asBuyer(() => buy({ wager, subscription, currency }));
      },
    },
    backToDollars,
  );
}
