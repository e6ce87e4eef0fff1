/**
 * Builds the pictures of the prize symbols as strings of SVG markup while the module loads, so
 * using one later is only a lookup. Each entry of the table pairs a name with its picture, and its
 * index is the prize division, so reordering the entries changes which prize a picture stands for.
 * All shapes share one 48 by 48 coordinate space and are hidden from assistive technology, which
 * leaves the name as the text to announce. The covered field's picture sets no fill of its own, so
 * it takes the colour that the page's styles give it.
 */
const draw = (shapes: string) => `<svg viewBox="0 0 48 48" aria-hidden="true">${shapes}</svg>`;

/**
 * The path starts at the point 24 22 and is turned about it, so the leaves meet there however far
 * each is turned. Opposite leaves share a shade: 45 and 225 both leave 45 when divided by 180 and
 * get the lighter green, while 135 and 315 leave 135 and get the darker one.
 */
const leaf = (turn: number) =>
  `<path transform="rotate(${turn} 24 22)" fill="${turn % 180 === 45 ? '#22b866' : '#129a52'}" d="M24 22c-6-4-10-8-10-12a5.3 5.3 0 0 1 10-2 5.3 5.3 0 0 1 10 2c0 4-4 8-10 12z"/>`;

/** By prize division, the top prize first. */
export const SYMBOLS: [name: string, picture: string][] = [
  [
    'Crown',
    draw(
      '<path fill="#ffb817" d="M5 14l10 9 9-15 9 15 10-9-4 22H9z"/><path fill="#f09a0a" d="M24 8l9 15 10-9-4 22H24z"/><rect x="9" y="37" width="30" height="5" rx="2" fill="#d97f06"/><circle cx="24" cy="28" r="3.5" fill="#e5294e"/><g fill="#ffd465"><circle cx="5" cy="13" r="3"/><circle cx="24" cy="7" r="3"/><circle cx="43" cy="13" r="3"/></g>',
    ),
  ],
  [
    'Diamond',
    draw(
      '<path fill="#1ea7ee" d="M13 8h22l10 12-21 23L3 20z"/><path fill="#8fdcff" d="M13 8l3 12H3zm22 0l-3 12-8-12zM24 8l-8 12-3-12z"/><path fill="#d4f3ff" d="M24 8l8 12H16z"/><path fill="#55c4fa" d="M16 20h16l-8 23z"/><path fill="#0f7fc8" d="M32 20h13L24 43z"/>',
    ),
  ],
  [
    'Heart',
    draw(
      '<path fill="#f03c78" d="M24 42C12 33 4 26 4 17a10.5 10.5 0 0 1 20-4 10.5 10.5 0 0 1 20 4c0 9-8 16-20 25z"/><path fill="#cf2160" d="M24 13a10.5 10.5 0 0 1 20 4c0 9-8 16-20 25z"/><path fill="none" stroke="#ffc2d6" stroke-width="3" stroke-linecap="round" d="M10 17a5 5 0 0 1 5-5"/>',
    ),
  ],
  [
    'Bell',
    draw(
      '<circle cx="24" cy="39" r="5" fill="#a8480a"/><circle cx="24" cy="7" r="3" fill="#a8480a"/><path fill="#ff8f24" d="M24 8c-8 0-12 6-12 14 0 7-3 9-6 13q-1 3 2 3h32q3 0 2-3c-3-4-6-6-6-13 0-8-4-14-12-14z"/><path fill="#e8700f" d="M24 8v30h16q3 0 2-3c-3-4-6-6-6-13 0-8-4-14-12-14z"/><path fill="none" stroke="#ffdcae" stroke-width="2.5" stroke-linecap="round" d="M17 22q0-6 4-8"/>',
    ),
  ],
  [
    'Clover',
    draw(
      `<path fill="none" stroke="#0b6e3a" stroke-width="3" stroke-linecap="round" d="M24 22q0 14 7 22"/>${[45, 135, 225, 315].map(leaf).join('')}`,
    ),
  ],
  [
    'Moon',
    draw(
      '<path fill="#7c52e8" d="M22 5a19 19 0 1 0 20 25A16 16 0 0 1 22 5z"/><path fill="#ffb817" d="M35 7l2 5 5 2-5 2-2 5-2-5-5-2 5-2z"/><g fill="#a98cf5"><circle cx="13" cy="27" r="3"/><circle cx="22" cy="36" r="2"/></g>',
    ),
  ],
  [
    'Cherries',
    draw(
      '<path fill="none" stroke="#2f7d32" stroke-width="2.5" stroke-linecap="round" d="M14 27q4-14 15-21 0 14 5 22"/><path fill="#43b049" d="M29 6q10-3 15 6-10 4-15-6z"/><circle cx="14" cy="33" r="9.5" fill="#e5293b"/><circle cx="34" cy="35" r="9.5" fill="#c4172e"/><g fill="#ffb3b9"><circle cx="10.5" cy="30" r="2"/><circle cx="30.5" cy="32" r="2"/></g>',
    ),
  ],
];

/** On a field that is still covered. */
export const SPARKLE = draw('<path d="M24 3q2 19 21 21-19 2-21 21-2-19-21-21 19-2 21-21z"/>');
