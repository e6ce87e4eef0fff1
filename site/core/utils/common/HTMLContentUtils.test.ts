/*
 * Checks the preparation of content pages, from decoding and removing attributes to leading links
 * to the content site, and the names under which labels are counted.
 */
import { expect, test } from 'vitest';
import { parseAnalyticsLabel } from './analyticsNames';
import { HTMLContentUtils } from './HTMLContentUtils';

/**
 * The functions can be taken out of the object because they call each other by its name and not
 * through `this`.
 */
const { convertRelativeLinksToAbsolute, removeAttributes, removeTAG } = HTMLContentUtils;

test('a page written with entities arrives clean, with its links on the content site', () => {
  // Decoding happens once: `&amp;amp;` becomes `&amp;`, which is still an entity in the resulting
  // markup. The `onclick` isn't in the list of attributes to remove; it goes when the links are
  // converted, since that cleans the HTML first.
  const sent =
    '&lt;p class="lead"&gt;Rules &amp;amp; &lt;a href="/rules.pdf" onclick="go()"&gt;more&lt;/a&gt;&lt;/p&gt;';
  const page = removeAttributes(HTMLContentUtils.toMarkup(sent), ['class', 'width']);
  expect(convertRelativeLinksToAbsolute(page, 'https://example.com')).toBe(
    '<p>Rules &amp; <a href="https://example.com/rules.pdf">more</a></p>',
  );
});

// Relative links lose their leading dots and slashes before the base is put in front; links with a
// scheme and routes with "#" stay as they are.
test.each([
  ['docs/a.pdf', 'https://example.com/docs/a.pdf'],
  ['../a.png', 'https://example.com/a.png'],
  ['//cdn.example.org/a.png', 'https://cdn.example.org/a.png'],
  ['https://example.org/a', 'https://example.org/a'],
  ['tel:8005550171', 'tel:8005550171'],
  ['#player/tandc', '#player/tandc'],
])('the link %s leads to %s', (link, expected) =>
  expect(convertRelativeLinksToAbsolute(`<a href="${link}">x</a>`, 'https://example.com')).toBe(
    `<a href="${expected}">x</a>`,
  ),
);

// `data-width` stays because a space must precede the name, and "1.5" because a point isn't among
// the values that are removed.
test('removes whole names only', () => {
  const html = '<td width="50%" data-width="5">a</td><td width="1.5">b</td>';
  expect(removeAttributes(html, ['width'])).toBe('<td data-width="5">a</td><td width="1.5">b</td>');
  expect(removeTAG('<b class="x">a</b><body>c</body>', 'b')).toBe('a<body>c</body>');
});

// With the second argument the words keep single spaces between them, without it they run
// together; an address counts as "email".
test('labels are counted without markup', () => {
  expect(parseAnalyticsLabel('<b>How</b>  To Play!', true)).toBe('how to play');
  expect(parseAnalyticsLabel('<b>How</b>  To Play!')).toBe('howtoplay');
  expect(parseAnalyticsLabel('Sent to <b>sam.b@example.com</b>.', true)).toBe('sent to email');
  expect(parseAnalyticsLabel(undefined)).toBe('');
});
