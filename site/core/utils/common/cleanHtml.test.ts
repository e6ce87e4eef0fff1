/*
 * Runs markup through the purifier and compares the text that comes out exactly, first for what
 * has to go and then for what has to stay.
 */
import { expect, test } from 'vitest';
import { cleanHtml } from './cleanHtml';

test.each([
  ['scripts', '<p>Hi<script>steal()</script></p>', '<p>Hi</p>'],
  ['event handlers', '<img src="/a.png" onerror="steal()">', '<img src="/a.png">'],
  ['frames', '<iframe src="https://example.com"></iframe><b>x</b>', '<b>x</b>'],
  ['script links', '<a href="javascript:steal()">x</a>', '<a>x</a>'],
  ['hidden script links', '<a href="java&#x09;script:steal()">x</a>', '<a>x</a>'],
  ['data links', '<a href="data:text/html,x">x</a>', '<a>x</a>'],
])('takes %s away', (_what, html, expected) => expect(cleanHtml(html)).toBe(expected));

// Each string is both the input and the expected result, so a dropped or rewritten attribute fails
// as well as a lost link.
test.each([
  '<a href="#player/messages" class="link" id="inbox" data-qz-selector="open">x</a>',
  '<a href="tel:8005550171">x</a>',
  '<a href="mailto:help@example.com">x</a>',
  '<a href="/rules.html">x</a>',
  '<a href="https://example.com/a">x</a>',
])('keeps %s', (html) => expect(cleanHtml(html)).toBe(html));
