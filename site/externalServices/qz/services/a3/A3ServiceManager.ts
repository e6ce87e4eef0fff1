/*
 * Reads the player's entries, coupons and tickets from the promotion service, each call into a new
 * collection that goes through callService. Signing on and renewing the session happen inside
 * A3BaseCollection when it sends the request.
 */
import { MobileConfig } from 'site/config/MobileConfig';
import type { QueryValue } from 'site/core/utils/http/requests';
import { callService } from 'site/externalServices/qz/services/callService';
import { A3BaseCollection } from './A3BaseCollection';

export interface A3Entry {
  entryDateTime: number;
  entryDateTimeString: string;
  /**
   * Can be an empty text instead of a time, so check it before formatting.
   */
  closestDrawingDate?: number | '';
  closestDrawingDateString?: string;
}

export interface A3Coupon {
  id: string | number;
  prodDescrip: string;
  createDateTime: number;
  createDateString: string;
  expiresDateString: string;
}

export interface A3Ticket {
  barcode: string;
  gameName?: string;
  symbolCount: number;
  createDateTime: number;
  createDateTimeString: string;
}

type Query = Record<string, QueryValue>;

function readList<Item extends object>(kind: string, query?: Query) {
  const list = new A3BaseCollection<Item>();
  // Set on the instance, because one collection class serves all three kinds; the query and any
  // token are appended later.
  list.url = () => `${MobileConfig.a3ServiceHost}/api/protected/${kind}`;
  return callService(list, 'read', 'ERROR.OVK.Alchemy3', { query });
}

/** What the player has at the outside promotion service; the query may name the "promotion". */
export const A3ServiceManager = {
  getA3Entries: (query?: Query) => readList<A3Entry>('entries', query),
  getA3Coupons: (query?: Query) => readList<A3Coupon>('coupons', query),
  getA3Tickets: (query?: Query) => readList<A3Ticket>('tickets', query),
};
