/**
 * Exports an empty object: there are no keys to read from it.
 */
export const wagering = {};
