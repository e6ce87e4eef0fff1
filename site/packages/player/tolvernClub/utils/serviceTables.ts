/*
 * Turns the outside service's lists of entries, prizes and tickets into tables of markup that can
 * be sorted. Each exported function supplies columns, a cell writer and one comparison for each
 * named order, and table joins them into a SortableTable. Nothing is sorted or written until rows
 * is called, and each call starts again from the list in the service's order. The names of the
 * orders are the keys of the i18n texts, so both sides must change together.
 */
import type { A3Coupon, A3Entry, A3Ticket } from 'site/externalServices/qz/services/a3/A3ServiceManager';
import { escapeHtml, format } from 'site/nls/format';
import { texts } from 'site/nls/i18n';

/** A list of the outside service, ready to be drawn; all is markup. */
export interface SortableTable {
  columns: string[];
  /** The texts of its orders, by their names. */
  orders: Record<string, string>;
  /** In the service's order, unless one is named. */
  rows(order?: string): string[][];
}

type Compare<Item> = (one: Item, other: Item) => number;

function table<Item, Order extends string>(
  items: Item[],
  orders: Record<Order, string>,
  layout: { columns: string[]; cells(item: Item): string[]; compare: Record<Order, Compare<Item>> },
): SortableTable {
  const { columns, cells, compare } = layout;
  // Sorts a copy, because sort works in place and would lose the service's order for later calls.
  // The cast lets any string past the compiler, so callers must pass a key of orders.
  return { columns, orders, rows: (order) => (order ? [...items].sort(compare[order as Order]) : items).map(cells) };
}

/**
 * Compares instead of subtracting, since keys may be strings, and a bigint difference is no
 * number. Keys 10 and 20 give 0 - 1 = -1; equal keys give 0 and keep the service's order.
 */
function rising<Item>(key: (item: Item) => string | number | bigint): Compare<Item> {
  return (one, other) => Number(key(one) > key(other)) - Number(key(one) < key(other));
}

/**
 * Swaps the arguments instead of reversing the sorted list, so equal keys keep the service's order
 * here too.
 */
function falling<Item>(key: (item: Item) => string | number | bigint): Compare<Item> {
  return (one, other) => rising(key)(other, one);
}

/**
 * An empty date becomes 0: it sorts as the earliest, and drawingsTable takes it for no drawing.
 */
const drawingDate = ({ closestDrawingDate }: A3Entry) => closestDrawingDate || 0;

export function entriesTable(entries: A3Entry[]) {
  const words = texts.tolvernClubSection;
  const entryDate = ({ entryDateTime }: A3Entry) => entryDateTime;
  return table(entries, words.nqkMyEntriesSortOptions, {
    columns: [words.myEntries, words.nextDrawing],
    cells: (entry) => [entry.entryDateTimeString, entry.closestDrawingDateString].map(escapeHtml),
    compare: {
      entryDateNewestFirst: falling(entryDate),
      entryDateOldestFirst: rising(entryDate),
      nextDrawingNewestFirst: falling(drawingDate),
      nextDrawingOldestFirst: rising(drawingDate),
    },
  });
}

/** A row is the first entry into a drawing. */
export function drawingsTable(entries: A3Entry[]) {
  const words = texts.tolvernClubSection;
  const into = (first: A3Entry) => entries.filter((entry) => drawingDate(entry) === drawingDate(first));
  // Counts among all entries, not among the firsts, where each drawing would have just one.
  const count = (first: A3Entry) => into(first).length;
  const firsts = entries.filter((entry) => drawingDate(entry) && into(entry)[0] === entry);
  return table(firsts, words.nqkEntriesByDrawingsSortOptions, {
    columns: [words.drawing, words.entries],
    cells: (first) => [first.closestDrawingDateString, count(first)].map(escapeHtml),
    compare: {
      drawingNewestFirst: falling(drawingDate),
      drawingOldestFirst: rising(drawingDate),
      entriesAscending: rising(count),
      entriesDescending: falling(count),
    },
  });
}

const issued = ({ createDateTime }: A3Coupon | A3Ticket) => createDateTime;

export function prizesTable(coupons: A3Coupon[]) {
  const words = texts.tolvernClubSection;
  const offer = ({ prodDescrip }: A3Coupon) => prodDescrip;
  // What can't be read as a date counts as the earliest.
  const expiry = ({ expiresDateString }: A3Coupon) => Date.parse(expiresDateString) || 0;
  return table(coupons, words.nqkMyPrizesSortOptions, {
    columns: [words.offer, words.issueDate, words.expires],
    // The button carries the coupon's id because a row's position changes with the order. Quotes
    // in it must be escaped, or they would end the attribute.
    cells: ({ id, prodDescrip, createDateString, expiresDateString }) => [
      `<button type="button" class="club-link" data-coupon="${escapeHtml(id)}">${escapeHtml(prodDescrip)}</button>`,
      escapeHtml(createDateString),
      escapeHtml(expiresDateString),
    ],
    compare: {
      offerAscending: rising(offer),
      offerDescending: falling(offer),
      issueDateNewestFirst: falling(issued),
      issueDateOldestFirst: rising(issued),
      expiryDateNewestFirst: falling(expiry),
      expiryDateOldestFirst: rising(expiry),
    },
  });
}

/**
 * Barcodes are compared by their digits alone; one without digits counts as 0. A ticket without a
 * game name shows just its barcode.
 */
export function ticketsTable(tickets: A3Ticket[]) {
  const words = texts.tolvernClubSection;
  // A barcode has more digits than a number holds.
  const number = ({ barcode }: A3Ticket) => BigInt(String(barcode).replace(/\D/g, ''));
  const symbols = ({ symbolCount }: A3Ticket) => Number(symbolCount);
  return table(tickets, words.nqkMyTicketsSortOptions, {
    columns: [words.GAME_AND_TICKET_NUMBER, words.numberOfSymbols, words.dateEntered],
    cells: ({ gameName, barcode, symbolCount, createDateTimeString }) => [
      (gameName ? format('<b>{0}</b><br>', gameName) : '') + format('<span class="club-code">{0}</span>', barcode),
      escapeHtml(symbolCount),
      escapeHtml(createDateTimeString),
    ],
    compare: {
      barcodeNewestFirst: falling(number),
      barcodeOldestFirst: rising(number),
      symbolCountNewestFirst: falling(symbols),
      symbolCountOldestFirst: rising(symbols),
      createDataNewestFirst: falling(issued),
      createDataOldestFirst: rising(issued),
    },
  });
}
