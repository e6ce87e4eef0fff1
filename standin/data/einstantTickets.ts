import type { EinstantReveal, PrizeDivision } from 'site/externalServices/qz/models/EinstantCatalogCollection';
import type { EinstantWager } from 'site/externalServices/qz/models/EinstantWagerModel';

/** A game that a player has started; it is open until it is played to its end. */
export type StartedGame = EinstantWager & {
  id: number;
  owner: string;
  state: 'unattempted' | 'unfinished' | 'finished';
  /** The prize divisions under the nine fields, with commas between them. */
  scenario: string;
  playResult: string;
  prizeValue: number;
  prizeDivision: number;
  prizeTable: PrizeDivision[];
  revealStatus?: number;
  revealData?: string | null;
};

/** Below the top prize: how many times the price each division pays, and one in how many tickets wins it. */
const DIVISIONS = [
  [100, 2400],
  [20, 150],
  [10, 60],
  [5, 24],
  [2, 12],
  [1, 8],
] as const;

const LOSING = DIVISIONS.length + 2;

/** The divisions of a player's tickets in turn, tried and bought ones each for themselves. */
const OUTCOMES = [5, LOSING, 6, LOSING, LOSING, 3, LOSING, 7];

export const prizeStructureOf = (price: number, topPrize: number, unsold: number): PrizeDivision[] =>
  [[topPrize / price, unsold / 2] as const, ...DIVISIONS].map(([times, odds], index) => ({
    division: index + 1,
    prize: Math.round(times * price),
    numberOfRemainingWinners: Math.round(unsold / odds),
    numberOfUnsoldWagers: unsold,
  }));

/** What a game pays at this price; nothing where it isn't sold for that. */
export const prizesAt = (game: EinstantReveal, amount: unknown) =>
  game.prizeDetails?.find(({ price }) => price === Number(amount))?.prizeStructure;

interface Sale {
  id: number;
  owner: string;
  /** How many tickets of this kind the owner has had. */
  turn: number;
}

/** The outcome is settled here, before the player opens a field. */
export function printTicket(game: EinstantReveal, sent: EinstantWager, { id, owner, turn }: Sale): StartedGame {
  const prizeTable = prizesAt(game, sent.amount) ?? [];
  const prizeDivision = OUTCOMES[turn % OUTCOMES.length] as number;
  const prizeValue = prizeTable[prizeDivision - 1]?.prize ?? 0;
  return {
    ...sent,
    id,
    owner,
    state: 'unattempted',
    externalTransactionId: `E${id}`,
    lotteryGridNumber: game.lotteryGridNumber,
    gameSystem: game.gameSystem,
    externalRevealId: game.externalId,
    spots: sent.spots ?? game.defaultNumberOfSpots,
    scenario: fieldsOf(prizeDivision, id).join(),
    playResult: prizeValue ? 'WIN' : 'NON_WIN',
    prizeValue,
    prizeDivision,
    prizeTable,
  };
}

/** Three of the winning division, and never more than two of another. */
function fieldsOf(winning: number, id: number): number[] {
  const count = LOSING - 1;
  const others = Array.from({ length: count }, (_, index) => ((id + 3 * index) % count) + 1).filter(
    (division) => division !== winning,
  );
  const won = winning === LOSING ? [] : [winning, winning, winning];
  const fields = [...won, ...others.slice(0, 2), ...others].slice(0, 9);
  return fields.map((_, place) => fields[(id + 4 * place) % 9] as number);
}
