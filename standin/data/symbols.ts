/*
 * Builds what a player holds at the promotion service: entries, coupons and tickets, each marked
 * with its promotion. The collection is dated in days from the start time, and the exported
 * helpers let entries and tickets made later take the same shape. Creation times are kept both as
 * a number and as a date text.
 */
import type { A3Coupon, A3Entry, A3Ticket } from 'site/externalServices/qz/services/a3/A3ServiceManager';
import { DAY } from './durations';

type OfPromotion<Item> = Item & { promotion: string };

/** What a player has at the outside promotion service. */
export interface Collection {
  entries: OfPromotion<A3Entry>[];
  coupons: OfPromotion<A3Coupon>[];
  tickets: OfPromotion<A3Ticket>[];
}

export const NETTLECREST = '12';
const SPECIAL = '14';

/**
 * The fixed zone makes the day independent of the machine's own: 02:00 UTC still belongs to the
 * day before in New York.
 */
const dateOf = (time: number) => new Date(time).toLocaleDateString('en-US', { timeZone: 'America/New_York' });

/**
 * Without a drawing the spread adds nothing, so both closest-drawing keys are absent, not
 * undefined.
 */
export const entryOf = (promotion: string, time: number, drawing?: number) => ({
  promotion,
  entryDateTime: time,
  entryDateTimeString: dateOf(time),
  ...(drawing && { closestDrawingDate: drawing, closestDrawingDateString: dateOf(drawing) }),
});

export const ticketOf = (promotion: string, time: number, barcode: string, symbolCount: number, gameName = '') => ({
  promotion,
  barcode,
  gameName,
  symbolCount,
  createDateTime: time,
  createDateTimeString: dateOf(time),
});

export function createCollection(startedAt: number): Collection {
  const day = (days: number) => startedAt + days * DAY;
  // A coupon lasts 30 days from its creation: one made at -3 expires 27 days after the start.
  const coupon = (id: string, prodDescrip: string, days: number) => ({
    promotion: NETTLECREST,
    id,
    prodDescrip,
    createDateTime: day(days),
    createDateString: dateOf(day(days)),
    expiresDateString: dateOf(day(days + 30)),
  });
  return {
    entries: [
      entryOf(NETTLECREST, day(-1), day(13)),
      entryOf(NETTLECREST, day(-4), day(13)),
      entryOf(NETTLECREST, day(-12), day(2)),
      entryOf(NETTLECREST, day(-70)),
    ],
    coupons: [coupon('C-301', 'Free $2 Scratch-Offs ticket', -3), coupon('C-288', '$1 off any $5 purchase', -12)],
    tickets: [
      ticketOf(SPECIAL, day(-2), '0171000220190150041872990134', 3, 'Tide Pool'),
      ticketOf(SPECIAL, day(-7), '0170800070330470098120337465', 1, 'First Frost'),
    ],
  };
}
