/** The e-instant game that the player bought and hasn't played to its end. */
export const unfinishedGame = {
  /** It exists, and isn't offered any more. */
  suspended: false,
};
