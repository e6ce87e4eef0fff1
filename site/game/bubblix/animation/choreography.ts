import { shuffle } from 'site/core/utils/common/shuffle';
import type { Draw } from 'site/externalServices/qz/models/Draw';
import { eases, track } from 'site/game/common/live/stage/track';

// Where everything is at any time. Places are the upper left corners on a stage of 1280 x 720, and times are in
// milliseconds since the start of the draw.

export interface AnimatedDraw extends Draw {
  drawTimeString: string;
  nextDrawTimeString: string;
  lastdrawflag: boolean;
}

export const RESULTS_AT = 18_000;
export const ADVANCE_AT = 38_000;

const LEFTS = [155, 386, 590, 780, 965, 165, 384, 590, 782, 965, 162, 368, 584, 785, 978];
const TOPS = [44, 42, 37, 40, 43, 227, 229, 223, 230, 230, 403, 409, 405, 406, 400];
const SPOTS = [
  { x: 450, y: 200 },
  { x: 730, y: 200 },
  { x: 600, y: 400 },
];
export const NUMBERS = LEFTS.map((_, index) => index + 1);

const FIRST_POP = 2000;
const BETWEEN_POPS = 650;
const DECOY_POP = 11_000;
const BURST = 12_200;
const CANDIDATES_GONE = BURST + 250;
const REVEAL = BURST + 500;

/** How one playing of a draw goes: only the winner is the draw's own. */
export interface Plan {
  popOrder: number[];
  /** The winner and two decoys, by their spots. */
  candidates: number[];
  /** The decoy that pops before the winner shows itself. */
  decoy: number;
}

export function makePlan(winner: number, random = Math.random): Plan {
  const losers = shuffle(
    NUMBERS.filter((number) => number !== winner),
    random,
  );
  const decoys = losers.splice(-2);
  return { popOrder: losers, candidates: shuffle([winner, ...decoys], random), decoy: decoys[0]! };
}

const ease = eases.outQuad;
const elastic = eases.outElastic(1, 0.3);

const zoomIn = track({ scale: 0 }, { at: 0, duration: 800, to: { scale: 1 }, ease: elastic });
const gather = track({ share: 0 }, { at: 10_000, duration: 300, to: { share: 1 }, ease });
const vanish = track({ swell: 1, opacity: 1 }, { at: 0, duration: 200, to: { swell: 1.3, opacity: 0 }, ease });
const splash = track(
  { scale: 0, opacity: 0 },
  { at: 0, duration: 350, to: { scale: 1, opacity: 1 }, ease },
  { at: 400, duration: 250, to: { scale: 0, opacity: 0 }, ease },
);

/** A number's bubble, and the splash that it leaves where it pops. */
export function bubbleAt({ popOrder, candidates, decoy }: Plan, number: number, time: number) {
  const home = { x: LEFTS[number - 1]!, y: TOPS[number - 1]! };
  const spot = SPOTS[candidates.indexOf(number)];
  const share = spot ? gather(time).share : 0;
  const { x, y } = spot ?? home;
  const place = { x: home.x + (x - home.x) * share, y: home.y + (y - home.y) * share };

  const isDecoy = number === decoy;
  const popsAt = isDecoy ? DECOY_POP : spot ? Infinity : FIRST_POP + popOrder.indexOf(number) * BETWEEN_POPS;
  const { swell, opacity } = vanish(time - popsAt - (isDecoy ? 100 : 0));
  const pop = splash(time - popsAt);
  const afloat = 5 * Math.sin(time / 420 + 2.4 * number);
  return {
    tile: {
      x: place.x,
      y: place.y + afloat,
      scale: zoomIn(time - 200 - 80 * number).scale * (1 + share) * swell,
      opacity: time < CANDIDATES_GONE ? opacity : 0,
    },
    pop: { ...place, scale: pop.scale * (isDecoy ? 2 : 1.5), turn: 47 * number, opacity: pop.opacity },
  };
}

const burst = track(
  { scale: 1, opacity: 1 },
  { at: 0, duration: 250, to: { scale: 2 }, ease },
  { at: 500, duration: 250, to: { scale: 1, opacity: 0 }, ease },
);
const logo = track({ scale: 0 }, { at: 12_500, duration: 1500, to: { scale: 1 }, ease: elastic });
const reveal = track(
  { label: 0.5, winner: 0.5, stars: 0, page: 0 },
  { at: 0, duration: 500, to: { label: 1.3, winner: 1 }, ease },
  { at: 0, duration: 6400, to: { stars: 1440 } },
  ...[1, 2, 3, 4, 5].map((page) => ({ at: 1000 * page, duration: 100, to: { page } })),
);

/** The pages of the flip-book behind the winner, which are turned once a second and then begin again. */
export const PAGES = [0, 1, 2, 3];

export function finaleAt(time: number) {
  const { label, winner, stars, page } = reveal(time - REVEAL);
  const opacity = time >= REVEAL ? 1 : 0;
  const shareOf = (each: number) => Math.max(0, 1 - Math.abs(page - each), 1 - Math.abs(page - each - PAGES.length));
  return {
    burst: time >= BURST ? burst(time - BURST) : { opacity: 0 },
    logo: logo(time),
    label: { scale: label, opacity },
    winner: { scale: winner, opacity },
    pages: PAGES.map((each) => ({ turn: 7.5 * each, opacity: shareOf(each) })),
    stars: { y: stars, opacity },
  };
}
