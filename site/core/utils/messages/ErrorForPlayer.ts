/** A failure whose message, as markup, is for the player. Of any other failure players hear in general words. */
export class ErrorForPlayer extends Error {
  /** Of its alert, if not the usual one. */
  readonly title?: string;

  constructor(message?: string, options?: ErrorOptions & { title?: string }) {
    super(message, options);
    this.title = options?.title;
  }
}

/** An answer came for a player who has gone. It ends what awaited it, and has no words for anybody. */
export class PlayerHasLeft extends ErrorForPlayer {}

/** For `catch`, where a failure is told in the same words whatever its reason. */
export const failWith =
  (message: string) =>
  (error?: unknown): never => {
    throw error instanceof PlayerHasLeft ? error : new ErrorForPlayer(message);
  };
