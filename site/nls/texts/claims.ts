/**
 * Exports an empty set of texts, so spreading it adds no keys.
 */
export const claims = {};
