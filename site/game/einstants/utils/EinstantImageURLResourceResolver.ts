import { MobileConfig } from 'site/config/MobileConfig';

type Id = string | number;

/** A game of the catalogue, or a wager on one. */
interface PicturedGame {
  id?: Id;
  versionId?: Id;
  revealId?: Id;
  revealVersionId?: Id;
  imageLargeURL_v2?: string;
}

export const EinstantImageURLResourceResolver = {
  /** The empty text for a record that names no game. */
  getGameImage({ id, versionId, revealId, revealVersionId, imageLargeURL_v2 }: PicturedGame): string {
    if (imageLargeURL_v2) return MobileConfig.cms.einstants + imageLargeURL_v2;
    const game = revealId && revealVersionId ? [revealId, revealVersionId] : [id, versionId];
    if (!game.every(Boolean)) return '';
    const folder = encodeURIComponent(game.join('-'));
    return `${MobileConfig.cms.einstants}/content/dam/einstants/reveals/${folder}/en_us/game-image.png`;
  },
};
