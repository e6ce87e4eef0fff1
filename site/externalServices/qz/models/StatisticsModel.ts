/*
 * Loads how often each number was drawn and answers which were hot or cold for a game. The
 * collection's parse() folds the two ranges of a game into one record, and the model's getters
 * pick a range and an order and leave the work to ranked().
 */
import { MobileConfig } from 'site/config/MobileConfig';
import type { Fields } from 'site/core/framework';
import { BaseCollection } from 'site/core/models/BaseCollection';
import { BaseModel } from 'site/core/models/BaseModel';
import type { GameRecord } from 'site/externalServices/qz/utils/gameRules';

/** How often the numbers of one range came. */
interface RangeStatistics {
  /**
   * Gives the order alone; the figures for each number stand in statistics.
   */
  mostDrawnResults: (number | string)[];
  leastDrawnResults: (number | string)[];
  statistics: (Fields & { result: number | string })[];
}

interface DrawnResults extends RangeStatistics {
  selectionType: 'PRIMARY' | 'SECONDARY';
  gameName: string;
  period: number;
  drawCount: number;
}

interface GameStatistics {
  gameName: string;
  period: number | null;
  drawCount: number | null;
  primary: RangeStatistics | null;
  secondary: RangeStatistics | null;
}

interface StatisticsReply {
  drawStatistics?: { drawnResults?: DrawnResults[] }[];
}

export class StatisticsModel extends BaseModel<GameStatistics> {
  override get idAttribute() {
    return 'gameName';
  }

  override defaults(): Partial<GameStatistics> {
    return { period: null, drawCount: null, primary: null, secondary: null };
  }

  /**
   * The game's limit of selections sets the length of the list: with 5, at most five numbers come
   * back.
   */
  getPrimaryHotNumbers({ maxPrimarySelections }: GameRecord) {
    return ranked(this.get('primary'), 'mostDrawnResults', maxPrimarySelections);
  }

  getPrimaryColdNumbers({ maxPrimarySelections }: GameRecord) {
    return ranked(this.get('primary'), 'leastDrawnResults', maxPrimarySelections);
  }

  getSecondaryHotNumbers({ maxSecondarySelections }: GameRecord) {
    return ranked(this.get('secondary'), 'mostDrawnResults', maxSecondarySelections);
  }

  getSecondaryColdNumbers({ maxSecondarySelections }: GameRecord) {
    return ranked(this.get('secondary'), 'leastDrawnResults', maxSecondarySelections);
  }
}

/** One entry a game, found by its API name. */
export class StatisticsCollection extends BaseCollection<StatisticsModel> {
  override get model() {
    return StatisticsModel;
  }

  override url() {
    return `${MobileConfig.drawGamesServiceHost}/draw-games/statistics`;
  }

  override parse({ drawStatistics = [] }: StatisticsReply): Partial<GameStatistics>[] {
    return drawStatistics.map(({ drawnResults = [] }) => {
      // The first result of a type wins; a game without a second range gets null there.
      const ofRange = (type: string) => drawnResults.find(({ selectionType }) => selectionType === type) ?? null;
      const [primary, secondary] = [ofRange('PRIMARY'), ofRange('SECONDARY')];
      // The secondary range supplies name, period and count if there is one, otherwise the
      // primary. With neither, all three are undefined.
      const { gameName, period, drawCount } = secondary ?? primary ?? {};
      return { gameName, period, drawCount, primary, secondary };
    });
  }
}

function ranked(
  range: RangeStatistics | null,
  order: 'mostDrawnResults' | 'leastDrawnResults',
  count: number | undefined,
) {
  // Keeps the order of the drawn list and looks up the figures of each number. Comparing as
  // numbers lets "07" match 7, and flatMap drops a number without figures, since an empty list
  // adds nothing.
  const found = range?.[order].flatMap(
    (drawn) => range.statistics.find(({ result }) => Number(result) === Number(drawn)) ?? [],
  );
  // Without a count, slice() returns the whole list; a missing range gives an empty one.
  return found?.slice(0, count) ?? [];
}
