/*
 * Makes a fixed set of shops once, when the module loads, and finds those within a distance of a
 * place. A shop's position in the flat list gives its id, its name and the seed for its other
 * details, so the same towns give the same shops at every start. A search turns its origin into
 * coordinates, then measures, filters and sorts copies, leaving the shared list as it was.
 */
import type { RetailerLocation } from 'site/externalServices/qz/models/RetailerLocationCollection';
import { HOME, metresBetween, type Place, TOWNS, type Town } from './places';
import { between, oneOf, seededRandom } from './random';

const OWNERS = ['Corner', 'Harbor', 'Sunrise', 'Village', 'Oak Tree', 'Northside', 'Red Barn', 'Bridge', 'Old Mill'];
const TRADES = ['Market', 'News', 'Deli', 'Fuel', 'Pharmacy', 'Grocery', 'Quick Stop'];
const STREETS = ['Harbor Street', 'Main Street', 'Orchard Avenue', 'Mill Road', 'Station Plaza'];

export type Retailer = RetailerLocation & { lattitude: number; longitude: number };

export const dictionary = {
  availableCities: TOWNS.map(({ name }) => name.toUpperCase()),
  availablePostalCodes: TOWNS.map(({ postalCode }) => postalCode),
};

const ONE_BUILDING = { lattitude: 38.912, longitude: -82.158 };

/** Shops that differ from the others, by their id. */
const PECULIAR: Record<string, Partial<Retailer>> = {
  R1009: { ...ONE_BUILDING, name: 'Depot Books & News', address1: '12 Station Plaza #1' },
  R1010: { ...ONE_BUILDING, name: 'Depot Coffee', address1: '12 Station Plaza #2' },
};

/**
 * A town with three shops appears three times in a row here. Changing one town's count shifts the
 * index of all shops after it, and with it their ids and details, so the ids in PECULIAR would
 * then fall on other shops. The constants that createRetailer reads must be set above this line,
 * since it runs at once.
 */
const shops = TOWNS.flatMap((town) => Array<Town>(town.shops).fill(town)).map(createRetailer);

/** Nearest first. `origin` is a postal code, or latitude and longitude with a comma; `radius` is in metres. */
export function retailersAround(origin?: string, radius = Number.POSITIVE_INFINITY): Retailer[] {
  // An empty origin counts as none and searches from HOME; an unknown postal code finds no shops.
  const centre = origin ? placeOf(origin) : HOME;
  if (!centre) return [];
  return shops
    .map((shop) => ({ ...shop, distance: metresBetween(centre, { lat: shop.lattitude, lng: shop.longitude }) }))
    .filter(({ distance }) => distance <= radius)
    .sort((a, b) => a.distance - b.distance);
}

function placeOf(origin: string): Place | undefined {
  // A postal code has no comma, so lng stays undefined and the original text is looked up, leading
  // zeros included.
  const [lat = 0, lng] = origin.split(',').map(Number);
  return lng === undefined ? TOWNS.find(({ postalCode }) => postalCode === origin)?.place : { lat, lng };
}

function createRetailer({ name: city, postalCode, place }: Town, index: number): Retailer {
  const id = `R${1000 + index}`;
  // The calls below draw from one sequence from top to bottom, so adding or moving one changes the
  // values after it.
  const random = seededRandom(`retailer ${index}`);
  // Moves a shop at most 1/24 of a degree, about 0.042, from its town's centre.
  const near = (degrees: number) => Number((degrees + (random() - 0.5) / 12).toFixed(6));
  return {
    id,
    type: 'RETAILER',
    name: `${OWNERS[index % OWNERS.length]} ${TRADES[index % TRADES.length]}`,
    address1: `${between(random, 1, 400)} ${oneOf(random, STREETS)}`,
    address2: '',
    address3: '',
    city,
    county: 'Sefton',
    state: 'KV',
    country: 'US',
    postalCode,
    phoneNumber: `555-01${between(random, 10, 99)}`,
    businessHours: ['Mon-Sat 6:00 AM - 10:00 PM', 'Sun 7:00 AM - 8:00 PM'],
    assisted: true,
    selfService: random() < 0.4,
    monitorDisplay: random() < 0.5,
    lucky: index % 6 === 3,
    lattitude: near(place.lat),
    longitude: near(place.lng),
    distance: '',
    instantGameIds: [1701, 1702, 1703, 1704].filter(() => random() < 0.6),
    ...PECULIAR[id],
  };
}
