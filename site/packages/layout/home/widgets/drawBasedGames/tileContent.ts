/*
 * Builds the markup for two places of a home page tile, the next draw and the latest results, from
 * a game and the draws known so far. Both exported functions read the draws in the same way:
 * undefined means they are still awaited, so placeholders hold the room, while a collection
 * without a fitting draw gives words that say so. Growing jackpots come from a shared reader
 * instead of the draws, so the markup can change between two calls with the same collection.
 */
import { formatDate } from 'site/core/utils/common/dates';
import type { DrawInfoCollection } from 'site/externalServices/qz/models/DrawInfoCollection';
import type { DrawInfoModel } from 'site/externalServices/qz/models/DrawInfoModel';
import type { GameConfig } from 'site/game/common/GameConfig';
import NextDrawTmpl from 'site/game/common/templates/NextDrawTmpl.html';
import { drawnRunsMarkup } from 'site/game/common/utils/draws/drawnNumbers';
import { growingJackpots } from 'site/game/common/utils/draws/growingJackpots';
import { getLatestResults, isMidday } from 'site/game/common/utils/draws/latestResults';
import { getDrawDate, getTopPrizes, type TopPrize } from 'site/game/common/utils/draws/nextDraw';
import { getPromotions } from 'site/game/common/utils/draws/promotion';
import { texts } from 'site/nls/firstTexts';
import { formatPlain } from 'site/nls/format';
import ResultsTmpl from './ResultsTmpl.html';

// What a tile says. Before the draws are known it says what is certain, and keeps the room for the rest.

interface Result {
  icon?: string;
  title: string;
  date?: string;
  numbers: string;
}

const AWAITED = '<span class="is-awaited"></span>';

export function nextDrawMarkup(game: GameConfig, draws?: DrawInfoCollection): string {
  const { classname, apiName = '', isSnapquill, isBubblix, i18n = {} } = game;
  const marks = {
    amount: `${classname}-jackpotAmount`,
    note: `${classname}-cashOption`,
    date: `${classname}-jackpotDate`,
  };
  // This case and the next return before the draws are looked at, so such a tile reads the same
  // before and after they arrive.
  if (isSnapquill) return NextDrawTmpl({ marks, prizes: [ownWords(game)] });
  if (isBubblix)
    return NextDrawTmpl({ marks, prizes: [{ label: i18n.gameFrequencyLabel, amount: i18n.gameFrequency }] });
  const draw = draws?.getOpenDrawByGameName(apiName);
  // Three cases follow: no collection yet gives the placeholder, a collection without an open draw
  // for this game gives "not available", and an open draw whose prize is unknown gives "results
  // pending".
  const withoutDraw = draws ? texts.notAvailable : AWAITED;
  const [prize, ...others] = getTopPrizes(game, draw, {
    unknown: draw ? texts.resultsPending : withoutDraw,
    isOnHomePage: true,
  });
  // A growing amount replaces only the amount of the first prize and leaves its other fields and
  // the other prizes alone. Without one, the amount from the draw stays.
  const growing = growingJackpots.of(game);
  return NextDrawTmpl({
    marks,
    prizes: [{ ...prize, ...(growing.amount && { amount: growing.amount }) }, ...others],
    dateLabel: i18n.jackpotDateLabel ?? `${texts.jackpotDateLabel}:`,
    drawDate: growing.date ?? (draws ? getDrawDate(draw) : AWAITED),
  });
}

const ownWords = ({ i18n = {} }: GameConfig): TopPrize => ({
  label: i18n.jackpotLabel ?? '',
  amount: i18n.jackpotSublabel ?? '',
  note: i18n.jackpotTagline,
});

export function resultsMarkup(game: GameConfig, draws?: DrawInfoCollection): string {
  const { classname, apiName = '', isSnapquill, isBrisktab, isPickGame, isKeno, i18n = {} } = game;
  if (isSnapquill) return `<p>${i18n.winningNumbersLabel}</p>`;
  if (isBrisktab) return recentPrizes(game);
  const results = draws ? getLatestResults(game, draws).map((draw) => resultOf(game, draw)) : awaitedResults(game);
  // Only known draws can lead here, since the awaited results hold at least one entry.
  if (!results.length) return `<p class="note">${texts.resultsPending}</p>`;
  // While the draws are awaited, only a game with a label for white balls keeps room for a
  // promotion.
  const promotions = !draws && i18n.whiteBallsLabel ? [AWAITED] : getPromotions(draws?.getOpenDrawByGameName(apiName));
  return ResultsTmpl({ classname, results, promotions, isDense: isPickGame || isKeno });
}

function recentPrizes({ i18n = {} }: GameConfig) {
  const { amount, date } = growingJackpots.brisktabPrizes;
  // Both values are needed, as the sentence below names the prizes together with their date.
  if (!amount || !date) return `<p class="note">${texts.resultsPending}</p>`;
  return `<p class="note">${i18n.prizeDateLabel} ${date}</p><p><strong>${amount}</strong> ${i18n.prizeAmountLabel}</p>`;
}

function resultOf(game: GameConfig, draw: DrawInfoModel): Result {
  const { winningNumbersDateFormat, winningNumbersDateFormatBubblix } = texts.dateFormats;
  const isFast = game.isKeno || game.isBubblix;
  // Only a pick game takes its title from the name of the draw. For others this is falsy, so they
  // get no icon and fall through to the draw's id or the general title.
  const name = game.isPickGame && draw.get('name');
  return {
    icon: name ? iconOf(isMidday(draw)) : undefined,
    title: name || (isFast ? formatPlain(texts.drawWithNumber, draw.get('id')) : texts.winningNumbersTitle),
    date: formatDate(draw.get('drawTime'), isFast ? winningNumbersDateFormatBubblix : winningNumbersDateFormat),
    numbers: drawnRunsMarkup(draw, 'LANDING_PAGE'),
  };
}

const iconOf = (midday: boolean) => (midday ? 'sun' : 'moon');

/** As much as there may be: a second run comes with some draws only. */
function awaitedResults(game: GameConfig): Result[] {
  const { primarySelections = 0, isPickGame, i18n = {} } = game;
  // One ball for each primary selection and one more if a secondary ball has a name: 5 selections
  // with a secondary ball keep room for 6.
  const balls = '<span class="ball is-awaited"></span>'.repeat(primarySelections + (i18n.secondaryBallName ? 1 : 0));
  // The overrides are spread last, so they win over the game's own values.
  const { hasDoublePlay, hasJadeorb } = { ...game, ...game.gameConfigManagerOverrides };
  const run = `<p class="balls">${balls}</p>`;
  const twoRuns = `${run}<p class="note">${i18n.doublePlayHomeScreen ?? AWAITED}</p>${run}`;
  if (!isPickGame) return [{ title: texts.winningNumbersTitle, numbers: hasDoublePlay || hasJadeorb ? twoRuns : run }];
  return [
    { icon: iconOf(true), title: texts.drawTypeMidday, date: AWAITED, numbers: run },
    { icon: iconOf(false), title: texts.drawTypeEvening, date: AWAITED, numbers: twoRuns },
  ];
}
