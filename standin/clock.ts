/** A world's time: it runs as fast as the machine's, from wherever it was put. */
export function createClock(start: number) {
  let lead = start - Date.now();
  return {
    now: () => Date.now() + lead,
    moveBy(milliseconds: number) {
      lead += milliseconds;
    },
  };
}
