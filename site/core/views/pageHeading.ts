/** What says where the player is. On some pages it stands in the header. */
export const pageHeading = () =>
  document.querySelector<HTMLElement>('#pageContent h1') ?? document.querySelector<HTMLElement>('#header h1');

/** For a place that is no control. */
export function moveFocusTo(place?: Element | null) {
  place?.setAttribute('tabindex', '-1');
  (place as HTMLElement | undefined)?.focus({ preventScroll: true });
}
