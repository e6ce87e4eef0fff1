import { MobileConfig } from 'site/config/MobileConfig';
import { BaseCollection } from 'site/core/models/BaseCollection';
import { BaseModel } from 'site/core/models/BaseModel';
import { isIOSPlatform } from 'site/core/utils/common/platform';
import { OnDemandResourcesPlugin, UNKNOWN_GAME } from 'site/core/utils/plugins/OnDemandResourcesPlugin';

export interface PrizeDivision {
  division: number;
  prize: number;
  numberOfRemainingWinners: number;
  numberOfUnsoldWagers: number;
}

/** A game that is played in the app; amounts are in cents. */
export interface EinstantReveal {
  id: string | number;
  /** The version that is on sale; its details and its wagers go by this number. */
  versionId: string | number;
  /** Only of games that run on another server. */
  externalId?: string;
  name: string;
  /** Absent where the player chooses it with the number of spots. */
  price?: number;
  defaultPrice: number;
  availablePrices?: number[];
  defaultNumberOfSpots?: number;
  prizeDetails?: { spots?: number; price: number; prizeStructure?: PrizeDivision[] }[];
  /** With "Keno" among them the player chooses how many numbers to play. */
  gameGroups?: string[];
  spots?: number | string;
  lotteryGridNumber?: string | number;
  gameSystem?: string;
  organizationName?: string;
  productId?: string | number;
  topPrizeStructure?: { prize: number };
  gameOverview?: string;
  howToPlay?: string;
  themes?: string[];
  startDistributionDate?: number;
  numberOfUnsoldWagers?: number;
  numberOfRemainingWinners?: number;

  /** From the content site: paths of the game's picture, and of the document with its texts. */
  imageLargeURL_v2?: string;
  linkAction?: string;
  kenoLinkAction?: string;

  /** Games of several servers may share an id. */
  uniqueId?: string;
  topPrize?: number;
}

const complete = (reveal: EinstantReveal): EinstantReveal => ({
  ...reveal,
  uniqueId: [reveal.id, reveal.externalId].join('-'),
  ...(reveal.topPrizeStructure && { topPrize: reveal.topPrizeStructure.prize }),
});

export class EinstantRevealSummary extends BaseModel<EinstantReveal> {
  override get idAttribute() {
    return 'uniqueId';
  }

  override parse(reveal: EinstantReveal) {
    return complete(reveal);
  }
}

export class EinstantCatalogCollection extends BaseCollection<EinstantRevealSummary> {
  override get model() {
    return EinstantRevealSummary;
  }

  override parse({ revealSummaries = [] }: { revealSummaries?: EinstantReveal[] }) {
    const needsPackages = MobileConfig.odr.enabled && isIOSPlatform();
    const hasPackage = (game: EinstantReveal) => OnDemandResourcesPlugin._getTagName(game) !== UNKNOWN_GAME;
    return revealSummaries.filter((game) => !needsPackages || hasPackage(game)).map(complete);
  }
}
