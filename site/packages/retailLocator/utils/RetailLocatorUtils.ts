import { MobileConfig } from 'site/config/MobileConfig';
import { openInDeviceBrowser } from 'site/core/utils/common/platform';
import { phonePlugin } from 'site/core/utils/plugins/phone';
import type { RetailerLocation } from 'site/externalServices/qz/models/RetailerLocationCollection';
import { texts } from 'site/nls/i18n';

export interface Point {
  lat: number;
  lng: number;
}

const MILES_A_METRE = 0.000621371192;

/** Where a retailer is, how far that is, and how to get there. */
export const RetailLocatorUtils = {
  /** None for a retailer whose coordinates the platform doesn't know. */
  getPoint({ lattitude, longitude }: Pick<RetailerLocation, 'lattitude' | 'longitude'>): Point | undefined {
    const [lat, lng] = [numberIn(lattitude), numberIn(longitude)];
    return lat === undefined || lng === undefined ? undefined : { lat, lng };
  },

  /** The distance in miles, followed by `unit`. */
  getLocationDisplayText({ distance }: Pick<RetailerLocation, 'distance'>, unit = texts.miles) {
    const metres = numberIn(distance);
    if (metres !== undefined) return `${(metres * MILES_A_METRE).toFixed(2)}\u00a0${unit}`;
    if (typeof distance !== 'string' || !distance || distance.startsWith('null')) return texts.distanceNotAvailableText;
    return distance.replace(/\s*miles/gi, ` ${texts.miles}`);
  },

  getDirectionsUrl({ address1, city, state, postalCode }: Partial<RetailerLocation>, from: Point) {
    const address = [address1, city, state, postalCode].flatMap((part) => (part ? encodeURIComponent(part) : []));
    return `${MobileConfig.directionsHost}/maps?saddr=${from.lat},${from.lng}&daddr=${address.join('+')}`;
  },

  /** In the phone's own browser ("_system"), or in a window over the app. */
  openOutside(url: string, target: '_system' | '_blank') {
    const browser = phonePlugin('inAppBrowser');
    if (browser) browser.open(url, target, 'location=yes');
    else openInDeviceBrowser(url);
  },
};

function numberIn(value: number | string | null) {
  const number = value === '' || value === null ? Number.NaN : Number(value);
  return Number.isFinite(number) ? number : undefined;
}
