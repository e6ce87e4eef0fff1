export interface Place {
  lat: number;
  lng: number;
}

export interface Town {
  name: string;
  postalCode: string;
  place: Place;
  shops: number;
  /** The map service has never heard of it. */
  isUnmapped?: boolean;
}

/** Where a browser is that doesn't know it itself. */
export const HOME: Place = { lat: 39, lng: -82 };

export const TOWNS: Town[] = [
  { name: 'Corvallen', postalCode: '41215', place: { lat: 39.17, lng: -81.86 }, shops: 9 },
  { name: 'Elm Hollow', postalCode: '41102', place: { lat: 38.92, lng: -82.17 }, shops: 7 },
  { name: 'Larkfield', postalCode: '41418', place: { lat: 39.12, lng: -82.33 }, shops: 4, isUnmapped: true },
  { name: 'Millbrook', postalCode: '41077', place: { lat: 39.004, lng: -82.006 }, shops: 24 },
  { name: 'Port Sefton', postalCode: '41330', place: { lat: 38.5, lng: -81.45 }, shops: 11 },
];

const METRES_A_DEGREE = 111_320;

/** As if the state were flat. */
export function metresBetween(one: Place, other: Place) {
  const east = (one.lng - other.lng) * Math.cos((one.lat * Math.PI) / 180);
  return Math.round(METRES_A_DEGREE * Math.hypot(one.lat - other.lat, east));
}
