import { isIOSPlatform } from 'site/core/utils/common/platform';
import { phonePlugin } from 'site/core/utils/plugins/phone';
import { persistent } from 'site/core/utils/storage/storage';

const KEY = 'root-font-size';

/** Up to which text zoom, in percent, the smaller sizes serve. */
const limits = () => (isIOSPlatform() ? { small: 119, medium: 206 } : { small: 100, medium: 115 });

/** All sizes in the style sheets follow the root's, so text and touch targets grow together. */
export function restoreTextSize() {
  const size = persistent.get<number>(KEY);
  if (size) document.documentElement.style.fontSize = `${size}px`;
}

/** Takes the phone's text zoom in percent. */
export function applyTextZoom(zoom?: number) {
  if (!zoom) return;
  const { small, medium } = limits();
  persistent.set(KEY, zoom <= small ? 14 : zoom <= medium ? 16 : 18);
  restoreTextSize();
}

export function followTextZoom() {
  const accessibility = phonePlugin('accessibility');
  accessibility?.getTextZoom(applyTextZoom);
  accessibility?.usePreferredTextZoom(false);
}
