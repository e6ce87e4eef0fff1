import type { RetailerLocation } from 'site/externalServices/qz/models/RetailerLocationCollection';
import { between, oneOf, seededRandom } from './random';

const CITIES: Record<string, string> = {
  Millbrook: '41077',
  'Elm Hollow': '41102',
  Corvallen: '41215',
  'Port Sefton': '41330',
  Larkfield: '41418',
};
const NAMES = ['Corner Market', 'Quick Stop', 'Harbor News', 'Main Street Deli', 'Sunrise Fuel', 'Village Pharmacy'];
const STREETS = ['Harbor Street', 'Main Street', 'Orchard Avenue', 'Mill Road', 'Station Plaza'];
const HOME = { latitude: 40.3573, longitude: -74.6672 };
const METRES_A_DEGREE = 111_320;

export type Retailer = RetailerLocation & { id: string; state: string };

export const dictionary = {
  availableCities: Object.keys(CITIES),
  availablePostalCodes: Object.values(CITIES),
};

/** The same shops wherever one stands: nearest first. */
export function retailersAround(origin = ''): Retailer[] {
  const [latitude, longitude] = origin.split(',').map(Number);
  const centre = longitude === undefined ? HOME : { latitude: Number(latitude), longitude };
  return Array.from({ length: 47 }, (_, index) => createRetailer(index, centre)).sort(
    (a, b) => Number(a.distance) - Number(b.distance),
  );
}

function createRetailer(index: number, centre: typeof HOME): Retailer {
  const random = seededRandom(`retailer ${index}`);
  const [city, postalCode] = oneOf(random, Object.entries(CITIES));
  const [north, east] = [(random() - 0.5) / 4, (random() - 0.5) / 4];
  return {
    id: `R${1000 + index}`,
    type: 'RETAILER',
    name: `${oneOf(random, NAMES)} ${index + 1}`,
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
    lucky: random() < 0.15,
    lattitude: Number((centre.latitude + north).toFixed(6)),
    longitude: Number((centre.longitude + east).toFixed(6)),
    distance: Math.round(METRES_A_DEGREE * Math.hypot(north, east * 0.76)),
    instantGameIds: [1701, 1702, 1703, 1704].filter(() => random() < 0.6),
  };
}
