import type { RetailerLocation } from 'site/externalServices/qz/models/RetailerLocationCollection';
import { texts } from 'site/nls/i18n';
import RetailerCardTmpl from '../templates/RetailerCardTmpl.html';
import { icons } from './pins';
import { type Point, RetailLocatorUtils } from './RetailLocatorUtils';

/** The markup of a card for each retailer, for the carousel and the list alike. */
export const cardsOf = (locations: RetailerLocation[], playerLocation: Point) =>
  locations
    .map((retailer, index) =>
      RetailerCardTmpl({
        texts,
        retailer,
        index,
        pin: icons.retailer.url,
        distance: RetailLocatorUtils.getLocationDisplayText(retailer, texts.retailLocators.mileAway),
        directions: RetailLocatorUtils.getDirectionsUrl(retailer, playerLocation),
      }),
    )
    .join('');
