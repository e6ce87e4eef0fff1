/*
 * Turns the counts on offer into a `Choice`, and makes the picked value a number again before
 * passing it on.
 */
import type { Choice } from 'site/game/common/WagerOption';

/** How many numbers the board has. */
export function spotsChoice(offered: number[], chosen: number, choose: (spots: number) => void): Choice {
  const toValue = (spots: number) => ({ value: spots, text: String(spots) });
  return {
    name: 'numberOfSpots',
    values: offered.map(toValue),
    chosen: toValue(chosen),
    choose: (spots) => choose(Number(spots)),
  };
}
