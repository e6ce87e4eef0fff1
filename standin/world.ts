import { createConsents } from './data/consents';
import { createPlayers } from './data/players';
import type { OrderedRefusal } from './refusals';

/** What the stand-in knows while it runs; routes read it and write it. A resource adds the part that it needs. */
export const createWorld = (startedAt = Date.now()) => ({
  /** Everything that is relative to now was made for this moment. */
  startedAt,
  players: createPlayers(startedAt),
  refusals: [] as OrderedRefusal[],
  endedTokens: new Set<string>(),
  consents: createConsents(startedAt),
  /** Phones that take push messages without an account, by their push id. */
  pushPhones: new Map<string, boolean>(),
});

export type World = ReturnType<typeof createWorld>;
