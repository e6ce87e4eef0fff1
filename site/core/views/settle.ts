import type { Elements } from 'site/core/framework';

/** In milliseconds: the second tap of a double tap comes sooner. */
const SETTLING = 500;

/** Buttons that appear under the finger stand in an `is-settling`, and take taps only a moment after this. */
export function settle(place: Elements) {
  const buttons = place.find('.is-settling');
  setTimeout(() => buttons.removeClass('is-settling'), SETTLING);
}

let lastTap: MouseEvent | undefined;
document.addEventListener(
  'click',
  (tap) => {
    lastTap = tap;
  },
  true,
);

/**
 * The same for what comes under the finger with a popup, or where one has just been tapped away. A tap beside it is
 * meant, however soon it comes.
 */
export function settleUnderTap(place: Element = document.body) {
  if (!lastTap || performance.now() - lastTap.timeStamp > SETTLING) return;
  const shield = document.createElement('div');
  shield.className = 'tap-shield';
  shield.style.left = `${lastTap.clientX}px`;
  shield.style.top = `${lastTap.clientY}px`;
  place.append(shield);
  setTimeout(() => shield.remove(), SETTLING);
}
