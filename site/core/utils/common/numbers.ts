/**
 * Converts lists of numbers between text and integers, and decides whether a pick wins by building
 * a key from its hits and looking it up in the prize table. A missing list becomes an empty one,
 * and text without a leading number becomes NaN.
 */
export const toIntegerArray = (list?: (string | number)[] | null) =>
  (list ?? []).map((value) => Number.parseInt(String(value), 10));

export const toStringArray = (list?: unknown[] | null) => (list ?? []).map(String);

/** Whether the prize table pays for this many hits: under "4", or under "4+1" with secondary numbers at the end. */
export function matchNumbers(
  winning: number[],
  drawn: number[],
  prizeTable: Record<string, unknown>,
  secondaryCount = 0,
) {
  const [winningPrimaries, winningSecondaries] = splitFromEnd(winning, secondaryCount);
  const [drawnPrimaries, drawnSecondaries] = splitFromEnd(drawn, secondaryCount);
  const hits = countShared(winningPrimaries, drawnPrimaries);
  // With one secondary number, 1 2 3 9 against 1 2 4 9 gives "2+1".
  const key = secondaryCount > 0 ? `${hits}+${countShared(winningSecondaries, drawnSecondaries)}` : hits;
  // The key's presence decides, whatever value is stored under it.
  return key in prizeTable;
}

/**
 * Counting from the length keeps a count of 0 right: slice(-0) would return the whole list as
 * secondaries.
 */
const splitFromEnd = (numbers: number[], count: number) =>
  [numbers.slice(0, numbers.length - count), numbers.slice(numbers.length - count)] as const;

/**
 * A number repeated in the first list counts each time.
 */
const countShared = (numbers: number[], others: number[]) => numbers.filter((each) => others.includes(each)).length;
