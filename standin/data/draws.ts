import type { Draw, PrizeTier } from 'site/externalServices/qz/models/Draw';
import { DAY, MINUTE } from './durations';
import type { Game } from './games';
import { newYorkOffset } from './newYork';
import { type Random, seededRandom } from './random';

/** A Monday, from which the draws of every game are counted. */
const FIRST_DAY = Date.UTC(2020, 0, 6);
const WEEKDAYS = ['Monday', 'Tuesday', 'Wednesday', 'Thursday', 'Friday', 'Saturday', 'Sunday'];

/** The number of a game's last draw whose time has come. */
function lastNumber({ days, times }: Game, time: number) {
  const clock = time + newYorkOffset(time) - FIRST_DAY;
  const [day, minute] = [Math.floor(clock / DAY), (clock % DAY) / MINUTE];
  const [week, weekday] = [Math.floor(day / 7), day % 7];
  const drawDays = week * days.length + days.filter((each) => each < weekday).length;
  const today = days.includes(weekday) ? times.filter((each) => each <= minute).length : 0;
  return drawDays * times.length + today;
}

/** The number of the last draw that takes no wagers any more. */
export const lastClosedNumber = (game: Game, time: number) => lastNumber(game, time + game.pause * MINUTE);

/** When a draw takes place, and its place among the draws of its day. */
function moment({ days, times }: Game, number: number) {
  const index = number - 1;
  const drawDay = Math.floor(index / times.length);
  const weekday = days[drawDay % days.length] as number;
  const place = index % times.length;
  const day = Math.floor(drawDay / days.length) * 7 + weekday;
  const clock = FIRST_DAY + day * DAY + (times[place] as number) * MINUTE;
  return { drawTime: clock - newYorkOffset(clock + DAY / 4), weekday, place };
}

export interface DrawMoment {
  now: number;
  /** When the stand-in started: the jackpots are set for then. */
  startedAt: number;
}

/** A draw as it is known at a time; its numbers are always the same. */
export function drawOf(game: Game, number: number, { now, startedAt }: DrawMoment): Draw {
  const { drawTime, weekday, place } = moment(game, number);
  const closeTime = drawTime - game.pause * MINUTE;
  const isOpen = now < closeTime;
  const isDrawn = now >= drawTime;
  const random = seededRandom(`${game.name} ${number}`);
  const results = isDrawn ? game.draw(random, number) : [];
  const jackpot = jackpotOf(game, number - lastClosedNumber(game, startedAt) - 1);
  return {
    id: number,
    gameName: game.name,
    name: game.drawNames?.[place] ?? '',
    status: isOpen ? 'OPEN' : 'CLOSED',
    closeTime,
    drawTime,
    drawDay: WEEKDAYS[weekday],
    estimatedJackpot: jackpot,
    annuityCashOption: Math.round((jackpot * (game.jackpot?.cashShare ?? 0)) / 10_000_000) * 10_000_000,
    results,
    prizeTiers: results.flatMap(({ drawType }) => tiersOf(game, drawType, random)),
    wagerAvailable: isOpen && !!game.rules,
    ...(isOpen && game.rules && { gameRuleSet: game.rules }),
    ...(game.promotion && { promotion: game.promotion(number) }),
  };
}

/** `ahead` counts draws from the one that was open at the start. */
function jackpotOf({ jackpot }: Game, ahead: number) {
  if (!jackpot) return 0;
  const { amount, growth } = jackpot;
  const draws = Math.floor(amount / growth);
  return amount + growth * (ahead >= 0 ? ahead : -(-ahead % draws));
}

const tiersOf = (game: Game, drawType: string, random: Random): PrizeTier[] =>
  (game.prizes[drawType] ?? []).map(([name, prize, winners], index) => {
    const shareCount = Math.round(winners * (0.6 + 0.8 * random()));
    return {
      id: String(index + 1),
      name,
      drawType,
      shareCount,
      // Double Play names an amount only where it has paid one.
      shareAmount: drawType === 'double play' && !shareCount ? 0 : prize,
      prizeAmount: prize,
      totalAmount: prize * shareCount,
      multiplier: false,
    };
  });
