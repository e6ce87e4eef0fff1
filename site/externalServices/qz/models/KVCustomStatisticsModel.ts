/*
 * Ranks the numbers of a game by how often they came in, for lists of hot and cold numbers. The
 * four `KV_` methods pick a list of counts and a direction; `ranked` then sorts, cuts and
 * converts. The length of a list comes from the `GameRecord` that the caller passes in, so the
 * model must be asked with the rules of the game whose counts it holds.
 */
import { BaseCollection } from 'site/core/models/BaseCollection';
import { BaseModel } from 'site/core/models/BaseModel';
import type { GameRecord } from 'site/externalServices/qz/utils/gameRules';

interface Frequency {
  result: string;
  /** How often it came in the whole period. */
  frequency: number;
}

interface PeriodStatistics {
  gameName: string | null;
  /** In draws. */
  period: number | null;
  resultStatsPrimary: Frequency[];
  resultStatsSecondary: Frequency[];
  resultStatsMultiplier: Frequency[];
}

/**
 * Factors for the sort in `ranked`. With counts of 12 and 5, HOT gives -1 * 7, below zero, so the
 * 12 goes first; COLD gives 7 and puts the 5 first.
 */
const HOT = -1;
const COLD = 1;

/** How often each number of a game came in one period. */
export class KVCustomStatisticsModel extends BaseModel<PeriodStatistics> {
  override get idAttribute() {
    return 'period';
  }

  override defaults(): Partial<PeriodStatistics> {
    return {
      gameName: null,
      period: null,
      resultStatsPrimary: [],
      resultStatsSecondary: [],
      resultStatsMultiplier: [],
    };
  }

  KV_getPrimaryHotNumbers({ maxPrimarySelections }: GameRecord) {
    return this.ranked(this.get('resultStatsPrimary'), HOT, maxPrimarySelections);
  }

  KV_getPrimaryColdNumbers({ maxPrimarySelections }: GameRecord) {
    return this.ranked(this.get('resultStatsPrimary'), COLD, maxPrimarySelections);
  }

  KV_getSecondaryHotNumbers(game: GameRecord) {
    return this.secondary(game, HOT);
  }

  KV_getSecondaryColdNumbers(game: GameRecord) {
    return this.secondary(game, COLD);
  }

  /** A game without a second number shows its multiplier. */
  private secondary({ maxSecondarySelections }: GameRecord, order: number) {
    const numbers = this.get('resultStatsSecondary');
    // An empty list counts as none. The multiplier list is cut to one entry, whatever
    // `maxSecondarySelections` says.
    return numbers?.length
      ? this.ranked(numbers, order, maxSecondarySelections)
      : this.ranked(this.get('resultStatsMultiplier'), order, 1);
  }

  /** With the frequency for one draw, as "0.23". */
  private ranked(numbers: Frequency[] = [], order: number, count: number | undefined) {
    // Sorting works in place, hence the copy. An undefined `count` cuts nothing, and equal counts
    // keep their order. A count of 23 over 100 draws becomes the text "0.23"; with a period of
    // null or 0 the divisor is 1, so the plain count shows.
    return [...numbers]
      .sort((a, b) => order * (a.frequency - b.frequency))
      .slice(0, count)
      .map(({ result, frequency }) => ({
        result: Number.parseInt(result, 10),
        frequency: (frequency / (this.get('period') || 1)).toFixed(2),
      }));
  }
}

/** One entry a period. */
export class KVCustomStatisticsCollection extends BaseCollection<KVCustomStatisticsModel> {
  override get model() {
    return KVCustomStatisticsModel;
  }
}
