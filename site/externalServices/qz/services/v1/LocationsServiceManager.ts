import { MobileConfig } from 'site/config/MobileConfig';
import type { QueryValue } from 'site/core/utils/http/requests';
import {
  RetailerLocationCollection,
  type RetailersReply,
} from 'site/externalServices/qz/models/RetailerLocationCollection';
import { callAddress, callService, failingWith } from 'site/externalServices/qz/services/callService';
import { texts } from 'site/nls/i18n';

const LOCATIONS = 'ERROR.OVK.Locations';
const PAGE_SIZE = 20;

interface Position {
  coords: { latitude: number; longitude: number };
}

interface Page {
  page?: number;
}

const search = (query: Record<string, QueryValue>) =>
  callService<RetailerLocationCollection, RetailersReply>(new RetailerLocationCollection(), 'read', LOCATIONS, {
    query,
    anonymous: true,
  });

const isNumber = (text: string) => text.trim() !== '' && !Number.isNaN(Number(text));
const pageOf = ({ page = 0 }: Page = {}) => Math.max(0, page);
const originOf = ({ coords }: Position) => `${coords.latitude},${coords.longitude}`;

/** Finds the retailers, twenty at a time. */
export const LocationsServiceManager = {
  /** Near the position, or near a place that was typed. */
  getRetailerLocations: (position: Position, bounds?: string, origin?: string, paging?: Page) =>
    search({
      origin: origin || originOf(position),
      size: PAGE_SIZE,
      bounds,
      status: 'Active',
      page: pageOf(paging),
    }),

  getRetailerLocationsByZipCode: (codeOrCity: string, bounds?: string, paging?: Page) =>
    search({
      ...(isNumber(codeOrCity)
        ? { size: PAGE_SIZE, origin: codeOrCity, bounds, status: 'Active' }
        : { city: codeOrCity, size: PAGE_SIZE }),
      page: pageOf(paging),
    }),

  /** `games` are ids joined by commas, with "instant" for all instant games. */
  getRetailersByGames(games: string, where: Position | string) {
    const ids = games.split(',').filter((id) => id && id !== 'instant');
    return search({
      radius: 1500,
      size: PAGE_SIZE,
      ...(typeof where !== 'string'
        ? { origin: originOf(where) }
        : { city: isNumber(where) ? undefined : where, 'postal-codes': where }),
      'sells-instant-games': games.includes('instant') || undefined,
      'game-ids': ids.join() || undefined,
    });
  },

  /** Where there are retailers at all. */
  getRetailerCitiesAndPostCode: () =>
    callAddress<{ availableCities: string[]; availablePostalCodes: string[] }>(
      `${MobileConfig.serviceHostExact}/api/v1/locations/dictionary`,
      'read',
      LOCATIONS,
      { ...failingWith(texts.generalError), anonymous: true },
    ),
};
