import { $, type Elements } from 'site/core/framework';

/** In milliseconds: the second tap of a double tap comes sooner. */
const SETTLING = 500;

/** Buttons that appear under the finger stand in an `is-settling`, and take taps only a moment after this. */
export function settle(place: Elements) {
  const buttons = place.find('.is-settling');
  setTimeout(() => buttons.removeClass('is-settling'), SETTLING);
}

let pageSettles: ReturnType<typeof setTimeout> | undefined;

/** The same for the page under a popup that closes, and for the one that comes in its place. */
export function settlePage() {
  clearTimeout(pageSettles);
  $('#container').addClass('is-uncovered');
  pageSettles = setTimeout(() => $('#container').removeClass('is-uncovered'), SETTLING);
}
