/*
 * Checks the tables through their rows, as cells of text: grouping and counting, sorting by keys
 * that plain text or numbers would get wrong, and escaping.
 */
import { expect, test } from 'vitest';
import { drawingsTable, prizesTable, ticketsTable } from './serviceTables';

// The entry with an empty date belongs to no drawing and is left out; three of the others share
// day 20.
test('entries are counted by drawing, and ascend when the player asks for that', () => {
  const entries = [20, 10, '' as const, 20, 20].map((date) => ({
    entryDateTime: 0,
    entryDateTimeString: '',
    closestDrawingDate: date,
    closestDrawingDateString: `day ${date}`,
  }));
  const { rows } = drawingsTable(entries);
  expect(rows('entriesAscending').join(' | ')).toBe('day 10,1 | day 20,3');
  expect(rows().join(' | ')).toBe('day 20,3 | day 10,1');
});

test('barcodes that differ in their last digit alone are told apart', () => {
  const tickets = ['1', '3', '2'].map((last) => ({
    barcode: `917100022019015004187299013${last}`,
    symbolCount: Number(last),
    createDateTime: 0,
    createDateTimeString: '',
  }));
  // As ordinary numbers these 28 digits would round to the same value and stay in the order 1, 3,
  // 2.
  const highestFirst = ticketsTable(tickets).rows('barcodeNewestFirst');
  expect(highestFirst.map(([, symbols]) => symbols)).toEqual(['3', '2', '1']);
});

test("prizes expire by the calendar, and the service's texts stay texts", () => {
  const coupon = { id: '"', prodDescrip: '<img>', createDateTime: 0, createDateString: '' };
  const coupons = ['12/1/2026', '1/5/2027', 'soon'].map((expiresDateString) => ({ ...coupon, expiresDateString }));
  const rows = prizesTable(coupons).rows('expiryDateNewestFirst');
  // Compared as text, 12/1/2026 would come before 1/5/2027.
  expect(rows.map((cells) => cells[2])).toEqual(['1/5/2027', '12/1/2026', 'soon']);
  expect(rows[0]?.[0]).toContain('data-coupon="&quot;">&lt;img&gt;<');
});
