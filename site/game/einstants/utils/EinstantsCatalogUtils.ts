import { MobileConfig } from 'site/config/MobileConfig';
import { inDollars, stripDecimalsIfZeros } from 'site/core/utils/common/money';
import { DeviceBlackList } from 'site/core/utils/plugins/DeviceBlackList';
import type { EinstantCatalogCollection } from 'site/externalServices/qz/models/EinstantCatalogCollection';
import { EinstantGamesServiceManager } from 'site/externalServices/qz/services/v1/EinstantGamesServiceManager';
import { ExternalContentManagerFactory } from 'site/packages/cms/core/ExternalContentManagerFactory';
import { isSameVersion } from './sameGame';

/** The one source of the games that this phone may show. */
export const EinstantsCatalogUtils = {
  /** In the order of the catalogue, each with what the content site adds; with a limit, the first of them. */
  async getCatalogItems(quiet = false, limit = 0): Promise<EinstantCatalogCollection> {
    const { model: catalog } = await EinstantGamesServiceManager.getEinstants(quiet).catch((error: Error) => {
      // The failure itself holds the request, and that the player's token.
      console.warn('[EinstantsCatalogUtils] _getCatalogItems', error.message);
      throw error;
    });
    const keys = catalog.map(({ attributes: { id, versionId } }) => `${id}-${versionId}`);
    const [available, content] = await Promise.all([Promise.all(keys.map(runsHere)), readContent(keys, quiet)]);
    catalog.reset(catalog.models.filter((_, index) => available[index]));
    for (const game of catalog.models) {
      const entry = content.find(({ attributes }) => isSameVersion(attributes, game.attributes));
      if (entry) game.set(entry.toJSON());
    }
    EinstantsCatalogUtils.configureFilterValues(catalog);
    if (limit) catalog.reset(catalog.models.slice(0, limit));
    return catalog;
  },

  /** From now on the filter bar offers the themes and prices that these games have. */
  configureFilterValues({ models }: EinstantCatalogCollection) {
    const prices = new Set(models.flatMap((game) => game.get('availablePrices') ?? []).map(Number));
    Object.assign(MobileConfig.einstantsCatalogFilters, {
      themes: [...new Set(models.flatMap((game) => game.get('themes') ?? []))],
      prices: [...prices]
        .sort((one, other) => one - other)
        .map((cents) => ({ text: stripDecimalsIfZeros(inDollars(cents)), amount: String(cents) })),
    });
  },
};

/** A black list that can't be read hides nothing. */
const runsHere = (key: string) => DeviceBlackList.isGameAvailableForDevice(key).catch(() => true);

function readContent(keys: string[], quiet: boolean) {
  const { url } = MobileConfig.cms.endPoints.einstantsCatalogContent;
  return ExternalContentManagerFactory.getContent(`${url}?gameIds=${keys.map(encodeURIComponent)}`, false, { quiet });
}
