import { SiteAnalyticsManager } from 'site/core/analytics/SiteAnalyticsManager';
import { GeoLocationService } from 'site/core/utils/geo/GeoLocationService';
import { ErrorForPlayer } from 'site/core/utils/messages/ErrorForPlayer';
import { DevicePermissionsPlugin } from 'site/core/utils/plugins/DevicePermissionsPlugin';
import type { RetailerLocation } from 'site/externalServices/qz/models/RetailerLocationCollection';
import { services } from 'site/externalServices/qz/utils/ExternalServiceManagerFactory';
import { texts } from 'site/nls/i18n';
import { geocode } from './mapService';
import type { Point } from './RetailLocatorUtils';

/** What the player asks for. `distance` is in miles; 0 leaves it to the app. */
export type SearchCriteria = { distance: number } & (
  | { mode: 'currentLocation' }
  | { mode: 'postcode'; postcode: string }
  | { mode: 'city'; city: string }
);

/** A search with the pages that have come so far. It never changes: a further page gives a new one. */
export interface Search {
  /** Around what was searched, in the player's words. */
  label: string;
  /** A postal code, or a place on the map. */
  origin: string | Point;
  /** In metres. */
  bounds: number;
  playerLocation: Point;
  locations: RetailerLocation[];
  retailersTotal: number;
  nextPageNumber?: number;
}

const STATE = 'KV';
const USUAL_MILES = 5;
const KILOMETRES_A_MILE = 1.60934;

/** Finds the first page of retailers. Every kind of search needs the phone's position: directions begin there. */
export async function storeLocator(criteria: SearchCriteria): Promise<Search> {
  await DevicePermissionsPlugin.requestPermissions('android.permission.ACCESS_FINE_LOCATION');
  SiteAnalyticsManager.execute('store_locator-around_me');
  const playerLocation = await findPlayer();
  const place = (await placeOf(criteria)) ?? { label: texts.yourCurrentLocation, origin: playerLocation };
  const bounds = Math.round((criteria.distance || USUAL_MILES) * KILOMETRES_A_MILE * 1000);
  return withPage({ ...place, bounds, playerLocation, locations: [], retailersTotal: 0 }, 0);
}

/** Around the same origin, wherever the phone has gone since: pages of two origins wouldn't fit together. */
export async function withNextPage(search: Search): Promise<Search> {
  if (search.nextPageNumber === undefined) return search;
  SiteAnalyticsManager.execute('store_locator-around_me');
  return withPage(search, search.nextPageNumber);
}

export async function findPlayer(): Promise<Point> {
  try {
    return toPoint(await GeoLocationService.findLocation());
  } catch {
    throw new ErrorForPlayer(texts.checkGPS);
  }
}

export const toPoint = ({ coords }: GeolocationPosition): Point => ({ lat: coords.latitude, lng: coords.longitude });

/** The towns that have retailers, written as names are: the platform has them in capitals. */
export async function readTowns(): Promise<string[]> {
  const { body } = await services.getRetailerCitiesAndPostCode();
  return (body.availableCities ?? []).map((town) =>
    town.toLowerCase().replace(/\b\w/g, (first) => first.toUpperCase()),
  );
}

async function placeOf(criteria: SearchCriteria) {
  if (criteria.mode === 'postcode') return { label: criteria.postcode, origin: criteria.postcode };
  if (criteria.mode !== 'city') return undefined;
  const origin = await geocode(`${criteria.city},${STATE}`);
  return origin && { label: criteria.city, origin };
}

async function withPage(search: Search, page: number): Promise<Search> {
  const { origin } = search;
  const bounds = String(search.bounds);
  const { model, body } = await (typeof origin === 'string'
    ? services.getRetailerLocationsByZipCode(origin, bounds, { page })
    : services.getRetailerLocations({ coords: { latitude: origin.lat, longitude: origin.lng } }, bounds, '', { page }));

  const locations = [...search.locations, ...model.models.map(({ attributes }) => attributes as RetailerLocation)];
  const { previousItems, nextItems, nextPageUrl } = body;
  const isCounted = typeof previousItems === 'number' && typeof nextItems === 'number';
  const total = isCounted ? previousItems + model.length + nextItems : search.retailersTotal;
  const next = nextPageUrl?.match(/page=(\d+)/)?.[1];
  return {
    ...search,
    locations,
    retailersTotal: Math.max(total, locations.length),
    nextPageNumber: next ? Number(next) : undefined,
  };
}
