import { inDollars, stripDecimalsIfZeros } from 'site/core/utils/common/money';
import type { GameConfig } from 'site/game/common/GameConfig';
import type { Choice } from 'site/game/common/WagerOption';

/** "$5", and "$2.50". */
export const shortAmount = (cents: number) => stripDecimalsIfZeros(inDollars(cents));

/** The fast games tell their stakes in dollars; what is chosen is in cents. */
export function amountChoice({ stakes = [] }: GameConfig, chosen: number, choose: (cents: number) => void): Choice {
  const toValue = (cents: number) => ({ value: cents, text: shortAmount(cents) });
  return {
    name: 'amountPerDraw',
    values: stakes.map((dollars) => toValue(dollars * 100)),
    chosen: toValue(chosen),
    choose: (cents) => choose(Number(cents)),
  };
}
