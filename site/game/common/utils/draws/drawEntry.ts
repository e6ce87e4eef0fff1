import { formatDate } from 'site/core/utils/common/dates';
import type { DrawInfoModel } from 'site/externalServices/qz/models/DrawInfoModel';
import type { GameConfig } from 'site/game/common/GameConfig';
import DrawEntryTmpl from 'site/game/common/templates/DrawEntryTmpl.html';
import { texts } from 'site/nls/i18n';
import { type DrawnRun, getDrawnRuns, runsMarkup } from './drawnNumbers';
import { isMidday } from './latestResults';
import './results.css';

/** Where one screen of results differs from the others. */
export interface EntryStyle {
  /** For the games that name their second run by the screen. */
  context?: string;
  dateFormat?: string;
  /** Before the number of a fast game's draw, as markup. */
  drawLabel?: string;
  /** Balls read "07". */
  padded?: boolean;
  /** A line of markup below the balls, in place of the multiplier behind them. */
  multiplierLine?: string;
}

/** One draw as every screen of results shows it: which it was, when, and its numbers. */
export function drawEntryMarkup(draw: DrawInfoModel, game: GameConfig, style: EntryStyle = {}): string {
  const { winningNumbersDateFormatBubblixAndKeno, winningNumbersDefaultDateFormat } = texts.dateFormats;
  const isFast = game.isKeno || game.isBubblix;
  const {
    dateFormat = isFast ? winningNumbersDateFormatBubblixAndKeno : winningNumbersDefaultDateFormat,
    drawLabel = `${texts.draw} # - `,
    multiplierLine,
  } = style;
  const runs = getDrawnRuns(draw, style.context).map((run) => ({
    ...(style.padded ? padRun(run) : run),
    times: run.kind === 'regular' && multiplierLine === undefined ? timesOf(draw, game) : undefined,
  }));
  const name = game.isPickGame && draw.get('name');
  return DrawEntryTmpl({
    name,
    icon: isMidday(draw) ? 'sun' : 'moon',
    drawLabel: isFast && drawLabel,
    id: draw.get('id'),
    date: draw.getCloseTime() && formatDate(draw.getCloseTime(), dateFormat),
    numbers: runsMarkup(runs, game),
    multiplierLine,
  });
}

export const padRun = (run: DrawnRun): DrawnRun => ({
  ...run,
  numbers: run.numbers.map((number) => ({ ...number, text: number.text.padStart(2, '0') })),
});

/** As it was drawn, whether or not the game's open draw sells one. */
export const getMultiplier = (draw: DrawInfoModel): number | undefined =>
  Number(draw.get('results').find(({ multiplier }) => multiplier)?.multiplier) || undefined;

function timesOf(draw: DrawInfoModel, { isKeno, showsDrawnMultiplier }: GameConfig) {
  const multiplier = showsDrawnMultiplier && getMultiplier(draw);
  if (multiplier) return `X${multiplier}`;
  return isKeno ? texts.notapplicable : undefined;
}
