/*
 * Tests the digits of a pick wager against the bet types that share a group with the chosen one,
 * and words the message for digits that fit none. Both exported functions take their candidates
 * from the wager afresh, so the message follows the group that is chosen at that moment.
 */
import type { WagerModel } from 'site/externalServices/qz/models/WagerModel';
import type { BetType } from 'site/externalServices/qz/utils/gameRules';
import { formatPlain } from 'site/nls/format';
import { texts } from 'site/nls/i18n';
import { betTypesAvailable } from './betTypes';
import { gameOf } from './gameOf';

const candidates = (wager: WagerModel) => betTypesAvailable(gameOf(wager), wager.get('betType') ?? '');

/** Whether a bet type of the chosen group can be played with these digits; the platform then takes the one that fits. */
export function arePickSelectionsValid(wager: WagerModel, digits: number[]): boolean {
  const counts = [...new Set(digits)].map((digit) => digits.filter((each) => each === digit).length);
  const singles = counts.filter((count) => count === 1).length;
  // For 1, 1, 2, 3 the counts are 2, 1, 1 and the singles 2. A bet of four digits with
  // maxSameSelections 2 asks for at least 4 - 2 = 2 singles and at most 2 repeated digits, so it
  // accepts them; 1, 1, 2, 2 has no singles and fails.
  const accepts = ({ primarySelectionsRules: rules }: BetType) => {
    const { numberOfSelections, maxSameSelections = 0, minDifferentNumbersCount = 0 } = rules;
    const leastSingles = maxSameSelections
      ? numberOfSelections - maxSameSelections
      : (rules.numberOfUniqueSelections ?? numberOfSelections);
    return (
      digits.length === numberOfSelections &&
      counts.length >= minDifferentNumbersCount &&
      singles >= leastSingles &&
      digits.length - singles <= maxSameSelections
    );
  };
  return candidates(wager).some(accepts);
}

export function getPickGamesErrorMessage(wager: WagerModel): string {
  const allowed = candidates(wager).reduce((most, { primarySelectionsRules: rules }) => {
    const { maxSameSelections = 0, numberOfUniqueSelections = 0 } = rules;
    return Math.max(most, maxSameSelections) - numberOfUniqueSelections;
  }, 0);
  return formatPlain(texts.tooManySameNumbers, allowed);
}
