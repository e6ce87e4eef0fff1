import { MobileConfig } from 'site/config/MobileConfig';
import { inDollars, stripDecimalsIfZeros } from 'site/core/utils/common/money';
import type { EinstantReveal } from 'site/externalServices/qz/models/EinstantCatalogCollection';
import { EinstantGamesServiceManager } from 'site/externalServices/qz/services/v1/EinstantGamesServiceManager';
import { format } from 'site/nls/format';
import { texts } from 'site/nls/i18n';
import { ExternalContentManagerFactory } from 'site/packages/cms/core/ExternalContentManagerFactory';
import { isSameVersion } from './sameGame';

/** What the game's own document on the content site adds to it, if it has one. */
export async function readGameContent(game: EinstantReveal): Promise<Partial<EinstantReveal>> {
  const path = game.gameGroups?.includes('Keno') ? game.kenoLinkAction : game.linkAction;
  if (!path) return {};
  const entries = await ExternalContentManagerFactory.getContent(MobileConfig.cms.einstants + path, false, {
    quiet: true,
  });
  return entries.find(({ attributes }) => isSameVersion(attributes, game))?.toJSON() ?? {};
}

/** The game in full, with today's counts. It stays the game of the same server. */
export async function readGameResource({ versionId, lotteryGridNumber, externalId }: EinstantReveal) {
  const reading = EinstantGamesServiceManager.getEinstantResource(
    versionId,
    lotteryGridNumber,
    externalId,
    false,
    true,
  );
  return { ...(await reading).model.attributes, externalId };
}

/** "$200,000"; empty for a game that names none. */
export const topPrizeOf = ({ topPrizeStructure }: EinstantReveal) =>
  topPrizeStructure ? stripDecimalsIfZeros(inDollars(topPrizeStructure.prize)) : '';

/** A table for each price and number of spots that has prizes. */
export const oddsInformation = ({ prizeDetails = [] }: EinstantReveal, saysSoldOut: boolean) =>
  prizeDetails
    .filter(({ prizeStructure }) => prizeStructure?.length)
    .map(({ spots, price, prizeStructure = [] }) => ({
      spots,
      price: inDollars(price),
      table: prizeStructure.map(({ division, prize, numberOfRemainingWinners, numberOfUnsoldWagers: unsold }) => ({
        division,
        prize: inDollars(prize),
        numberOfRemainingWinners,
        odds: saysSoldOut && unsold === 0 ? texts.einstants.soldOut : `${numberOfRemainingWinners} / ${unsold}`,
      })),
    }));

export function overallChance({ numberOfUnsoldWagers, numberOfRemainingWinners }: EinstantReveal) {
  const ratio = Number(numberOfUnsoldWagers) / Number(numberOfRemainingWinners);
  return Number.isFinite(ratio) ? format(texts.eInstantOverallChance, ratio.toFixed(2)) : '';
}
