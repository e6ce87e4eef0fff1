/*
 * Lists the facts of a subscription as rows of label, value and, for some, an extra such as an
 * action or a look. Rows that don't apply are left as false in the list. The number of draws so
 * far comes from the caller, as it is needed for the total.
 */
import { formatDate } from 'site/core/utils/common/dates';
import { inDollars } from 'site/core/utils/common/money';
import { asWord } from 'site/core/utils/common/words';
import type { SubscriptionModel } from 'site/externalServices/qz/models/SubscriptionModel';
import { texts } from 'site/nls/i18n';
import type { Facts } from 'site/packages/player/myTransactions/utils/facts';
import { yesOrNo } from 'site/packages/player/myTransactions/utils/HistoryUtils';

/** The player isn't told for which reason one was cancelled. */
export const shownStatus = (subscription: SubscriptionModel) =>
  subscription.get('status')?.replace('CANCELLED_INVALID_PAYMENT', 'CANCELLED');

export function subscriptionFacts(subscription: SubscriptionModel, drawsToDate: number): Facts {
  const { status, autoRenew, autoTopUp, description, subscriptionDuration, wager } = subscription.attributes;
  const days = subscription.get('drawDays') ?? [];
  const price = Number(subscription.getPrice());
  const addonPrice = wager?.getFendrelStake();
  // A subscription that isn't running gets false in place of the action, so its status and top-up
  // can't be changed from these rows.
  const action = (name: string, text: string) => ({ action: subscription.isRunning() && { name, text } });
  // Up to two draw days are written in full; from three on, each is cut to three letters, so
  // 'MONDAY' becomes 'MON' before asWord. An add-on price of 0 or none leaves its row out. The
  // total is the price per draw times the draws so far: at 2 dollars and 3 draws, 6 dollars.
  return [
    [texts.startDateColon, formatDate(subscription.getStartDate(), texts.subscriptionDateFormat)],
    autoRenew && [texts.CONTINUOUS_PLAY_VALUE, texts.yes],
    [texts.descriptionColon, description],
    [
      texts.statusColon,
      shownStatus(subscription),
      action('updateSubscriptionStatus', status === 'ACTIVE' ? texts.pauseSubscription : texts.resumeSubscription),
    ],
    [texts.subscriptionIdColon, subscription.id],
    [texts.drawDaysColon, days.map((day) => asWord(days.length > 2 ? day.slice(0, 3) : day)).join(',')],
    [texts.numberOfPlays, subscription.getTicketCount()],
    [texts.numberOfDrawsColon, subscriptionDuration],
    [texts.mySubscriptions.multiplier, yesOrNo(subscription.getMultiplier())],
    [texts.drawsToDateColon, drawsToDate],
    [texts.costPerDrawColon, inDollars(price)],
    [
      texts.autoTopUpColon,
      autoTopUp ? texts.enabled : texts.disabled,
      action('updateAutoTopUp', autoTopUp ? texts.disableAutoTopUp : texts.enableAutoTopUp),
    ],
    !!addonPrice && [texts.fendrelPrice, inDollars(addonPrice)],
    [texts.totalSpendColon, inDollars(price * drawsToDate), { look: 'amount' }],
  ];
}
