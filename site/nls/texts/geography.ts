/**
 * Exports an empty object, so spreading it elsewhere adds no keys.
 */
export const geography = {};
