/*
 * Answers queries for draws, which drawOf supplies for a game, a number and a moment. The listing
 * routes pick games by name, and selectDraws turns the query into a run of draw numbers for each
 * of them. Middleware adds the world's time to the replies, and has to be registered before the
 * routes it wraps.
 */
import type { Context } from 'hono';
import type { Draw } from 'site/externalServices/qz/models/Draw';
import { type DrawMoment, drawOf, lastClosedNumber } from '../data/draws';
import { findGame, type Game, games } from '../data/games';
import { newYorkOffset } from '../data/newYork';
import { pageOf } from '../pageOf';
import { refuse } from '../refuse';
import type { AddRoutes } from './AddRoutes';

const MOST_DRAWS = 400;

/**
 * Unknown names drop out, because flatMap flattens the empty array. Without names, the games that
 * have rules are taken.
 */
const gamesOf = (names: string | undefined) =>
  names ? names.split(',').flatMap((name) => findGame(name) ?? []) : games.filter(({ rules }) => rules);

export const draws: AddRoutes = (app, { clock, startedAt, keno }) => {
  const moment = (): DrawMoment => ({ now: clock.now(), startedAt });

  /** Reply headers tell the platform's clock. */
  app.use('/api/:version/draw-games/draws/*', tellTime(clock.now));
  // The pattern above covers draws as a whole path segment, so draws.json needs its own
  // registration.
  app.use('/api/:version/draw-games/draws.json', tellTime(clock.now));

  for (const path of ['/api/v1/draw-games/draws', '/api/v2/draw-games/draws.json']) {
    app.get(path, (context) => {
      const { 'game-names': names, ...query } = context.req.query();
      const found = gamesOf(names).flatMap((game) => selectDraws(game, query, moment()));
      const isLate = ({ gameName, status }: Draw) => keno.isBehind && gameName === 'Blinkwin' && status === 'CLOSED';
      const late = query['previous-draws'] ? found.filter(isLate) : [];
      // While keno.isBehind is set, a closed Blinkwin draw takes on the fields of the one numbered
      // one lower: 100 is reported as 99 would be. This happens only for queries with
      // previous-draws.
      for (const draw of late) Object.assign(draw, drawOf(findGame(draw.gameName) as Game, draw.id - 1, moment()));
      return context.json({ draws: found, nextItems: 0, previousItems: 0 });
    });
  }

  app.get('/api/v1/draw-games/draws/:game/:id', (context) => {
    const game = findGame(context.req.param('game')) ?? refuse(404, 'GAME_NOT_FOUND');
    const id = Number(context.req.param('id'));
    // Written as a negation so that an id that isn't a number, which becomes NaN, is refused too.
    // With 1000 as the last closed number, ids 1 to 1400 pass.
    if (!(id >= 1 && id <= lastClosedNumber(game, clock.now()) + MOST_DRAWS)) refuse(404, 'DRAW_NOT_FOUND');
    return context.json(drawOf(game, id, moment()));
  });

  app.get('/api/v2/draw-games/draws/page', (context) => {
    const query = context.req.query();
    // With next-draws at 0 the run ends at the last closed draw. Without previous-draws it is
    // empty. Dates and numbers are filtered afterwards, and reversing puts a game's newest draw
    // first.
    const found = gamesOf(query['game-names'])
      .flatMap((game) => selectDraws(game, { 'next-draws': '0', 'previous-draws': query['previous-draws'] }, moment()))
      .filter((draw) => isWithin(draw, query) && hasNumbers(draw, query.selections))
      .reverse();
    const { items, ...around } = pageOf(context, found, 10);
    return context.json({ draws: items, ...around });
  });
};

const tellTime = (readClock: () => number) => async (context: Context, next: () => Promise<void>) => {
  // The handler runs first, so the time sent is that of the finished reply.
  await next();
  const now = readClock();
  context.header('X-System-Date', new Date(now).toISOString());
  context.header('X-System-GMT-Offset', String(newYorkOffset(now)));
};

type Query = Record<string, string | undefined>;

/** By numbers, by a span of time, or around now; oldest first. */
function selectDraws(game: Game, query: Query, moment: DrawMoment): Draw[] {
  const closed = lastClosedNumber(game, moment.now);
  const {
    'start-draw': first,
    'end-draw': last,
    'date-from': from,
    'date-to': to,
    'previous-draws': previous,
    'next-draws': next,
  } = query;
  // Draw numbers take precedence over dates, and dates over counts around now. Without end-draw,
  // just the one draw is returned.
  if (first) return drawsBetween(game, Number(first), Number(last ?? first), moment);
  if (from) {
    // Starts at the first draw not yet closed at date-from. If that is 41, next-draws of 3 gives
    // 41 to 43; without next-draws the run ends with the last draw closed by date-to, or by now.
    const start = lastClosedNumber(game, Number(from)) + 1;
    const end = next ? start + Number(next) - 1 : lastClosedNumber(game, Number(to ?? moment.now));
    return drawsBetween(game, start, end, moment);
  }
  // With 100 as the last closed number, 2 previous and 1 next give 99 to 101. With neither count
  // given, only 101 is returned.
  return drawsBetween(game, closed + 1 - Number(previous ?? 0), closed + Number(next ?? 1), moment);
}

/**
 * A range whose end lies before its start gives an empty list. A longer one than MOST_DRAWS is cut
 * at the end, keeping the lowest numbers.
 */
const drawsBetween = (game: Game, first: number, last: number, moment: DrawMoment) =>
  Array.from({ length: Math.max(0, Math.min(last - first + 1, MOST_DRAWS)) }, (_, index) =>
    drawOf(game, first + index, moment),
  );

const isWithin = ({ drawTime = 0 }: Draw, { 'date-from': from, 'date-to': to }: Query) =>
  (!from || drawTime >= Number(from)) && (!to || drawTime <= Number(to));

/**
 * Compares as numbers, so '07' matches 7. Without numbers every draw passes; with some, a draw
 * that has no results yet fails.
 */
const hasNumbers = ({ results }: Draw, numbers = '') =>
  numbers
    .split(',')
    .filter(Boolean)
    .every((number) => results[0]?.primary.some((entry) => Number(entry) === Number(number)));
