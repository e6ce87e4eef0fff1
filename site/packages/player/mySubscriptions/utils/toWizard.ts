/*
 * Prepares the game wizard for changing a subscription or for ordering the same again. Both ways
 * first find the playable game, then hand a subscription and its wager to the managers, and return
 * the route for the caller to open.
 */
import { SubscriptionModel } from 'site/externalServices/qz/models/SubscriptionModel';
import type { WagerModel } from 'site/externalServices/qz/models/WagerModel';
import { FavoritesManager } from 'site/game/common/managers/FavoritesManager';
import { playableGameOf, sameSubscription } from 'site/game/common/utils/wager/orderAgain';
import { SUBSCRIPTIONS } from 'site/game/common/utils/wager/readSubscriptions';
import { WagerManager } from 'site/game/common/utils/wager/WagerManager';

// Both hand the wizard a subscription of its own, so that what is given up there changes nothing, and tell its route.

/** A paused subscription that is saved is active again. */
export async function editSubscription(subscription: SubscriptionModel): Promise<string> {
  const wager = wagerOf(subscription);
  // Waited for before anything is handed over, so a failure here leaves the managers as they were.
  const { classname } = await playableGameOf(wager);
  const edited = new SubscriptionModel({ ...subscription.attributes, status: 'ACTIVE', wager: wager.clone() });
  handOver(edited);
  // Comes after handOver and takes the wager of the edited copy, not that of the subscription
  // passed in.
  WagerManager.edit(wagerOf(edited), SUBSCRIPTIONS);
  return `#game/${classname}/wizard/2/${pickMethodOf(wager)}/edit`;
}

export async function copySubscription(subscription: SubscriptionModel): Promise<string> {
  const wager = wagerOf(subscription);
  const game = await playableGameOf(wager);
  handOver(sameSubscription(subscription, game));
  // The step at which a copy opens, by type of wizard. A draw game with a quick pick leads to
  // wizard/3/quickpick/create. Keno has no entry here, as its route is built differently, and a
  // game without a type counts as a draw game.
  const lastStep = { drawBasedGames: 3, pickGames: 4, bubblixGames: 2 };
  const { classname, wizardType = 'drawBasedGames' } = game;
  return wizardType === 'kenoGames'
    ? `#game/${encodeURIComponent(subscription.getGameName())}/wizard/2/build`
    : `#game/${classname}/wizard/${lastStep[wizardType]}/${pickMethodOf(wager)}/create`;
}

function handOver(subscription: SubscriptionModel) {
  FavoritesManager.resetState();
  WagerManager.putWagerModel(wagerOf(subscription));
  WagerManager.putSubscriptionModel(subscription);
}

/**
 * The cast hides a missing wager, so callers must pass a subscription that has one.
 */
const wagerOf = (subscription: SubscriptionModel) => subscription.get('wager') as WagerModel;

/**
 * The first board speaks for all; a wager without boards counts as handpicked.
 */
const pickMethodOf = (wager: WagerModel) => (wager.get('boards')[0]?.quickpick ? 'quickpick' : 'handpicked');
