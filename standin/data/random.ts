/** A number from 0 to below 1. */
export type Random = () => number;

/** The same seed gives the same numbers at every start. */
export function seededRandom(seed: string): Random {
  let state = 2166136261;
  for (const letter of seed) state = Math.imul(state ^ letter.charCodeAt(0), 16777619);
  state ||= 1;
  return () => {
    state ^= state << 13;
    state ^= state >>> 17;
    state ^= state << 5;
    return (state >>> 0) / 2 ** 32;
  };
}

export const between = (random: Random, low: number, high: number) => low + Math.floor(random() * (high - low + 1));

export const oneOf = <T>(random: Random, choices: readonly T[]) => choices[between(random, 0, choices.length - 1)] as T;

interface Range {
  count: number;
  low: number;
  high: number;
  exclude?: number[];
  withReplacement?: boolean;
}

/** Numbers in the order in which they come, each only once unless they are put back. */
export function drawNumbers(random: Random, { count, low, high, exclude = [], withReplacement }: Range): number[] {
  const balls = Array.from({ length: high - low + 1 }, (_, index) => low + index).filter(
    (ball) => !exclude.includes(ball),
  );
  return Array.from({ length: Math.min(count, withReplacement ? count : balls.length) }, () => {
    const place = between(random, 0, balls.length - 1);
    return (withReplacement ? balls[place] : balls.splice(place, 1)[0]) as number;
  });
}
