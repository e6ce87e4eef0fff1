/*
 * Guards the failure texts against two rows with the same key, of which only the later would
 * survive in the lookup table.
 */
import { expect, test } from 'vitest';
import { messageRows } from './messages';

test('every failure has one text', () => {
  // The rows are checked, not the finished table, because there a repeat has already overwritten
  // the earlier text.
  const keys = messageRows.map(([key]) => key);
  expect(keys.filter((key, index) => keys.indexOf(key) !== index)).toEqual([]);
});
