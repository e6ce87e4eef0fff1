/*
 * Reads a player's subscriptions, their wagers and the parameters of a game, and activates,
 * repeats or changes a subscription. The reads go straight through callService into a fresh model
 * or collection. An activation runs inside purchase, where the subscription's wager stands for
 * what is bought, so that one wager object has to survive the reply. A retry clears what the
 * earlier attempt left, reopens the purchase and then takes the same path as a first activation.
 */
import { MobileConfig } from 'site/config/MobileConfig';
import { BaseModel } from 'site/core/models/BaseModel';
import {
  type SubscriptionModel,
  type SubscriptionRecord,
  SubscriptionsCollection,
} from 'site/externalServices/qz/models/SubscriptionModel';
import type { Wager } from 'site/externalServices/qz/models/Wager';
import type { WagerModel } from 'site/externalServices/qz/models/WagerModel';
import { WagersCollection } from 'site/externalServices/qz/models/WagersCollection';
import { callService } from 'site/externalServices/qz/services/callService';
import { purchase, reopenPurchase } from 'site/externalServices/qz/services/purchase';

const SUBSCRIPTIONS = 'ERROR.OVK.DrawGames.Subscriptions';

interface SubscriptionParameters {
  gameName: string;
  /** In draws. */
  defaultDuration: number;
}

class SubscriptionParametersModel extends BaseModel<SubscriptionParameters> {}

export const SubscriptionsServiceManager = {
  // Statuses and game names may each be one value or a list: flat() turns both forms into a plain
  // list, so 'A' is sent as "A" and ['A', 'B'] as "A,B".
  getSubscriptions: (
    statuses: string | string[],
    gameNames: string | string[],
    page: number,
    size: number,
    quiet = false,
  ) =>
    callService<SubscriptionsCollection, { subscriptions?: SubscriptionRecord[]; nextPageUrl?: string }>(
      new SubscriptionsCollection(),
      'read',
      `${SUBSCRIPTIONS}.GetSubscriptions`,
      { query: { statuses: [statuses].flat().join(), 'game-names': [gameNames].flat().join(), page, size }, quiet },
    ),

  getSubscriptionsWagers: (subscriptionId: string | number) =>
    callService<WagersCollection, { wagers?: Wager[]; nextItems?: number }>(
      new WagersCollection(),
      'read',
      `${SUBSCRIPTIONS}.GetSubscriptions`,
      {
        url: `${MobileConfig.drawGamesServiceHost}/draw-games/subscriptions/${encodeURIComponent(subscriptionId)}/wagers`,
      },
    ),

  // The stored copy is keyed by game name, so the parameters of one game are not served for
  // another.
  getSubscriptionParameters: (gameName: string, quiet?: boolean) =>
    callService(new SubscriptionParametersModel(), 'read', `${SUBSCRIPTIONS}.GetSubscriptions`, {
      url: `${MobileConfig.drawGamesServiceHost}/subscription-parameters/${encodeURIComponent(gameName)}`,
      quiet,
      localstorage: {
        key: `subscription-params-${gameName}`,
        maxRefresh: MobileConfig.apiCacheTTL.subscriptionParameters,
      },
    }),

  async activateSubscription(subscription: SubscriptionModel) {
    const wager = subscription.get('wager') as WagerModel;
    // The reply brings a wager of its own. The one that was sent takes it over, since it stands for the purchase.
    const keepWager = () => void subscription.set('wager', wager.set({ ...subscription.get('wager')?.attributes }));
    // The subscription must already hold its wager here. keepWager hangs on finally, so it also
    // runs after a failed call; if no new wager has arrived by then, the wager merely takes over
    // its own attributes.
    try {
      return await purchase(
        wager,
        () => subscription.toJSON(),
        () =>
          callService(
            subscription,
            subscription.isNew() ? 'create' : 'update',
            `${SUBSCRIPTIONS}.ActivateSubscription`,
            { profiled: true, refusable: true },
          ).finally(keepWager),
      );
    } finally {
      // The wager of a subscription travels without its draws; the screens show them.
      wager.set('duration', subscription.get('subscriptionDuration') ?? 1);
    }
  },

  /** Sends a subscription again as it is. */
  retrySubscription(subscription: SubscriptionModel) {
    const wager = subscription.get('wager') as WagerModel;
    // Without its id the subscription counts as new, so the activation below sends a create and
    // not an update.
    subscription.unset('id').unset('parentId');
    for (const field of ['id', 'serialNumber', 'discountAmount', 'drawIds'] as const) wager.unset(field);
    // This has to come before the activation, which hands the same wager to purchase again.
    reopenPurchase(wager);
    return SubscriptionsServiceManager.activateSubscription(subscription);
  },

  updateSubscription: (subscription: SubscriptionModel) =>
    callService(subscription, 'update', `${SUBSCRIPTIONS}.UpdateSubscription`, { refusable: true }),
};
