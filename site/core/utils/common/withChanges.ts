import { isRecord } from 'site/core/utils/http/expectations';

/**
 * The record as it is kept `now`, with what the player has changed between `before` and `after` and nothing else: the
 * rest may have been changed elsewhere since `before` was read. Entries of a list belong together by their `id`.
 */
export function withChanges<Data>(now: Data, before: Data, after: Data): Data {
  if (JSON.stringify(before) === JSON.stringify(after)) return now;
  if ([now, before, after].every(isRecord))
    return mergeRecords(now as Fields, before as Fields, after as Fields) as Data;
  if ([now, before, after].every(isOfEntries)) {
    const merged = mergeRecords(byId(now as Entry[]), byId(before as Entry[]), byId(after as Entry[]));
    return Object.values(merged) as Data;
  }
  return after;
}

type Fields = Record<string, unknown>;
type Entry = Fields & { id: string };

const mergeRecords = (now: Fields, before: Fields, after: Fields): Fields => ({
  ...now,
  ...Object.fromEntries(
    Object.keys(after)
      .filter((key) => key in now || !(key in before))
      .map((key) => [key, withChanges(now[key], before[key], after[key])]),
  ),
});

const isOfEntries = (value: unknown) =>
  Array.isArray(value) && value.every((entry) => isRecord(entry) && 'id' in entry);

const byId = (entries: Entry[]): Fields => Object.fromEntries(entries.map((entry) => [entry.id, entry]));
