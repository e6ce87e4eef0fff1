/*
 * Turns one chosen draw into its numbers, multiplier line and prize tables. The route names only
 * the game; the draw comes from `getChosenDraws`, which holds the list and the selected index.
 * `detailsOf` then builds the template's data, and for pick games `withSpecialBalls` adjusts the
 * titles and adds named draws.
 */
import { formatDate } from 'site/core/utils/common/dates';
import { formatNumber, inDollars, stripDecimalsIfZeros } from 'site/core/utils/common/money';
import { BaseView } from 'site/core/views/BaseView';
import type { DrawInfoModel } from 'site/externalServices/qz/models/DrawInfoModel';
import type { GameConfig } from 'site/game/common/GameConfig';
import { padRun } from 'site/game/common/utils/draws/drawEntry';
import { type DrawnRun, getDrawnRuns, plainDrawType, runsMarkup } from 'site/game/common/utils/draws/drawnNumbers';
import { getChosenDraws } from 'site/game/common/views/DrawListView';
import { texts } from 'site/nls/i18n';
import DrawGameWinNumDetailTmpl from '../templates/DrawGameWinNumDetailTmpl.html';
import { multiplierLineOf } from '../utils/multiplierLine';

/** The draw that was chosen in the plain list, with every prize that it paid. */
export class DrawGameWinNumDetailView extends BaseView {
  declare private gameName: string;

  override get className() {
    return 'stack';
  }

  override get bodyClass() {
    return 'header-no-userbar';
  }

  override async handlePageChange(gameName: string) {
    // Set before the page changes, since `render` finds the draw by this name.
    this.gameName = gameName;
    await this.changePage();
  }

  override render() {
    const listed = getChosenDraws(this.gameName);
    // Without a list for this game `draw` is undefined, and the template gets an empty object
    // under a header that still leads back.
    const draw = listed?.draws[listed.selected];
    this.renderPanels({
      title: texts.winningNumbers,
      backUrl: `#game/${encodeURIComponent(this.gameName)}/winNumView`,
    });
    return this.renderTemplate(
      DrawGameWinNumDetailTmpl,
      listed && draw?.hasWinningNumbers() ? detailsOf(draw, listed.game) : {},
    );
  }
}

function detailsOf(draw: DrawInfoModel, game: GameConfig) {
  const runs = getDrawnRuns(draw);
  // The comparison is strict, so a tier's flag must be exactly true or false to enter a table. A
  // tier without a share count shows 0 winners.
  const rowsOf = (withMultiplier: boolean) =>
    (draw.get('prizeTiers') ?? [])
      .filter(({ multiplier }) => multiplier === withMultiplier)
      .map(({ name, shareCount = 0, shareAmount }) => ({
        name,
        winners: formatNumber(shareCount),
        payout: stripDecimalsIfZeros(inDollars(shareAmount)),
      }));
  // A table without rows is dropped together with its title, so a draw without multiplier prizes
  // shows just the first.
  return {
    game,
    date: formatDate(draw.getCloseTime(), texts.dateFormats.winningNumbersDateFormat),
    numbers: runsMarkup(game.isPickGame ? withSpecialBalls(runs, draw, game) : runs.map(padRun), game),
    multiplierLine: multiplierLineOf(draw, game),
    tables: [
      { title: texts.prizePayouts, rows: rowsOf(false) },
      { title: texts.multiplierPrizePayouts, rows: rowsOf(true) },
    ].filter(({ rows }) => rows.length),
  };
}

/** A special draw of digits goes by the game's name for it. Its result may also name it, behind the digits. */
function withSpecialBalls(runs: DrawnRun[], draw: DrawInfoModel, { specialBall = {}, primarySelections }: GameConfig) {
  const isDecoded = (drawType: string) => runs.some(({ kind }) => kind === plainDrawType(drawType));
  const named = draw
    .get('results')
    .flatMap(({ drawType, primary: [digits = '', name = ''] = [] }, index): DrawnRun[] => {
      // Passes over the first result, those that name no known ball, and those already among the
      // runs, except that a regular type is let through.
      if (!specialBall[name] || !index || (isDecoded(drawType) && plainDrawType(drawType) !== 'regular')) return [];
      // Cuts off whatever follows the drawn digits: with 3 selections, "1234" gives 1, 2 and 3.
      const numbers = [...digits].slice(0, primarySelections).map((text) => ({ text }));
      return [{ kind: 'jadeorb', title: specialBall[name], numbers }];
    });
  // The game's names are keyed in capitals, so a run of kind "regular" looks for "REGULAR" and
  // keeps its own title if there is none.
  return [...runs.map((run) => ({ ...run, title: specialBall[run.kind.toUpperCase()] ?? run.title })), ...named];
}
