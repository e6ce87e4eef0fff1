/**
 * Ids of players that other code needs to single out.
 */
export const SAM = 100117;
export const LEE = 100242;
export const ROBIN = 100365;
export const ALEX = 100408;
export const JO = 100733;
export const TONI = 100964;
