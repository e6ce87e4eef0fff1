/*
 * Checks how addresses are taken apart and queries put together, by plain calls without a browser
 * page or plug-in.
 */
import { expect, test } from 'vitest';
import { getAllUrlParams } from './addresses';
import { QueryUtils } from './QueryUtils';
import { URLUtils } from './URLUtils';

test('reads addresses', () => {
  // Only the last extension is dropped, so points within the name stay.
  expect(URLUtils.getPageName('https://example.com/rules/how.to.play.html')).toBe('how.to.play');
  expect(URLUtils.getPageName('https://example.com/rules/')).toBeUndefined();
  // The query and the fragment are cut off first, or the point in "1.2" would pass for the start
  // of the extension.
  expect(URLUtils.linksTo('https://example.com/a.pdf?v=1.2#page', ['doc', 'pdf'])).toBe(true);
  expect(URLUtils.linksTo('https://example.com/a.html', 'pdf')).toBe(false);
  expect(URLUtils.getURLPieceAfterString('https://example.com/news/12', 'news')).toBe('12');
  // Values stay encoded, and equals signs within them are kept.
  expect(getAllUrlParams('app://x?token=ab%20c==&game=keno')).toEqual({ token: 'ab%20c==', game: 'keno' });
});

test('writes queries', () => {
  expect(URLUtils.objToQuery({ a: 1, b: 'x y' })).toBe('a=1&b=x%20y');
  // Empty parts leave neither a stray "&" nor, when all are empty, a lone "?".
  expect(QueryUtils.compose(['', 'date-to=5', undefined, 'size=20'])).toBe('?date-to=5&size=20');
  expect(QueryUtils.compose([''])).toBe('');
});
