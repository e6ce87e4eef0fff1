import { eases, track } from 'site/game/common/live/stage/track';
import { BALLS, type KenoDraw } from './kenoDraw';

// Where everything is at any time. Places are those of the stage of 848 x 480, turns are in degrees clockwise, and
// times in milliseconds since the start of the scene.

/** The small motions are counted in frames, of which there are 24 a second. */
export const FRAME = 1000 / 24;
export const WHEEL_LENGTH = 12_500;
export const RESULTS_LENGTH = 15_000;

// The wheel

const POCKETS = [1, 3, 2, 1, 4, 10, 3, 1, 2, 3, 2, 1, 4, 5, 3, 1, 2, 5];
/** The pocket that stops under the pointer, by multiplier; the first for any other. */
const STOPS: Record<number, number> = { 2: 2, 3: 1, 4: 4, 5: 17, 10: 5 };
const AT_REST = 110;
const settle = eases.outBack(0.5);

export const pocketsOf = (isDoubleWheel: boolean) => POCKETS.map((value) => Math.max(value, isDoubleWheel ? 2 : 1));

/** The wheel's turn that brings a pocket under the pointer. */
export const turnOf = (pocket: number) => 10 + 20 * pocket;

const spin = track(
  { share: 0, opacity: 1 },
  { at: 0, duration: 6500, to: { share: 1 }, ease: settle },
  { at: 7200, duration: 1000, to: { opacity: 0 } },
);

const blur = track(
  { turn: 0, opacity: 1 },
  { at: 0, duration: 8 * FRAME, to: { turn: 720 }, ease: (share) => share + 0.4 * share * (1 - share) },
  { at: 8 * FRAME, duration: 8 * FRAME, to: { turn: 1080, opacity: 0 }, ease: eases.inQuad },
);

const TAKEN = 7000;
const takenBall = track(
  { x: 424, y: 352, scale: 0.65 },
  { at: 8000, duration: 1000, to: { y: 220, scale: 1.95 }, ease: settle },
  { at: 10_000, duration: 1500, to: { y: 455, scale: 0.3 } },
);

export function wheelAt({ multiplier, isDoubleWheel }: KenoDraw, time: number) {
  const pocket = STOPS[multiplier] ?? 0;
  const { share, opacity } = spin(time);
  return {
    wheel: { turn: AT_REST + share * (720 + turnOf(pocket) - AT_REST), opacity },
    blur: blur(time),
    ball: time >= TAKEN ? { value: pocketsOf(isDoubleWheel)[pocket]!, ...takenBall(time) } : undefined,
  };
}

// The board

const FIRST_SHOT = 750;
const FLIGHT = 1000;
const SHOT = FLIGHT + 100;
const FIRST_TARGELLE = FIRST_SHOT + BALLS * SHOT + 2000;
const ARROW_HITS = 4000;
const TARGELLE = 7000;

export const MIDDLE = { x: 424, y: 255 };

export const boardLength = ({ targelles }: KenoDraw) => FIRST_TARGELLE + targelles.length * TARGELLE;

export const placeOf = (number: number) => ({
  x: 70 + ((number - 1) % 10) * 79,
  y: 37.4 + Math.floor((number - 1) / 10) * 55.07,
});

/** `rise` is what is left of the way up to the middle, `reach` the share of the way on to the tile. */
const flight = track(
  { rise: 300, reach: 0, scale: 1, roll: 0 },
  { at: 0, duration: 300, to: { rise: 0, scale: 2 }, ease: eases.outQuad },
  { at: 0, duration: 19 * FRAME, to: { roll: 1 } },
  { at: 300, duration: 700, to: { reach: 1, scale: 0.6 }, ease: eases.outQuad },
);

const pulse = track(
  { scale: 1 },
  { at: 0, duration: 500, to: { scale: 1.4 }, ease: eases.outQuad },
  { at: 500, duration: 500, to: { scale: 1 }, ease: eases.inQuad },
);

const announcement = track(
  { logo: 0, reach: 0, arrow: 1, pop: 0 },
  { at: 0, duration: 14 * FRAME, to: { logo: 1 } },
  { at: 44 * FRAME, duration: 15 * FRAME, to: { logo: 0 } },
  { at: ARROW_HITS - 1000, duration: 1000, to: { reach: 1 }, ease: eases.inQuad },
  { at: ARROW_HITS, duration: 7 * FRAME, to: { pop: 1 } },
  { at: ARROW_HITS + 7 * FRAME, duration: 9 * FRAME, to: { pop: 0 } },
  { at: ARROW_HITS + 500, duration: 500, to: { arrow: 0 } },
);

export function boardAt({ pickNumbers, targelles }: KenoDraw, time: number) {
  const shots = pickNumbers.map((number, index) => ({ number, since: time - FIRST_SHOT - index * SHOT }));
  const flying = shots.find(({ since }) => since >= 0 && since < FLIGHT);
  const marked = shots
    .filter(({ since }) => since >= FLIGHT)
    .map(({ number, since }) => ({ number, age: since - FLIGHT, ...pulse(since - FLIGHT) }));
  return {
    marked,
    remaining: pickNumbers.length - marked.length,
    ball: flying && ballAt(flying.number, flying.since),
    targelles: targelles
      .map((number, index) => targelleAt(number, time - FIRST_TARGELLE - index * TARGELLE))
      .filter(({ since }) => since >= 0),
  };
}

function ballAt(number: number, since: number) {
  const { rise, reach, scale, roll } = flight(since);
  const { x, y } = between(MIDDLE, placeOf(number), reach);
  return { number, x, y: y + rise, scale, roll };
}

/** The arrow crosses the board from the far side. */
function targelleAt(number: number, since: number) {
  const { logo, reach, arrow, pop } = announcement(since);
  const tile = placeOf(number);
  const heading = tile.x > MIDDLE.x ? 1 : -1;
  const tip = between({ x: MIDDLE.x - 445 * heading, y: 245 }, tile, reach);
  return {
    number,
    since,
    logo,
    arrow: { ...tip, heading, turn: 10 * heading * reach, opacity: arrow },
    hit: since >= ARROW_HITS ? { pop, age: since - ARROW_HITS } : undefined,
  };
}

const between = (from: typeof MIDDLE, to: typeof MIDDLE, share: number) => ({
  x: from.x + (to.x - from.x) * share,
  y: from.y + (to.y - from.y) * share,
});
