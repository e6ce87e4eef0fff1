import type { DrawResult } from 'site/externalServices/qz/models/Draw';

const TILES = 80;
export const BALLS = 20;
const MULTIPLIERS = [0, 2, 3, 4, 5, 10];

/** What the animation reads of the platform's record. */
export interface PlayedDraw {
  id: number;
  results: Partial<DrawResult>[];
}

/** A draw as the scenes show it. */
export interface KenoDraw {
  drawNumber: number;
  /** As they were drawn. */
  pickNumbers: number[];
  /** Ascending. */
  resultNumbers: number[];
  /** 0 for none. */
  multiplier: number;
  /** On the double wheel every 1x ball is a 2x ball. */
  isDoubleWheel: boolean;
  /** None, the Targelle number, or that and the Double Targelle number. */
  targelles: number[];
}

export function makeDraw({ id, results: [result = {}] }: PlayedDraw): KenoDraw {
  const pickNumbers = onBoard(result.primaryRevealOrder).slice(0, BALLS);
  const [first] = onBoard(result.secondary);
  const [second] = onBoard(result.tertiary);
  const multiplier = Number.parseInt(String(result.multiplier), 10);
  return {
    drawNumber: id,
    pickNumbers,
    resultNumbers: [...pickNumbers].sort((a, b) => a - b),
    multiplier: MULTIPLIERS.includes(multiplier) ? multiplier : 1,
    isDoubleWheel: result.prizeTierId === 'PROMO-1',
    targelles: first ? [first, ...(second ? [second] : [])] : [],
  };
}

export function describe({ drawNumber, resultNumbers, multiplier, targelles: [first, second] }: KenoDraw) {
  return [
    `Draw Number ${drawNumber}.`,
    `Winning numbers: ${resultNumbers.join(', ')}.`,
    first && `Targelle: ${first}.`,
    second && `Double Targelle: ${second}.`,
    `Multiplier: ${multiplier ? `${multiplier}x` : 'none'}.`,
  ]
    .filter(Boolean)
    .join(' ');
}

const onBoard = (texts?: string[]) =>
  (texts ?? []).map(Number).filter((number) => Number.isInteger(number) && number >= 1 && number <= TILES);

/** For the page that is opened alone. */
export const sampleDraw: PlayedDraw = {
  id: 203,
  results: [
    {
      primaryRevealOrder: '9 3 20 8 13 5 19 10 12 4 18 15 7 1 11 16 2 14 17 6'.split(' '),
      secondary: ['17'],
      tertiary: ['9'],
      multiplier: '2',
      prizeTierId: 'PROMO-1',
    },
  ],
};
