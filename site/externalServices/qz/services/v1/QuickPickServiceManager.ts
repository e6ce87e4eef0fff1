import { MobileConfig } from 'site/config/MobileConfig';
import { data, listWith } from 'site/core/utils/http/expectations';
import type { QuickPick } from 'site/externalServices/qz/models/WagerModel';
import { callAddress } from 'site/externalServices/qz/services/callService';
import type { GameRecord } from 'site/externalServices/qz/utils/gameRules';

/** A draw of numbers for one part of a board. */
export interface BoardSpecification {
  numberOfSelections: number;
  rangeMin: number;
  rangeMax: number;
  sortOrder: 'ASCENDING' | 'UNSORTED';
  withReplacement: boolean;
  rangeExclusions: number[];
  numberOfBoards: 1;
}

/** The numbers that a board has already. */
interface BegunBoard {
  primary?: number[];
  secondary?: number[];
}

/** A wager that the platform proposes; its numbers are still to be picked. */
export interface WagerTemplate {
  gameName: string;
  multiplier: boolean;
  betType?: string;
  drawName?: string;
  addonWagerTemplates?: unknown[];
  numberOfBoards: number;
}

export const QuickPickServiceManager = {
  /**
   * Fills `boards`, a number of new ones or a list of begun ones, and resolves with the numbers of each board: first the
   * main ones, then those of a second range. Anything for `unsorted` leaves them in the order in which they came.
   */
  async getQuickPicks(
    game: GameRecord,
    boards: number | string | BegunBoard[] = 1,
    unsorted?: unknown,
    withReplacement = false,
    useFullCounts = false,
  ) {
    const { body, options } = await callAddress<QuickPick[]>(
      `${MobileConfig.randomServiceHost}/random/quickpicks`,
      'create',
      'ERROR.OVK.Random.QuickPicks.getQuickPicks',
      {
        query: { _x: Date.now() },
        body: { boardSpecs: specify(game, boards, unsorted === undefined, withReplacement, useFullCounts) },
        expects: listWith('boards'),
      },
    );
    return { model: body, body, options };
  },

  /** Wagers for an amount of cents. */
  getGameTemplates: (price: number, maxNumberOfWagers: number) =>
    callAddress<{ wagerTemplates: WagerTemplate[] }>(
      `${MobileConfig.drawGamesServiceHost}/draw-games/generator/games`,
      'create',
      'ERROR.OVK.Random.QuickPicks.getQuickPicks',
      { body: { price, maxNumberOfWagers }, expects: data },
    ),
};

function specify(
  game: GameRecord,
  boards: number | string | BegunBoard[],
  sorted: boolean,
  withReplacement: boolean,
  useFullCounts: boolean,
): BoardSpecification[] {
  const rows = Array.isArray(boards) ? boards : Array.from({ length: Number(boards) || 1 }, (): BegunBoard => ({}));
  const fullCount = game.primarySelectionsInRNG ?? game.primarySelections;
  const mainCount = useFullCounts ? fullCount : game.minPrimarySelections;
  const extraCount = useFullCounts ? game.secondarySelections : game.minSecondarySelections;

  const part = (
    count: number | undefined,
    low: number | null | undefined,
    high: number | null | undefined,
    chosen: number[] = [],
  ): BoardSpecification[] => {
    const missing = (count ?? 0) - chosen.length;
    if (missing <= 0) return [];
    return [
      {
        numberOfSelections: missing,
        rangeMin: low ?? 0,
        rangeMax: high ?? 0,
        sortOrder: sorted ? 'ASCENDING' : 'UNSORTED',
        withReplacement: withReplacement === true,
        rangeExclusions: chosen,
        numberOfBoards: 1,
      },
    ];
  };

  return rows.flatMap(({ primary, secondary }) => [
    ...part(mainCount, game.primarySelectionsLowNumber, game.primarySelectionsHighNumber, primary),
    ...part(extraCount, game.secondarySelectionsLowNumber, game.secondarySelectionsHighNumber, secondary),
  ]);
}
