import { MessageBus } from 'site/core/utils/messages/MessageBus';
import { persistent } from 'site/core/utils/storage/storage';

const KEYS = 'keysOfPlayer';
const OWNER = 'ownerOfKept';

/** Runs at every logout, however the session has ended. */
export function atLogout(forget: () => unknown) {
  MessageBus.subscribe(MessageBus.EVENTS.SESSION_LOGOUT_COMPLETE, undefined, forget);
}

/** A record that is as `fresh` makes it, and is so again after every logout. */
export function ofPlayer<State extends object>(fresh: () => State): State {
  const state = fresh();
  atLogout(function startAfresh() {
    for (const key of Object.keys(state)) delete state[key as keyof State];
    Object.assign(state, fresh());
  });
  return state;
}

/** Outlives the run of the app but not the logout, also where the module that wrote it hasn't been loaded since. */
export const playerStore = {
  get: persistent.get,
  set(key: string, value: unknown) {
    const keys = storedKeys();
    if (!keys.includes(key)) persistent.set(KEYS, [...keys, key]);
    persistent.set(key, value);
  },
  remove: persistent.remove,
  /** Whose all of it is, here and in memory. What a visitor has gathered is nobody's yet. */
  getOwner: () => playerStore.get<string | number>(OWNER),
  setOwner: (playerId: string | number) => playerStore.set(OWNER, playerId),
  clear() {
    for (const key of [...storedKeys(), KEYS]) persistent.remove(key);
  },
};

const storedKeys = () => persistent.get<string[]>(KEYS) ?? [];
