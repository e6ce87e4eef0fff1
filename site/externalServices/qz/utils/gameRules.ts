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

/** The registry of the games, as far as draws and wagers need it. */
export interface GameRules {
  getGameConfiguration(name: string): GameRecord | undefined;
  getPlayableGameNames(): Maybe<string>[];
}

/** The games stand above the services: their registry puts itself in the place of these through `setGameRules`. */
export const gameRules: GameRules = {
  getGameConfiguration: () => undefined,
  getPlayableGameNames: () => [],
};

export const setGameRules = (rules: Partial<GameRules>) => void Object.assign(gameRules, rules);

/** A game may go by several names: keno is "KENO" in its wagers and "Blinkwin" in its draws. */
export function isSameGame(name: string, otherName: string) {
  const game = gameRules.getGameConfiguration(name);
  return name === otherName || (!!game && game === gameRules.getGameConfiguration(otherName));
}
