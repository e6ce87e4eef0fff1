/*
 * Tallies how often each number came in a game's recent draws, and also serves a leaderboard
 * filled from a seeded generator. Both statistics routes resolve the game first and then pass it
 * to countNumbers with a moment, which pairs the clock's present time with the fixed start time
 * and goes on to drawOf. One route ranks the tallies for several games, the other returns them in
 * number order for a fixed set of periods. No tally is kept between requests.
 */
import { type DrawMoment, drawOf, lastClosedNumber } from '../data/draws';
import { DAY } from '../data/durations';
import { findGame, type Game } from '../data/games';
import { between, seededRandom } from '../data/random';
import { refuse } from '../refuse';
import type { AddRoutes } from './AddRoutes';

const PERIODS = [10, 20, 50, 100];

/** Counted from the draws themselves. */
export const statistics: AddRoutes = (app, { clock, startedAt }) => {
  app.get('/api/v1/draw-games/statistics', (context) => {
    const { 'game-names': names = '', 'draw-count': count = '100' } = context.req.query();
    const moment = { now: clock.now(), startedAt };
    const drawStatistics = names.split(',').map((gameName) => {
      const game = findGame(gameName) ?? refuse(404, 'GAME_NOT_FOUND');
      const { primary, secondary } = countNumbers(game, Number(count), moment);
      const part = (selectionType: string, frequencies: Frequency[]) => {
        // Ties keep ascending number order, because the sort is stable and the tally starts in
        // that order. With 7 and 12 drawn three times and 5 once, the ranking is 7, 12, 5 and the
        // reversed list is 5, 12, 7.
        const ranked = byFrequency(frequencies);
        return {
          selectionType,
          gameName,
          period: Number(count),
          drawCount: Number(count),
          mostDrawnResults: ranked.map(({ result }) => Number(result)),
          leastDrawnResults: ranked.map(({ result }) => Number(result)).reverse(),
          statistics: ranked.map(({ result, frequency }) => ({ result: Number(result), count: frequency })),
        };
      };
      return {
        drawnResults: [part('PRIMARY', primary), ...(secondary.length ? [part('SECONDARY', secondary)] : [])],
      };
    });
    return context.json({ drawStatistics });
  });

  app.get('/api/v1/draw-games/statistics/:game', (context) => {
    const game = findGame(context.req.param('game')) ?? refuse(404, 'GAME_NOT_FOUND');
    return context.json(
      PERIODS.map((period) => {
        const { primary, secondary } = countNumbers(game, period, { now: clock.now(), startedAt });
        return {
          gameName: game.name,
          period,
          resultStatsPrimary: primary,
          resultStatsSecondary: secondary,
          resultStatsMultiplier: [],
        };
      }),
    );
  });

  app.get('/api/v1/draw-games/:game/leaderboard', (context) => {
    // The seed is the game's name as it stands in the path, and no game is looked up, so this
    // route has no 404 of its own.
    const random = seededRandom(context.req.param('game'));
    const retailers = Array.from({ length: 12 }, (_, index) => ({
      name: `Corner Market ${index + 3}`,
      city: ['Millbrook', 'Elm Hollow', 'Corvallen'][index % 3],
      score: between(random, 400, 9000),
    }));
    return context.json({
      calculateTime: startedAt,
      campaignId: '7',
      campaignStartTime: startedAt - 10 * DAY,
      campaignEndTime: startedAt + 20 * DAY,
      retailers: retailers.sort((a, b) => b.score - a.score),
    });
  });
};

interface Frequency {
  result: string;
  frequency: number;
}

const byFrequency = (frequencies: Frequency[]) => [...frequencies].sort((a, b) => b.frequency - a.frequency);

/** How often each number came in the last draws; games of digits count digits. */
function countNumbers(game: Game, draws: number, moment: DrawMoment) {
  // Starting from zero keeps undrawn numbers in the answer. A game without limits gets low 1 and
  // high 0, so the length is 0 and the map starts empty.
  const primary = neverDrawn(game.rules?.primarySelectionsLowNumber, game.rules?.primarySelectionsHighNumber);
  const secondary = neverDrawn(game.rules?.secondarySelectionsLowNumber, game.rules?.secondarySelectionsHighNumber);
  const last = lastClosedNumber(game, moment.now);
  const isDigits = game.rules?.primarySelectionsHighNumber === 9;
  const extras = game.rules?.minSecondarySelections;
  // Both ends count: with 500 as the last closed draw and 10 draws, the loop runs from 491 to 500.
  for (let number = last - draws + 1; number <= last; number++) {
    const [result] = drawOf(game, number, moment).results;
    const entries = result?.primary ?? [];
    // A digit game has its draw in one string, so '407' adds one each to 4, 0 and 7, and a
    // repeated digit counts twice. Other games give one entry per number, cut off before any
    // extras.
    for (const entry of isDigits ? [...(entries[0] ?? '')] : entries.slice(0, mainCount(game))) count(primary, entry);
    if (extras) count(secondary, entries.at(-1)?.split('-')[1] ?? '');
  }
  return { primary: toList(primary), secondary: toList(secondary) };
}

/** The coldest numbers are those that haven't come at all. */
const neverDrawn = (low = 1, high = 0) =>
  new Map(Array.from({ length: high - low + 1 }, (_, index) => [String(low + index), 0]));

const mainCount = ({ alias, rules }: Game) => (alias === 'KENO' ? 20 : rules?.maxPrimarySelections);

function count(frequencies: Map<string, number>, number: string) {
  // Drops leading zeros, so that '07' lands on the key '7' that neverDrawn prepared instead of
  // opening a second one.
  const result = String(Number(number));
  frequencies.set(result, (frequencies.get(result) ?? 0) + 1);
}

const toList = (frequencies: Map<string, number>): Frequency[] =>
  [...frequencies].map(([result, frequency]) => ({ result, frequency }));
