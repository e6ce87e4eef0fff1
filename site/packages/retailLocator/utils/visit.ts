import type { RetailerLocation } from 'site/externalServices/qz/models/RetailerLocationCollection';
import type { Point } from './RetailLocatorUtils';

interface Visit {
  /** Where the player came from, for as long as they stay among the locator's screens. */
  backUrl?: string;
  /** The last search that succeeded. */
  retailer?: {
    label: string;
    playerLocation: Point;
    /** What "List View" has handed over. */
    location?: RetailerLocation[];
    /** The index of the retailer that was chosen on the summary. */
    storeid?: number;
  };
}

/** What the locator's screens hand to each other. */
export const visit: Visit = {};

export const SEARCH_PAGE = '#retailLocator/home';
export const SUMMARY_PAGE = '#retailLocator/summary';
