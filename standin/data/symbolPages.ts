/*
 * Renders a player's collection at the promotion service as small HTML pages. The functions listed
 * by file name return just a body, which has to go through `page` to become a full document with
 * the style and an optional line of news. The coupon page calls `page` itself and returns a
 * finished document.
 */
import { table } from './markup';
import type { Collection } from './symbols';

/**
 * The number of symbols is also the size of a card: six fill two rows of the three-column grid.
 */
const SYMBOLS = ['★', '♣', '♥', '♦', '♠', '●'];

const STYLE = `body { max-width: 38rem; margin: 0 auto; padding: 0 1rem 1rem; color: #111a34; font: 1rem/1.4 system-ui, sans-serif }
table { width: 100%; border-collapse: collapse; font-size: .875rem }
th, td { padding: .75rem .25rem; border-bottom: 1px solid #e2e6f0; text-align: left }
td:first-child { overflow-wrap: anywhere }
[role=status] { padding: .75rem 1rem; border-radius: .875rem; background: #e7f8f1 }
.card { display: grid; grid-template-columns: repeat(3, 1fr); gap: .75rem; padding: 1rem; border-radius: 1.25rem; background: #0b7d56 }
.card > * { display: grid; place-items: center; aspect-ratio: 1; border-radius: .875rem; background: #fff; font-size: 2.5rem }
.card > :empty { opacity: .2 }
.voucher { padding: 1rem; border: 2px dashed #0b7d56; border-radius: 1rem; text-align: center }`;

/**
 * Without news the status paragraph is left out altogether, so no empty coloured box appears.
 */
export const page = (title: string, body: string, news?: string) =>
  `<!doctype html><html lang="en"><meta charset="utf-8"><meta name="viewport" content="width=device-width"><title>${title}</title>
<style>${STYLE}</style>${news ? `<p role="status">${news}</p>` : ''}${body}</html>`;

const tableOrNone = (columns: string[], rows: unknown[][]) =>
  rows.length ? table(columns, rows) : '<p>Nothing here yet. Scan a ticket to begin.</p>';

/** The outside promotion service's own pages, by their file. */
export const appPages: Record<string, (collection: Collection) => string> = {
  'entries.jsp': ({ entries }) =>
    tableOrNone(
      ['Entered', 'Next drawing'],
      entries.map((entry) => [entry.entryDateTimeString, entry.closestDrawingDateString ?? '']),
    ),

  'tickets.jsp': ({ tickets }) =>
    tableOrNone(
      ['Ticket', 'Symbols'],
      tickets.map(({ barcode, symbolCount }) => [barcode, symbolCount]),
    ),

  'coupons.jsp': ({ coupons }) =>
    tableOrNone(
      ['Offer', 'Expires'],
      coupons.map(({ prodDescrip, expiresDateString }) => [prodDescrip, expiresDateString]),
    ),

  'cards-only.jsp': ({ tickets }) => {
    // The remainder starts a new card after each full one: 8 symbols show as 2 of 6, and exactly 6
    // show as 0 of 6 with an empty card.
    const collected = tickets.reduce((sum, { symbolCount }) => sum + symbolCount, 0) % SYMBOLS.length;
    // A place not yet reached gets a span with nothing in it, because the style fades it by
    // `:empty`; even a space inside would stop that.
    const places = SYMBOLS.map((symbol, index) => `<span>${index < collected ? symbol : ''}</span>`);
    return `<p>${collected} of ${SYMBOLS.length} symbols</p><div class="card">${places.join('')}</div>`;
  },
};

export const couponPage = ({ id, prodDescrip, expiresDateString }: Collection['coupons'][number]) =>
  page(prodDescrip, `<div class="voucher"><h2>${id}</h2><p>Show this to a retailer by ${expiresDateString}.</p></div>`);
