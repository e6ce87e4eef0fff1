import type { Row } from 'site/externalServices/qz/models/Wager';
import type { WagerModel } from 'site/externalServices/qz/models/WagerModel';
import type { GameConfig } from 'site/game/common/GameConfig';
import BoardsTmpl from 'site/game/common/templates/BoardsTmpl.html';
import { texts } from 'site/nls/firstTexts';
import { getPrimaryNumbers, getQuickPickCount, getSecondaryNumbers, isQPRow } from './boards';
import { gameOf } from './gameOf';

// The one way from boards to rows of balls: cart, receipts, favourites, popups and lists of plays.

export interface BoardRowsOptions {
  /** Each row can be edited, and removed or drawn anew. */
  controls?: 'delete' | 'quickPick';
  hideNumbers?: boolean;
  /** The numbers of a draw: those that a board has hit are marked. */
  drawn?: { primary: number[]; secondary: number[] };
  /**
   * How quick picks are marked: "QP2" behind numbers of which two were drawn for the player, "QP" behind a board whose
   * main numbers were, "QP" behind both kinds of numbers as on a playslip, or not at all.
   */
  marks?: 'count' | 'board' | 'playslip' | 'none';
}

/** The boards of a wager as items of a list (`<ul class="list">`, in a `board` where it should look like a ticket). */
export const generateBoards = (wager: WagerModel, options?: BoardRowsOptions): string => {
  const sent = wager.get('boards') ?? [];
  const rows = wager.get('rows').map((row, index) => ({ ...sent[index], ...row }));
  const game = gameOf(wager);
  // Each number of Bubblix is a board, and together they read as one.
  const isOneRow = game.isBubblix && rows.length && !options?.controls;
  return toMarkup(
    game,
    isOneRow ? [{ primary: rows.flatMap(({ primary }) => primary), secondary: [] }] : rows,
    0,
    options,
  );
};

export const generateBoard = (game: GameConfig, row: Row, index: number, options?: BoardRowsOptions): string =>
  toMarkup(game, [row], index, options);

type CountedRow = Row & { quickPickCount?: number; secondaryQuickPickCount?: number };

function toMarkup(
  game: Partial<GameConfig>,
  rows: CountedRow[],
  start: number,
  options: BoardRowsOptions = {},
): string {
  const { controls, hideNumbers, drawn, marks = controls ? 'none' : 'count' } = options;
  return BoardsTmpl({
    texts,
    controls,
    hideNumbers,
    drawn,
    classname: game.classname,
    secondaryName: game.i18n?.secondaryBallName,
    boards: rows.map((row, place) => ({
      index: start + place,
      primary: getPrimaryNumbers(row),
      secondary: getSecondaryNumbers(row),
      ...marksOf(row, marks),
    })),
  });
}

function marksOf(row: CountedRow, marks: BoardRowsOptions['marks']) {
  if (marks === 'none') return {};
  if (marks === 'board')
    return isQPRow(row) ? { [row.secondary.length ? 'secondaryMark' : 'primaryMark']: texts.qpFlag } : {};
  const { primaryQPCount, secondaryQPCount } = getQuickPickCount(row);
  if (marks === 'playslip') {
    const isDrawnWhole = isQPRow(row) && secondaryQPCount === row.secondary.length;
    return {
      primaryMark: isDrawnWhole && texts.qpFlag,
      secondaryMark: isQPRow(row) && secondaryQPCount > 0 && texts.qpFlag,
    };
  }
  return {
    primaryMark: quickPickMark(row.quickPickCount ?? primaryQPCount),
    secondaryMark: quickPickMark(row.secondaryQuickPickCount ?? secondaryQPCount),
  };
}

/** "QP3" behind a board of which three numbers were quick-picked. */
export const quickPickMark = (count?: number) => (count ? `${texts.qpFlag}${count}` : '');
