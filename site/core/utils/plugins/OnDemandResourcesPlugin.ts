import { MobileConfig } from 'site/config/MobileConfig';
import { Model } from 'site/core/framework';
import { phonePlugin } from './phone';

interface Game {
  name: string;
  defaultPrice: number | string;
}

/** The tag of a game that has no package. */
export const UNKNOWN_GAME = 'UNKNOWN_GAME';

/** Fetches the packages of e-instant games that an iPhone downloads when they are first played. */
export const OnDemandResourcesPlugin = {
  isAvailable: () => Boolean(phonePlugin('onDemandResources')),

  getODRGameFolderName(game: Model<Game> | Game) {
    const { name, defaultPrice } = game instanceof Model ? game.attributes : game;
    return `${name.replaceAll(' ', '_').replace(/['"-]/g, '').toLowerCase()}-${defaultPrice}`;
  },

  _getTagName(game: Model<Game> | Game) {
    const tags: Record<string, string> = MobileConfig.odrGamesMap;
    return tags[OnDemandResourcesPlugin.getODRGameFolderName(game)] ?? UNKNOWN_GAME;
  },

  /** The local path of the game's package; progress runs from 0 to 1. */
  getResourcePath(game: Model<Game> | Game, onProgress?: (progress: number) => void) {
    return new Promise<string>((resolve, reject) => {
      const answer = (progressOrPath: number | string | undefined) => {
        if (!progressOrPath && progressOrPath !== 0) reject(new Error('Invalid ODR content path'));
        else if (Number.isFinite(Number(progressOrPath))) onProgress?.(Number(progressOrPath));
        else resolve(String(progressOrPath));
      };
      const resources = phonePlugin('onDemandResources');
      if (resources) resources.getPath(OnDemandResourcesPlugin._getTagName(game), answer, reject);
      else reject(new Error('No on-demand resources on this phone'));
    });
  },
};
