import type { WagerModel } from 'site/externalServices/qz/models/WagerModel';

type Maybe<T> = T | null | undefined;

export interface BetType {
  id: string;
  groupId: string;
  combinations: number;
  primarySelectionsRules: {
    numberOfSelections: number;
    numberOfUniqueSelections?: number;
    maxSameSelections?: number;
    minDifferentNumbersCount?: number;
  };
}

export interface SystemBetType {
  id: string | number;
  name: string;
  picks: number;
  combinations: number;
  boardsAllowed?: number[];
}

export interface Grid {
  id: string | number;
  stake: number;
}

/** What the services read of a game's configuration. */
export interface GameRecord {
  classname: string;
  apiName?: string;
  productId?: string | number;

  isKeno?: boolean;
  isPickGame?: boolean;
  isBubblix?: boolean;

  /** In words it is told to the hundredth ("1.56 Million"), or cut to the tenth. */
  jackpot?: 'exact' | 'cut' | 'none';

  hasMultiplier?: unknown;
  primarySelections?: number;
  primarySelectionsInRNG?: number;
  minPrimarySelections?: number;
  maxPrimarySelections?: number;
  primarySelectionsLowNumber?: number;
  primarySelectionsHighNumber?: number;
  secondarySelections?: number;
  minSecondarySelections?: number;
  maxSecondarySelections?: number;
  secondarySelectionsLowNumber?: Maybe<number>;
  secondarySelectionsHighNumber?: Maybe<number>;

  durations?: number[];
  betTypes?: BetType[];
  systemBetTypes?: SystemBetType[];
  grids?: Grid[];
}

/** What draws and wagers need of the games: their registry and their rules of prices and boards. */
export interface GameRules {
  getGameConfiguration(name: string): GameRecord | undefined;
  getPlayableGameNames(): Maybe<string>[];
  /** By class. */
  getAllGames(): Record<string, GameRecord>;
  /** In cents; the draws are those of the wager. */
  calculateWagerPrice(wager: WagerModel, withoutAddon?: boolean): number;
  calculateStake(wager: WagerModel): number;
  calculateAmountPerDraw(wager: WagerModel): number;
  /** The bet types of the same group. */
  betTypesAvailable(game: GameRecord, betTypeId: string): BetType[];
  /** The id of the bet type that the numbers make. */
  determineBetType(numbers: number[], betTypes: BetType[]): string | undefined;
}

const notStarted = () => {
  throw new Error('The games have not been started');
};

/** The games stand above the services: they put their own rules in the place of these through `setGameRules`. */
export const gameRules: GameRules = {
  getGameConfiguration: () => undefined,
  getPlayableGameNames: () => [],
  getAllGames: () => ({}),
  calculateWagerPrice: notStarted,
  calculateStake: notStarted,
  calculateAmountPerDraw: notStarted,
  betTypesAvailable: notStarted,
  determineBetType: notStarted,
};

export const setGameRules = (rules: Partial<GameRules>) => void Object.assign(gameRules, rules);

/** A game may go by several names: keno is "KENO" in its wagers and "Blinkwin" in its draws. */
export function isSameGame(name: string, otherName: string) {
  const game = gameRules.getGameConfiguration(name);
  return name === otherName || (!!game && game === gameRules.getGameConfiguration(otherName));
}
