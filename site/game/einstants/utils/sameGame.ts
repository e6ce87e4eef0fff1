import {
  type EinstantCatalogCollection,
  EinstantRevealSummary,
} from 'site/externalServices/qz/models/EinstantCatalogCollection';
import type { EinstantWager } from 'site/externalServices/qz/models/EinstantWagerModel';

// The platform writes ids as numbers, the content site and addresses as texts.

/** A game, or an entry of a content document. */
export type GameVersion = Record<'id' | 'versionId', unknown> | Record<string, unknown>;

export const isSame = (one: unknown, other: unknown) => String(one ?? '') === String(other ?? '');

export const isSameVersion = (one: GameVersion, other: GameVersion) =>
  isSame(one.id, other.id) && isSame(one.versionId, other.versionId);

const versionOf = ({ revealId, revealVersionId }: EinstantWager) => ({ id: revealId, versionId: revealVersionId });

/** The game that a ticket was bought for: the catalogue's record or, without one, as much as the ticket tells. */
export function gameOfWager(wager: EinstantWager, catalog: EinstantCatalogCollection) {
  const { gameSystem, lotteryGridNumber, externalRevealId: externalId, revealName: name } = wager;
  const listed = catalog.find(
    ({ attributes: game }) =>
      isSameVersion(game, versionOf(wager)) &&
      isSame(game.gameSystem, String(gameSystem).toUpperCase()) &&
      isSame(game.lotteryGridNumber, lotteryGridNumber),
  );
  const price = Number(wager.amount);
  return (
    listed ?? new EinstantRevealSummary({ ...versionOf(wager), externalId, gameSystem, lotteryGridNumber, name, price })
  );
}

/** What can be played now of a game that was played before: the same version, or else another. */
export function gameOnSale(wager: EinstantWager, catalog: EinstantCatalogCollection) {
  const versions = catalog.models.filter((game) => isSame(game.get('id'), wager.revealId));
  return versions.find(({ attributes }) => isSameVersion(attributes, versionOf(wager))) ?? versions.at(-1);
}
