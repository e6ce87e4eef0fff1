/*
 * Checks the root's font size on both sides of each platform's thresholds, such as 119 and 120 on
 * iOS.
 */
import { afterEach, expect, test } from 'vitest';
import { applyTextZoom } from './textSize';

afterEach(() => {
  window.platform = '';
  document.documentElement.style.fontSize = '';
});

test.each([
  ['iOS', [119, 120, 206, 207], ['14px', '16px', '16px', '18px']],
  ['Android', [100, 101, 115, 116], ['14px', '16px', '16px', '18px']],
])('text follows the zoom of %s', (platform, zooms, sizes) => {
  window.platform = platform;
  const sizeAt = (zoom: number) => {
    applyTextZoom(zoom);
    // A zoom of 0 has to leave the size just set as it is.
    applyTextZoom(0);
    return document.documentElement.style.fontSize;
  };
  expect(zooms.map(sizeAt)).toEqual(sizes);
});
