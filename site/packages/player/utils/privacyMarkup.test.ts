/*
 * Compares the result of `privacyMarkup` with the exact markup expected for each policy in a
 * table.
 */
import { expect, test } from 'vitest';
import { type PrivacyPolicy, privacyMarkup } from './privacyMarkup';

/**
 * Builds the nested form in which sections arrive. The bodies set their number: in the first case
 * the second body appears without a heading, in the second a heading without a body is dropped and
 * the whole text is used.
 */
const sections = (sectionHead: string[], sectionBody: string[]) => ({ myHashMap: { sectionHead, sectionBody } });

test.each<[string, PrivacyPolicy, string]>([
  [
    'sections come before the whole text, also without a heading',
    { htmlText: sections(['&lt;h2&gt;One&lt;/h2&gt;'], ['<p>1</p>', '<p>2</p>']), content: 'whole' },
    '<h2>One</h2><p>1</p><p>2</p>',
  ],
  [
    'the whole text is decoded and loses its layout',
    { htmlText: sections(['unused'], []), content: '&lt;p class="wide" align="left"&gt;a\nb&lt;/p&gt;' },
    '<p>a<br>b</p>',
  ],
  [
    'what was encoded twice is cleaned, too',
    { content: '&lt;p&gt;a&lt;/p&gt;&amp;lt;img src="x" onerror="steal()"&amp;gt;' },
    '<p>a</p><img src="x">',
  ],
  ['an empty record is no text', {}, ''],
])('%s', (_what, policy, markup) => expect(privacyMarkup(policy)).toBe(markup));
