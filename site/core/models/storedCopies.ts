import { MINUTE } from 'site/config/durations';
import { isRecent } from 'site/core/utils/common/isRecent';
import { persistent } from 'site/core/utils/storage/storage';

export interface StoredCopy {
  key: string;
  /** Ask the server whenever there is a network. */
  forceRefresh?: boolean;
  /** The greatest age in milliseconds at which the copy still serves. */
  maxRefresh?: number;
  /** The copy belongs to the signed-in player: nobody else reads it, and it goes at logout. */
  personal?: boolean;
}

const DEFAULT_AGE = MINUTE;
const PERSONAL = ':player:';
const TIME = ':timestamp';
const timeKey = (key: string) => `${key}${TIME}`;
/** Questions with a copy of their own come up every day, and what the player keeps needs the storage, too. */
const MOST_COPIES = 30;

let playerId: () => string | number | undefined = () => undefined;

/** Copies of replies, kept on the phone for a short while and for times without network. */
export const storedCopies = {
  /** The session says whose personal copies are in force. */
  belongTo(currentPlayer: typeof playerId) {
    playerId = currentPlayer;
  },

  keyOf: ({ key, personal }: StoredCopy) => (personal ? `${key}${PERSONAL}${playerId() ?? 'none'}` : key),

  read: <T = unknown>(copy: StoredCopy) => persistent.get<T>(storedCopies.keyOf(copy)),

  write(copy: StoredCopy, body: unknown) {
    const key = storedCopies.keyOf(copy);
    persistent.set(key, body);
    persistent.set(timeKey(key), Date.now());
    removeOldest();
  },

  isFresh(copy: StoredCopy): boolean {
    const key = storedCopies.keyOf(copy);
    const storedAt = persistent.get<number>(timeKey(key));
    if (copy.forceRefresh || persistent.get(key) === undefined) return false;
    return isRecent(storedAt, copy.maxRefresh || DEFAULT_AGE);
  },

  remove(copy: StoredCopy) {
    const key = storedCopies.keyOf(copy);
    persistent.remove(key);
    persistent.remove(timeKey(key));
  },

  forgetPersonal() {
    for (const key of persistent.keys()) if (key.includes(PERSONAL)) persistent.remove(key);
  },
};

function removeOldest() {
  const timeOf = (key: string) => persistent.get<number>(timeKey(key)) ?? 0;
  const copies = persistent
    .keys()
    .filter((key) => key.endsWith(TIME))
    .map((key) => key.slice(0, -TIME.length));
  if (copies.length <= MOST_COPIES) return;
  for (const key of copies.sort((one, other) => timeOf(one) - timeOf(other)).slice(0, -MOST_COPIES)) {
    persistent.remove(key);
    persistent.remove(timeKey(key));
  }
}
