import JsBarcode from 'jsbarcode';
import { escapeHtml } from 'site/nls/format';
import { texts } from 'site/nls/i18n';
import './barcode.css';

/** In widths of the thinnest bar: a reader needs this much blank on both sides. */
const QUIET_ZONE = 10;

/** Markup of a barcode that fills the width of its place; none for a text that the format can't hold. */
export function drawBarcode(text: string, format = 'CODE128A', label = texts.ariaLabel.barcodeImage): string {
  const symbol: { encodings?: { data: string }[] } = {};
  try {
    JsBarcode(symbol, text, { format });
  } catch {
    console.warn(`[barcode] the text is no ${format}`);
    return '';
  }
  const modules = (symbol.encodings ?? []).map(({ data }) => data).join('');
  const bars = [...modules.matchAll(/1+/g)].map(({ 0: bar, index }) => `M${index} 0h${bar.length}v1h-${bar.length}z`);
  const box = `${-QUIET_ZONE} 0 ${modules.length + 2 * QUIET_ZONE} 1`;
  return `<svg class="barcode" role="img" aria-label="${escapeHtml(label)}" viewBox="${box}" preserveAspectRatio="none"><path d="${bars.join('')}"/></svg>`;
}
