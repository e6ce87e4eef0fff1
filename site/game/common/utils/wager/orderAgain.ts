import { ErrorForPlayer } from 'site/core/utils/messages/ErrorForPlayer';
import { SubscriptionModel } from 'site/externalServices/qz/models/SubscriptionModel';
import type { WagerModel } from 'site/externalServices/qz/models/WagerModel';
import type { GameConfig } from 'site/game/common/GameConfig';
import { GameConfigurationLoader } from 'site/game/common/utils/rules/GameConfigurationLoader';
import { texts } from 'site/nls/i18n';
import { gameOf } from './gameOf';
import { playAgain } from './newWager';

// From what the platform has sold to a new order for the same, which shares nothing with the old one.

/** With its rules; fails for a game that the app no longer sells. */
export async function playableGameOf(wager: WagerModel): Promise<GameConfig> {
  const game = gameOf(wager);
  if (!game.wizardType) throw new ErrorForPlayer(texts.failureCallbackGenericMessage);
  await GameConfigurationLoader.requireRules([game]);
  return game as GameConfig;
}

/** For digits the stake is among the player's choices. */
export function sameWager(bought: WagerModel, game: GameConfig): WagerModel {
  const wager = playAgain(bought, game);
  return game.isPickGame && bought.has('stake') ? wager.set('stake', bought.get('stake')) : wager;
}

export function sameSubscription(bought: SubscriptionModel, game: GameConfig): SubscriptionModel {
  const { name, description, autoRenew, autoTopUp, drawDays, subscriptionDuration, wager } = bought.attributes;
  return new SubscriptionModel({
    name,
    description,
    autoRenew,
    autoTopUp,
    subscriptionDuration,
    drawDays: drawDays && [...drawDays],
    wager: wager && sameWager(wager, game).set('duration', 1),
  });
}
