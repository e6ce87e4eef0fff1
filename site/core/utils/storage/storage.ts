/**
 * Values kept as JSON under a key, or as plain text for those that read them without this; what can't be read counts as
 * absent. What the phone has no room for, or doesn't keep at all, lasts until the app is closed.
 */
function keeper(place: () => Storage) {
  const held = new Map<string, string>();

  const getText = (key: string): string | undefined =>
    held.get(key) ?? attempt(() => place().getItem(key)) ?? undefined;

  /** False when the phone's storage is full, and the old value stays. */
  function keepText(key: string, text: string): boolean {
    const storage = attempt(place);
    if (!storage) {
      held.set(key, text);
      return true;
    }
    try {
      storage.setItem(key, text);
      held.delete(key);
      return true;
    } catch (error) {
      console.warn(`[storage] no room for ${key}`, error);
      return false;
    }
  }

  function setText(key: string, text: string) {
    if (!keepText(key, text)) held.set(key, text);
  }

  return {
    getText,
    setText,
    get<T>(key: string): T | undefined {
      const text = getText(key);
      // An error thrown for each absent key would hold up the start by a tenth of a second.
      return text === undefined ? undefined : attempt(() => JSON.parse(text) as T);
    },
    set: (key: string, value: unknown) => setText(key, JSON.stringify(value)),
    /** For what mustn't get lost unnoticed: answers whether it outlives the run, as far as anything does here. */
    keep: (key: string, value: unknown) => keepText(key, JSON.stringify(value)),
    remove(key: string) {
      held.delete(key);
      attempt(() => place().removeItem(key));
    },
    keys: () => [...new Set([...held.keys(), ...(attempt(() => Object.keys(place())) ?? [])])],
  };
}

function attempt<Result>(work: () => Result): Result | undefined {
  try {
    return work();
  } catch {
    return undefined;
  }
}

/** Outlives the run of the app. */
export const persistent = keeper(() => localStorage);
/** Ends with the run of the app. */
export const perRun = keeper(() => sessionStorage);
