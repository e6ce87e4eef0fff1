/** Values kept as JSON under a key; what can't be read or stored counts as absent. */
const keeper = (place: () => Storage) => ({
  get<T>(key: string): T | undefined {
    const text = place().getItem(key);
    if (text === null) return undefined;
    try {
      return JSON.parse(text) as T;
    } catch {
      return undefined;
    }
  },
  /** False when the phone's storage is full. */
  set(key: string, value: unknown): boolean {
    try {
      place().setItem(key, JSON.stringify(value));
      return true;
    } catch (error) {
      console.warn(`[storage] ${key} could not be kept`, error);
      return false;
    }
  },
  remove: (key: string) => place().removeItem(key),
  keys: () => Object.keys(place()),
});

/** Outlives the run of the app. */
export const persistent = keeper(() => localStorage);
/** Ends with the run of the app. */
export const perRun = keeper(() => sessionStorage);
