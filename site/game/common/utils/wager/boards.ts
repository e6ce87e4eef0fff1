import {
  areQuickPicked,
  type Board,
  type ChosenNumber,
  countQuickPicks,
  numbersOf,
  type Row,
} from 'site/externalServices/qz/models/Wager';
import type { WagerModel } from 'site/externalServices/qz/models/WagerModel';
import type { GameRecord } from 'site/externalServices/qz/utils/gameRules';
import { gameOf } from './gameOf';

// What boards hold, and how many a wager may have. Their markup comes from `generateBoards`.

export const getPrimaryNumbers = (board?: Partial<Row>) => numbersOf(board?.primary);
export const getSecondaryNumbers = (board?: Partial<Row>) => numbersOf(board?.secondary);
export const flattenRow = (board?: Partial<Row>) => [...getPrimaryNumbers(board), ...getSecondaryNumbers(board)];

export const getQuickPickCount = (board: Partial<Row>) => ({
  primaryQPCount: countQuickPicks(board.primary),
  secondaryQPCount: countQuickPicks(board.secondary),
});

export const isQPRowNumbers = areQuickPicked;

/** All its main numbers were drawn for the player. */
export const isQPRow = (board?: Partial<Row> & Pick<Board, 'primarySelectionsQuickpicked'>) =>
  isQPRowNumbers(board?.primary ?? []) || !!board?.primarySelectionsQuickpicked;

export function sortRow(board: Row) {
  const ascending = (chosen: ChosenNumber[] = []) => [...chosen].sort((a, b) => a.number - b.number);
  Object.assign(board, { primary: ascending(board.primary), secondary: ascending(board.secondary) });
}

/** Every number can be played in the game. */
export function validateBoards(wager: WagerModel, game: GameRecord): boolean {
  const isWithin = (low?: number | null, high?: number | null) => (number: number) =>
    number >= (low ?? number) && number <= (high ?? number);
  const isPrimary = isWithin(game.primarySelectionsLowNumber, game.primarySelectionsHighNumber);
  const isSecondary = isWithin(game.secondarySelectionsLowNumber, game.secondarySelectionsHighNumber);
  return wager
    .get('rows')
    .every((row) => getPrimaryNumbers(row).every(isPrimary) && getSecondaryNumbers(row).every(isSecondary));
}

/** Infinite while the game's rules aren't known. */
export function getMaxNumberOfBoards(wager: WagerModel): number {
  const allowed = wager.getSystemBetType()?.boardsAllowed;
  return allowed?.length ? Math.max(...allowed) : (gameOf(wager).maxBoards ?? Number.POSITIVE_INFINITY);
}

export const reachedMaxNumberOfBoards = (wager: WagerModel) =>
  (wager.get('rows')?.length ?? 0) >= getMaxNumberOfBoards(wager);

/** How many boards were drawn for the player, at least in part. */
export function getBubblixQPCount(wager: WagerModel): number {
  const sent = wager.get('boards') ?? [];
  return wager.get('rows').filter((row, index) => sent[index]?.quickPickCount || countQuickPicks(row.primary)).length;
}
