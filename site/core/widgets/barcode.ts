import JsBarcode from 'jsbarcode';
import BarcodeTmpl from 'site/core/templates/BarcodeTmpl.html';
import { texts } from 'site/nls/i18n';
import 'site/skin/pieces/barcode.css';

/** In narrowest bars: a reader needs this much white on each side. */
const QUIET_ZONE = 10;

/**
 * Markup of a barcode as wide as its place and `height` pixels high; nothing for a text that the symbology can't hold.
 * The encoder comes with whatever imports this.
 */
export function barcodeMarkup(
  text: string,
  format: 'ITF' | 'CODE128' | 'CODE128A',
  height: number,
): string | undefined {
  const encoded: { encodings?: { data: string }[] } = {};
  // With a listener for it, the encoder doesn't throw at an invalid text.
  JsBarcode(encoded, text, { format, valid() {} });
  const modules = encoded.encodings?.map(({ data }) => data).join('');
  if (!modules) return undefined;
  const bars = [...modules.matchAll(/1+/g)].map(({ 0: { length }, index }) => `M${index} 0h${length}v1h-${length}z`);
  const viewBox = `${-QUIET_ZONE} 0 ${modules.length + 2 * QUIET_ZONE} 1`;
  return BarcodeTmpl({ texts, viewBox, height, bars: bars.join('') });
}
