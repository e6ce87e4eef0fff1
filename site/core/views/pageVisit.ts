let current: object = {};

/** One opening of a screen: the same screen opened again, or by another game, is another visit. */
export const pageVisit = {
  begin(visit: object) {
    current = visit;
  },
  /** Compare with what it gave earlier: the player is still on that page, or has left it since. */
  current: () => current,
};
