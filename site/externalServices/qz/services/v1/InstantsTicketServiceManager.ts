import { MobileConfig } from 'site/config/MobileConfig';
import {
  InstantTicketCatalogCollection,
  InstantTicketRevealSummary,
} from 'site/externalServices/qz/models/InstantTicketCatalogCollection';
import { callAddress, callService, failingWith, ServiceError } from 'site/externalServices/qz/services/callService';
import { nextPageAddress } from 'site/externalServices/qz/utils/nextPage';
import { texts } from 'site/nls/i18n';

const GET = 'ERROR.OVK.InstantGames';

/** A shop that sold a winning ticket. */
export interface LuckyLocation {
  name: string;
  address1: string;
  city: string;
  country: string;
  prize: string;
  status?: string;
}

/** The games of paper tickets that are scratched. */
export const InstantsTicketServiceManager = {
  /** The newest games, all unless a count is given. A copy of the last minutes serves. */
  async getInstantTicket(count?: number, options?: { quiet: boolean }) {
    const result = await callService(new InstantTicketCatalogCollection(), 'read', GET, {
      ...options,
      query: { size: 1000 },
      localstorage: {
        key: 'instantTickets-catalog-items',
        maxRefresh: MobileConfig.apiCacheTTL.instantTicketsCatalogApi,
      },
      ...failingWith(texts.couldntGetScratchGames),
    });
    const { model: catalog } = result;
    if (catalog.isEmpty()) throw ServiceError.unsent(texts.noScratchGamesAvailable, catalog);
    if (count) catalog.reset(catalog.models.slice(0, count));
    return result;
  },

  async getInstantTicketById(gameId: string | number) {
    const game = new InstantTicketRevealSummary({ gameId: String(gameId) });
    const result = await callService(game, 'read', GET, failingWith(texts.couldntGetScratchGames));
    if (!result.body?.gameId) throw ServiceError.unsent(texts.instantGames.NO_ACTIVE_INSTANT_GAME, game);
    return result;
  },

  /** For a name beside something else: nothing when it can't be read. */
  getSingleInstantGameInfo: (gameId: string | number): Promise<InstantTicketRevealSummary | undefined> =>
    callService(new InstantTicketRevealSummary({ gameId: String(gameId) }), 'read', GET).then(
      ({ model }) => model,
      () => undefined,
    ),

  /** Where a game's prizes were sold; `nextPage` is the `nextPageUrl` of the page before. */
  getInstantGameLocations: (gameId: string | number, nextPage?: string) =>
    callAddress<{ luckyLocations: LuckyLocation[]; nextPageUrl?: string | null }>(
      nextPage
        ? nextPageAddress(nextPage, MobileConfig.cms.baseUrl)
        : `${MobileConfig.cms.baseUrl}/api/v1/locations/luckylocations/page.json`,
      'read',
      GET,
      {
        quiet: true,
        query: nextPage ? {} : { size: 10, 'game-id': gameId },
        ...failingWith(texts.couldntGetScratchLocations),
      },
    ),
};
