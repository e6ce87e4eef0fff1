/** Colours at even distances, or colours with their places from 0 to 1. */
export type Shades = readonly string[] | Readonly<Record<number, string>>;

/**
 * Plain strings are single colours; lists and records are gradients in the two forms of Shades. A
 * place in a record is a share of the whole distance, so 0.914 in wheelFace lies about 369 from
 * the hub on a face of 404. The order in targelles counts: the board and the results choose
 * colours by a number's place in the draw's own targelles, and the logos take the second pair for
 * the double one.
 */
export const palette = {
  white: '#fff',
  ink: '#10201a',
  figure: '#ffcb08',
  shadow: 'rgb(0 12 6 / 60%)',
  gloss: ['rgb(255 255 255 / 75%)', 'rgb(255 255 255 / 0%)'],
  glow: ['rgb(255 226 110 / 85%)', 'rgb(255 205 44 / 25%)', 'rgb(255 205 44 / 0%)'],
  gold: ['#fffbd0', '#ffe23d', '#ffbe1a', '#e88a0c'],
  goldEdge: '#7a4300',
  metal: ['#b87410', '#ffe98a', '#e2a21f', '#fff6c2', '#b87410'],

  felt: ['#12985a', '#0a6b41', '#04402a', '#011f16'],
  night: '#02261a',
  ray: ['rgb(190 255 170 / 20%)', 'rgb(190 255 170 / 0%)'],
  speck: 'rgb(205 255 190)',
  veil: 'rgb(1 22 14 / 78%)',
  panel: 'rgb(1 26 17 / 52%)',
  panelEdge: 'rgb(200 255 200 / 18%)',
  footer: ['#063523', '#01140d'],
  rule: ['rgb(255 214 70 / 0%)', 'rgb(255 214 70 / 85%)', 'rgb(255 214 70 / 0%)'],

  wheelFace: { 0: '#fff215', 0.467: '#f7d624', 0.914: '#ddab2d' },
  wheelPocket: 'rgb(226 112 0 / 26%)',
  wheelShade: { 0.86: 'rgb(110 50 0 / 0%)', 1: 'rgb(110 50 0 / 50%)' },
  wheelBlur: 'rgb(24 88 160 / 16%)',
  pointer: ['#5c5c60', '#373535'],

  blue: { 0: '#2aa4ee', 0.35: '#026fb5', 0.7: '#244781', 1: '#23215a' },
  banner: ['#244983', '#2f2b5f'],
  bannerEdge: '#a0ddf9',

  silver: { 0.55: '#fff', 0.78: '#dfe4e2', 1: '#8f9c97' },
  sphere: { 0.45: '#fff', 0.75: '#dde2e0', 0.93: '#8d9894', 1: '#b9c4bf' },
  marked: { 0: '#fff07a', 0.5: '#ffcd2c', 1: '#f0801a' },
  rim: ['#f69636', '#ffcd2c'],
  emblem: ['#d6de23', '#8bc53f', '#56953f', '#006838'],
  stars: { yellow: '#ffde23', green: '#a9d046' },

  bullseye: ['#fffef2', '#ffeeb0'],
  /** Of the first and of the second Targelle number. */
  targelles: [
    { shades: ['#ff6a5c', '#ee3338', '#b01c24'], edge: '#5c0a10' },
    { shades: ['#a6ee4c', '#3dba3a', '#0f7d2e'], edge: '#06401a' },
  ],
} as const;

/**
 * The const assertion keeps targelles a tuple of literal values, so this is the union of exactly
 * its two members and follows them when they change.
 */
export type TargelleColors = (typeof palette.targelles)[number];
