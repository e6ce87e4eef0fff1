/**
 * Exports an object without entries, so it contributes no texts when spread.
 */
export const services = {};
