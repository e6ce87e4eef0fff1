import type { WagerModel } from 'site/externalServices/qz/models/WagerModel';
import type { BetType, GameRecord } from 'site/externalServices/qz/utils/gameRules';
import type { GameConfig } from 'site/game/common/GameConfig';
import { getPrimaryNumbers } from './boards';
import { gameOf } from './gameOf';

const WHEELS = ['CMB', 'COMBO', 'CB'];

/** "BOX6" is a "BOX"; an id of digits alone stands for itself. */
export const betTypeLetters = (betTypeId: string) => betTypeId.toUpperCase().replace(/\d/g, '') || betTypeId;

/** The bet types of the same group. */
export const betTypesAvailable = ({ betTypes = [] }: Pick<GameRecord, 'betTypes'>, betTypeId: string): BetType[] => {
  const groupId = betTypes.find(({ id }) => id === betTypeId)?.groupId;
  return betTypes.filter((betType) => betType.groupId === groupId);
};

/** One of each group, in the order in which the player is offered them. */
export function getSortedBetTypes({ betTypes = [], customBetTypeOrder: order = [] }: Partial<GameConfig>): BetType[] {
  const placeOf = ({ groupId = '' }: BetType) => (order.includes(groupId) ? order.indexOf(groupId) : order.length);
  return betTypes
    .filter((betType) => betType === betTypes.find(({ groupId }) => groupId === betType.groupId))
    .sort((one, other) => placeOf(one) - placeOf(other));
}

/** How many digits a play has, by the id of its bet type or of the group. */
export const getMinNumbersForBetType = ({ betTypes, minPrimarySelections }: GameConfig, name: string | undefined) =>
  betTypes?.find(({ id, groupId }) => id === name || groupId === name)?.primarySelectionsRules.numberOfSelections ??
  minPrimarySelections;

/** The last bet type that the numbers fit; without one, the first that can be played. */
export function determineBetType(numbers: number[], betTypes: BetType[]): string | undefined {
  const counts = [...new Set(numbers)].map((number) => numbers.filter((each) => each === number).length);
  const singles = counts.filter((count) => count === 1).length;
  const mostAlike = Math.max(0, ...counts);
  const fits = ({ primarySelectionsRules: rules }: BetType) =>
    rules.numberOfUniqueSelections === undefined ||
    (rules.numberOfUniqueSelections === singles && mostAlike <= (rules.maxSameSelections ?? mostAlike));
  return (betTypes.filter(fits).at(-1) ?? betTypes.find(({ combinations }) => combinations) ?? betTypes.at(-1))?.id;
}

export function getBetTypeLabel(wager: WagerModel, betTypeId: string | undefined) {
  return betTypeId ? gameOf(wager).i18n?.betTypeLabels?.[betTypeLetters(betTypeId)] : undefined;
}

/** For how many plays each board counts; null without a bet type. */
export function getBetTypeCost(wager: WagerModel, betTypeId: string | undefined): number[] | null {
  if (!betTypeId) return null;
  const letters = betTypeLetters(betTypeId);
  const cost = gameOf(wager).betTypeCostMappings?.[letters] ?? Number.NaN;
  return getDuplicateCost(wager, letters).map((divisor) => cost / divisor);
}

/** By how much each board has fewer orders than one of different digits. Only a wheel is paid by its orders. */
export function getDuplicateCost(wager: WagerModel, letters: string): number[] {
  const rows = wager.get('rows') ?? [];
  const game = gameOf(wager);
  return rows.length
    ? rows.map((row) => (WHEELS.includes(letters) ? ordersLost(getPrimaryNumbers(row), game) : 1))
    : [1];
}

function ordersLost(digits: number[], game: Partial<GameConfig>) {
  if (digits.length !== (game.isPick3 ? 3 : 4)) return 1;
  return [...new Set(digits)]
    .map((digit) => factorial(digits.filter((each) => each === digit).length))
    .reduce((product, each) => product * each, 1);
}

const factorial = (count: number): number => (count > 1 ? count * factorial(count - 1) : 1);
