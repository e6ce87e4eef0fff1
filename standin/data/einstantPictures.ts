import type { EinstantReveal } from 'site/externalServices/qz/models/EinstantCatalogCollection';
import { hueOf } from './banners';

const GOLD = '#ffc02e';

const around = (count: number, shape: string) =>
  Array.from({ length: count }, (_, turn) => `<g transform="rotate(${(360 * turn) / count})">${shape}</g>`).join('');

/** By theme; white and gold, each within 40 of the origin. */
const SYMBOLS: Record<string, string> = {
  Riches: `<path d="M-22-26h44l16 20L0 36-38-6z"/><path fill="${GOLD}" d="M0-26 16-6 0 36-16-6z"/><path d="M-38-6h76" stroke="#000" stroke-opacity=".15" stroke-width="2"/>`,
  Retro: `<circle r="36"/><g fill="none" stroke="#000" stroke-opacity=".15" stroke-width="2"><circle r="29"/><circle r="22"/></g><circle r="14" fill="${GOLD}"/><circle r="3"/>`,
  Adventure: `<circle cx="20" cy="-22" r="12" fill="${GOLD}"/><path d="m-40 28 28-54 18 33 10-14 24 35z"/><path fill="#000" fill-opacity=".15" d="m-12-26 29 54h-22z"/>`,
  Nature: `<path d="M-26 26C-40-12-8-34 34-34 34 8 12 40-26 26z"/><path d="m-34 34 50-50M-8 8v-18M-8 8h18" fill="none" stroke="${GOLD}" stroke-width="5" stroke-linecap="round"/>`,
  Winter: `${around(6, '<path d="M0 0v-36m-10 7 10 9 10-9" fill="none" stroke="#fff" stroke-width="5" stroke-linecap="round"/>')}<circle r="8" fill="${GOLD}"/>`,
  Sport: `<path d="M-20-24h-13q0 22 18 24m35-24h13q0 22-18 24" fill="none" stroke="#fff" stroke-width="5"/><path fill="${GOLD}" d="M-22-34h44v22Q22 8 5 12v12H-5V12Q-22 8-22-12z"/><rect x="-18" y="23" width="36" height="11" rx="3"/>`,
  Luck: `${around(4, '<path d="M0-2C-30-22-12-46 0-31 12-46 30-22 0-2z"/>')}<circle r="6" fill="${GOLD}"/>`,
};

const GROUNDS = [
  around(12, '<path d="m0 0-20-160h40z"/>'),
  '<circle r="62"/><circle r="92"/><circle r="122"/>',
  '<path d="M-120 20q60-40 120 0t120 0v70h-240z"/><path d="M-120 55q60-40 120 0t120 0v35h-240z"/>',
];

const sparkle = (x: number, y: number, size: number) =>
  `<path transform="translate(${x} ${y}) scale(${size})" d="M0-8Q1-1 8 0 1 1 0 8-1 1-8 0-1-1 0-8z"/>`;

/** Stands in for a game's artwork: three alike of its theme's symbol, in the game's colour. */
export function einstantPicture({ id, themes = [] }: EinstantReveal): string {
  const hue = hueOf(Number(id));
  return `<svg xmlns="http://www.w3.org/2000/svg" viewBox="-120 -90 240 180" fill="#fff">
<defs><linearGradient id="g" x2="1" y2="1"><stop stop-color="hsl(${hue} 70% 42%)"/><stop offset="1" stop-color="hsl(${hue + 35} 70% 22%)"/></linearGradient>
<g id="s">${SYMBOLS[themes[0] ?? ''] ?? SYMBOLS.Luck}</g></defs>
<path fill="url(#g)" d="M-120-90h240V90h-240z"/>
<g fill-opacity=".09">${GROUNDS[Number(id) % GROUNDS.length]}</g>
<g opacity=".8"><use href="#s" transform="translate(-78 14) rotate(-14) scale(.6)"/><use href="#s" transform="translate(78 14) rotate(14) scale(.6)"/></g>
<use href="#s" transform="scale(1.15)"/>
<g fill="${GOLD}">${sparkle(-66, -42, 1.1)}${sparkle(72, -46, 0.8)}${sparkle(48, 54, 0.7)}${sparkle(-98, -22, 0.5)}</g>
</svg>`;
}
