import { readFile } from 'node:fs/promises';

export interface TicketLook {
  name: string;
  dollars: number;
  /** One of the skin's scratch motifs. */
  motif: string;
  /** Degrees around the colour wheel, so that games with one motif differ. */
  tint: number;
  slogan: string;
  /** Printed by a terminal, with nothing to scratch. */
  isPrinted?: boolean;
}

const WIDTH = 400;
const FIELD = { left: 24, row: 76 };

/** Stands in for the web site's artwork: the whole ticket, or a square one for a tile. */
export async function ticketPicture(look: TicketLook, shape: 'square' | 'ticket'): Promise<string> {
  const { name, dollars, motif, tint, slogan } = look;
  const [height, rows, artHeight] = shape === 'square' ? [400, 1, 210] : [640, 3, 290];
  const artwork = await readFile(`site/skin/images/scratch-${motif}.svg`, 'utf8');
  const [, ground, shapes] = artwork.match(/<svg[^>]*>(.*?h400v300H0z"\/>)(.*)<\/svg>/s) ?? [];
  const fieldTop = height - 38 - rows * FIELD.row;
  const artWidth = (artHeight * 4) / 3;
  return `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 ${WIDTH} ${height}" font-family="Figtree, system-ui, sans-serif" font-weight="800" text-anchor="middle">
<filter id="tint"><feColorMatrix type="hueRotate" values="${tint}"/></filter>
<linearGradient id="foil" x2="1" y2="1"><stop stop-color="#eef0f5"/><stop offset=".5" stop-color="#b4bac9"/><stop offset="1" stop-color="#dfe3ec"/></linearGradient>
<g filter="url(#tint)"><g transform="scale(1 ${height / 300})">${ground}</g>
<svg x="${(WIDTH - artWidth) / 2}" y="${shape === 'square' ? 52 : 64}" width="${artWidth}" height="${artHeight}" viewBox="0 0 400 300" overflow="visible">${shapes}</svg></g>
<path d="M0 7h${WIDTH}" stroke="#fff" stroke-opacity=".7" stroke-width="3" stroke-dasharray="8 7"/>
${line(name.toUpperCase(), 72, 48, 'font-style="italic" fill="#fff" stroke="#111a34" stroke-opacity=".55" stroke-width="8" stroke-linejoin="round" paint-order="stroke"')}
<g transform="translate(56 136) rotate(-10)"><circle r="38" fill="#ffc02e" stroke="#fff" stroke-width="4"/><text y="10" font-size="28" fill="#111a34">$${dollars}</text></g>
<rect x="${FIELD.left}" y="${fieldTop - 42}" width="352" height="${rows * FIELD.row + 58}" rx="18" fill="#111a34" fill-opacity=".8"/>
${line(slogan, fieldTop - 11, 23, 'fill="#ffc02e"')}
${field(look, fieldTop, rows)}
</svg>`;
}

/** Its length is given, since a picture has only the fonts of the machine that shows it. */
const line = (text: string, y: number, size: number, style: string) =>
  `<text x="${WIDTH / 2}" y="${y}" font-size="${size}" textLength="${Math.min(344, text.length * size * 0.62)}" lengthAdjust="spacingAndGlyphs" ${style}>${text}</text>`;

/** Spots under silver foil, the first one scratched open; a printed ticket shows all its numbers. */
function field({ name, dollars, isPrinted }: TicketLook, top: number, rows: number) {
  const spots = Array.from({ length: rows * 5 }, (_, index) => {
    const number = `<text y="9" font-size="25" fill="#111a34">${((name.length * dollars + 17 * index) % 39) + 1}</text>`;
    const foil = '<circle r="29" fill="url(#foil)"/>';
    const scratched = `${foil}<path d="M-17-6l13-11-14 23 26-21-20 28 28-21-12 23 13-10" fill="none" stroke="#fff" stroke-width="13" stroke-linecap="round" stroke-linejoin="round"/>${number}`;
    const covered = `${foil}<text y="10" font-size="28" fill="#8089a3">$</text>`;
    const printed = `<rect x="-29" y="-29" width="58" height="58" rx="8" fill="#fff"/>${number}`;
    const [x, y] = [66 + 67 * (index % 5), top + 40 + FIELD.row * Math.floor(index / 5)];
    return `<g transform="translate(${x} ${y})">${isPrinted ? printed : index ? covered : scratched}</g>`;
  });
  return spots.join('');
}

/** Bars that look like a game's code. */
export function barcodePicture(id: number): string {
  const widths = Array.from({ length: 23 }, (_, index) => 1 + ((id * (index + 3) + index ** 2) % 4));
  return `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 280 65"><path d="M0 32.5h280" stroke="#111a34" stroke-width="65" stroke-dasharray="${widths.join(' ')}"/></svg>`;
}
