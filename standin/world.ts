/** What the stand-in knows while it runs; routes read it and write it. */
export interface World {
  /** The day of the lottery's life at which the data was made, for everything that is relative to now. */
  startedAt: number;
}

export const createWorld = (): World => ({ startedAt: Date.now() });
