import { asWord } from 'site/core/utils/common/words';
import type { SubscriptionModel } from 'site/externalServices/qz/models/SubscriptionModel';
import type { GameConfig } from 'site/game/common/GameConfig';
import type { Choice, ChoiceValue } from 'site/game/common/WagerOption';
import { format } from 'site/nls/format';
import { texts } from 'site/nls/i18n';
import { WagerManager } from './WagerManager';

// A player who subscribes builds the wager of the subscription; to play once, it is taken out again. Both keep what was
// chosen for them.

const CONTINUOUS: ChoiceValue = { value: 0, text: texts.cartContinuousPlay };

export function playKindChoice(): Choice {
  const values = [
    { value: 'wager', text: asWord(texts.standard) },
    { value: 'subscription', text: asWord(texts.subscription) },
  ];
  return {
    name: 'playKind',
    values,
    chosen: values[WagerManager.isSubscription() ? 1 : 0],
    choose: (kind) => (kind === 'wager' ? playOnce() : subscribe()),
  };
}

/** Until further notice, or for a number of draws. */
export function subscriptionDrawsChoice({ subscriptionRules, drawsPerWeek }: GameConfig): Choice {
  const subscription = WagerManager.getSubscriptionModel();
  const toValue = (draws: number): ChoiceValue => ({
    value: draws,
    text: `${draws} ${draws === 1 ? texts.defaultExtendedDrawSelectionSuffix : texts.defaultSubscriptionDrawSelectionSuffix}`,
    note: weeksOf(draws, drawsPerWeek),
  });
  return {
    name: 'subscriptionDuration',
    label: texts.drawsToPlay,
    values: [CONTINUOUS, ...(subscriptionRules?.durations ?? []).map(toValue)],
    chosen: subscription.get('autoRenew') ? CONTINUOUS : toValue(subscription.get('subscriptionDuration') ?? 1),
    choose: (draws) =>
      void subscription.set({ autoRenew: draws === CONTINUOUS.value, subscriptionDuration: Number(draws) || 1 }),
    popup: { selector: '#drawsPicker', title: texts.extendedPlaySubscriptions, shown: 0 },
  };
}

/** Makes the wager that is being built that of a subscription, which money alone can pay. */
export function subscribe() {
  const subscription = WagerManager.getSubscriptionModel();
  subscription.set('wager', WagerManager.getWagerModel().unset('paymentType'));
  if (!subscription.has('subscriptionDuration')) subscription.set({ autoRenew: true, subscriptionDuration: 1 });
}

/** What a retailer prints of it: as many draws, or one where it goes on until further notice. */
export const playslipOf = (subscription: SubscriptionModel) =>
  subscription
    .get('wager')
    ?.clone()
    .set({ duration: subscription.get('subscriptionDuration') ?? 1 });

function playOnce() {
  const subscription = WagerManager.getSubscriptionModel();
  const wager = subscription.get('wager');
  if (wager) WagerManager.putWagerModel(wager);
  subscription.set('wager', null);
}

/** Empty where the draws don't fill whole weeks. */
function weeksOf(draws: number, perWeek: number | undefined) {
  if (!perWeek || draws % perWeek) return '';
  const weeks = draws / perWeek;
  return format(weeks === 1 ? texts.wagerWizard.oneWeek : texts.wagerWizard.weeks, weeks);
}
