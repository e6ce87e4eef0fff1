import type { EinstantCatalogCollection } from 'site/externalServices/qz/models/EinstantCatalogCollection';
import type { EinstantWagerModel } from 'site/externalServices/qz/models/EinstantWagerModel';
import { RevealManager } from 'site/game/common/managers/RevealManager';
import { gameOfWager, isSameVersion } from './sameGame';

/** Takes a ticket in hand to be played, with the very version of the game that it was bought for. */
export function takeInHand(wager: EinstantWagerModel, catalog: EinstantCatalogCollection) {
  const game = gameOfWager(wager.attributes, catalog);
  RevealManager.setSuspendedWO(!catalog.some(({ attributes }) => isSameVersion(attributes, game.attributes)));
  RevealManager.setIsTryMode(wager.isTryType());
  RevealManager.setReveal(game);
  RevealManager.setTicket(wager);
}
