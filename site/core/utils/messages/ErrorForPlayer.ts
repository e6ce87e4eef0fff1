/** A failure whose message, as markup, is for the player. Of any other failure players hear in general words. */
export class ErrorForPlayer extends Error {}
