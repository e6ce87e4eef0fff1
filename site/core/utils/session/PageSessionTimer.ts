/** Named timers of single pages. No page has one, so there is nothing left, nothing to remove and nothing to stop. */
export const PageSessionTimer = {
  minutesLeft: (_name: string): number | undefined => undefined,
  remove(_name: string) {},
  onPause() {},
};
