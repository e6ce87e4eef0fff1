import { DeviceBlackList } from 'site/core/utils/plugins/DeviceBlackList';
import type { EinstantCatalogCollection } from 'site/externalServices/qz/models/EinstantCatalogCollection';
import { EinstantGamesServiceManager } from 'site/externalServices/qz/services/v1/EinstantGamesServiceManager';

export const EinstantsCatalogUtils = {
  /** The games that this phone can play, in the order of the catalogue; with a limit, the first of them. */
  async getCatalogItems(quiet = false, limit = 0): Promise<EinstantCatalogCollection> {
    const { model: catalog } = await EinstantGamesServiceManager.getEinstants(quiet);
    const available = await Promise.all(
      catalog.map(({ attributes: { id, versionId } }) =>
        DeviceBlackList.isGameAvailableForDevice(`${id}-${versionId}`),
      ),
    );
    catalog.reset(catalog.models.filter((_, index) => available[index]).slice(0, limit || undefined));
    return catalog;
  },
};
