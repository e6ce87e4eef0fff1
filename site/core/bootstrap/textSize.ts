import { isIOSPlatform } from 'site/core/utils/common/platform';
import { phonePlugin } from 'site/core/utils/plugins/phone';
import { persistent } from 'site/core/utils/storage/storage';

const KEY = 'root-font-size';

/** In pixels. */
export const TEXT_SIZE = { smallest: 12, standard: 14, largest: 18 };

/** Up to which text zoom, in percent, the smaller sizes serve. */
const limits = () => (isIOSPlatform() ? { small: 119, medium: 206 } : { small: 100, medium: 115 });

/** All sizes in the style sheets follow the root's, so text and touch targets grow together. */
export function restoreTextSize() {
  const size = persistent.get<number>(KEY);
  if (size) document.documentElement.style.fontSize = `${size}px`;
}

export function setTextSize(size: number) {
  persistent.set(KEY, size);
  restoreTextSize();
}

/** Until one is set, it is the browser's own. */
export const currentTextSize = () => Number.parseFloat(getComputedStyle(document.documentElement).fontSize);

/** Takes the phone's text zoom in percent. */
export function applyTextZoom(zoom?: number) {
  if (!zoom) return;
  const { small, medium } = limits();
  setTextSize(zoom <= small ? 14 : zoom <= medium ? 16 : 18);
}

export function followTextZoom() {
  const accessibility = phonePlugin('accessibility');
  accessibility?.getTextZoom(applyTextZoom);
  accessibility?.usePreferredTextZoom(false);
}
