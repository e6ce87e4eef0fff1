/**
 * Exports an object without entries; merging it into other texts changes nothing.
 */
export const community = {};
