import type { DrawResult, GameRuleSet } from 'site/externalServices/qz/models/Draw';
import { between, drawNumbers, oneOf, type Random } from './random';

/** Name, cents for each winner, and about how many win. */
type Tier = [name: string, prize: number, winners: number];

export interface Game {
  name: string;
  /** Other names under which it may be asked for. */
  alias?: string;
  productId: string;
  /** Monday is 0. */
  days: number[];
  /** Minutes after midnight in New York. */
  times: number[];
  /** What the draws of a day are called. */
  drawNames?: string[];
  /** Minutes between the last wager and the draw. */
  pause: number;
  /** In cents, for the draw that is open when the stand-in starts, and how much each draw adds. */
  jackpot?: { amount: number; growth: number; cashShare?: number };
  /** Only of games that the app sells. */
  rules?: GameRuleSet;
  draw(random: Random, number: number): DrawResult[];
  /** By the run of the draw. */
  prizes: Record<string, Tier[]>;
  promotion?(number: number): string;
}

const at = (hours: number, minutes: number) => 60 * hours + minutes;
const everyFourMinutes = (from: number, to: number) =>
  Array.from({ length: Math.floor((to - from) / 4) + 1 }, (_, index) => from + 4 * index);

const EVERY_DAY = [0, 1, 2, 3, 4, 5, 6];
const TWICE_A_DAY = { days: EVERY_DAY, times: [at(12, 59), at(22, 57)], drawNames: ['MIDDAY', 'EVENING'] };
const FAST_DURATIONS = [1, 2, 3, 4, 5, 10, 20];

const twoDigits = (number: number) => String(number).padStart(2, '0');
const ascending = (numbers: number[]) => [...numbers].sort((a, b) => a - b).map(twoDigits);

function rules(
  basePrice: number,
  [minimum, maximum, low, high]: [number, number, number, number],
  more: Partial<GameRuleSet> = {},
): GameRuleSet {
  return {
    basePrice,
    basePointsPrice: basePrice,
    minBoards: 1,
    maxBoards: 10,
    minPrimarySelections: minimum,
    maxPrimarySelections: maximum,
    primarySelectionsLowNumber: low,
    primarySelectionsHighNumber: high,
    minSecondarySelections: 0,
    maxSecondarySelections: 0,
    stakes: [1],
    durations: [1, 2, 3, 4, 5, 6, 7],
    drawNames: [],
    betTypes: [],
    systemBetTypes: [],
    grids: [],
    subscriptionRules: { durations: [] },
    ...more,
  };
}

const secondBall = (high: number) => ({
  minSecondarySelections: 1,
  maxSecondarySelections: 1,
  secondarySelectionsLowNumber: 1,
  secondarySelectionsHighNumber: high,
});

const subscriptions = { subscriptionRules: { durations: [13, 26, 52, 104] } };

const mainNumbers = (random: Random, count: number, high: number) =>
  ascending(drawNumbers(random, { count, low: 1, high }));

/** Every fifth draw has a second one; until then the white balls get fewer. */
const whiteBalls = (number: number) => 4 - (number % 5);

function digitGame(digits: number, prizes: Game['prizes']) {
  const draw = (random: Random) => {
    const drawn = Array.from({ length: digits }, () => between(random, 0, 9)).join('');
    return { drawn, emberix: `${drawn}-${between(random, 0, 9)}` };
  };
  return {
    ...TWICE_A_DAY,
    pause: 5,
    rules: rules(50, [digits, digits, 0, 9], {
      stakes: [50, 100, 150, 200, 250, 300, 350, 400, 450, 500],
      drawNames: TWICE_A_DAY.drawNames,
      ...(digits === 3 && subscriptions),
    }),
    draw(random: Random, number: number): DrawResult[] {
      const regular = draw(random);
      const second = draw(random);
      const run = (drawType: string, text: string) => ({ drawType, primary: [text] });
      return [
        run('Regular', regular.drawn),
        run('EMBERIX', regular.emberix),
        ...(whiteBalls(number) ? [] : [run('JADEORB', second.drawn), run('JADEORB/EMBERIX', second.emberix)]),
      ];
    },
    prizes,
    promotion: (number: number) => `WHITE ${whiteBalls(number)}`,
  };
}

export const games: Game[] = [
  {
    name: 'Powerball',
    productId: '12',
    days: [2, 5],
    times: [at(22, 59)],
    pause: 30,
    jackpot: { amount: 41_200_000_000, growth: 1_900_000_000, cashShare: 0.47 },
    rules: rules(200, [5, 5, 1, 69], { ...secondBall(26), ...subscriptions, multiplierPrice: 100 }),
    draw(random) {
      const multiplier = oneOf(random, [2, 2, 3, 3, 4, 5]);
      const run = () => [mainNumbers(random, 5, 69), `PB-${twoDigits(between(random, 1, 26))}`] as const;
      const [[numbers, ball], [secondNumbers, secondBall]] = [run(), run()];
      return [
        { drawType: 'regular', primary: [...numbers, String(multiplier), ball], multiplier },
        { drawType: 'double play', primary: [...secondNumbers, secondBall] },
      ];
    },
    prizes: {
      regular: [
        ['5/5+PB ANNU', 41_200_000_000, 0],
        ['5/5+PB CASH', 19_400_000_000, 0],
        ['5/5', 100_000_000, 1],
        ['4/5+PB', 5_000_000, 12],
        ['4/5', 10_000, 310],
        ['3/5+PB', 10_000, 780],
        ['3/5', 700, 18_400],
        ['2/5+PB', 700, 15_900],
        ['1/5+PB', 400, 121_000],
        ['0/5+PB', 400, 289_000],
      ],
      'double play': [
        ['5/5+PB DP', 1_000_000_000, 0],
        ['5/5 DP', 50_000_000, 0],
        ['4/5+PB DP', 5_000_000, 2],
        ['4/5 DP', 50_000, 41],
      ],
    },
  },
  {
    name: 'Mega Millions',
    productId: '13',
    days: [1, 4],
    times: [at(23, 0)],
    pause: 15,
    jackpot: { amount: 17_000_000_000, growth: 1_200_000_000, cashShare: 0.45 },
    rules: rules(500, [5, 5, 1, 70], { ...secondBall(24), ...subscriptions }),
    draw: (random) => [
      { drawType: 'regular', primary: [...mainNumbers(random, 5, 70), `MB-${between(random, 1, 24)}`] },
    ],
    prizes: {
      regular: [
        ['5/5+MB ANNU', 17_000_000_000, 0],
        ['5/5+MB CASH', 7_650_000_000, 0],
        ['5/5', 200_000_000, 1],
        ['4/5+MB', 2_000_000, 9],
        ['4/5', 100_000, 210],
        ['3/5+MB', 40_000, 560],
      ],
    },
  },
  {
    name: 'Pick 3',
    productId: '16',
    ...digitGame(3, {
      Regular: [
        ['Straight', 27_500, 140],
        ['Box 3', 9_100, 210],
        ['Box 6', 4_550, 730],
        ['Pair', 2_750, 95],
      ],
      EMBERIX: [
        ['Straight', 41_000, 38],
        ['Box 6 EM', 6_800, 160],
      ],
    }),
  },
  {
    name: 'Pick 4',
    productId: '17',
    ...digitGame(4, {
      Regular: [
        ['Straight', 287_000, 22],
        ['Box 12', 23_900, 84],
        ['Box 24', 11_950, 190],
        ['Pair', 2_750, 61],
      ],
      EMBERIX: [
        ['Straight', 430_000, 4],
        ['Box 24 EM', 17_900, 45],
      ],
    }),
  },
  {
    name: 'Pick 6',
    productId: '11',
    days: [0, 3, 5],
    times: [at(22, 57)],
    pause: 4,
    jackpot: { amount: 580_000_000, growth: 30_000_000, cashShare: 0.5 },
    rules: rules(200, [6, 6, 1, 46], subscriptions),
    draw: (random) => [
      { drawType: 'Regular', primary: mainNumbers(random, 6, 46) },
      { drawType: 'Double Play', primary: mainNumbers(random, 6, 46) },
    ],
    prizes: {
      Regular: [
        ['6/6 ANNU', 580_000_000, 0],
        ['6/6 CASH', 290_000_000, 0],
        ['5/6', 321_400, 11],
        ['4/6', 6_200, 640],
        ['3/6', 300, 12_800],
      ],
      'Double Play': [
        ['6/6 DP', 25_000_000, 0],
        ['5/6 DP', 50_000, 3],
        ['4/6 DP', 4_000, 120],
      ],
    },
  },
  {
    name: 'Cash 5',
    productId: '11',
    days: EVERY_DAY,
    times: [at(22, 57)],
    pause: 4,
    jackpot: { amount: 44_800_000, growth: 6_500_000 },
    rules: rules(200, [5, 5, 1, 45], { multiplierPrice: 100, durations: [1, 2, 3, 4, 5, 6, 7, 14, 21] }),
    draw(random, number) {
      const run = (drawType: string) => {
        const numbers = mainNumbers(random, 5, 45);
        const targelle = `B-${oneOf(random, numbers)}`;
        const extra = number % 3 ? [] : [`E-${(number % 45) + 1}`];
        return { drawType, primary: [...numbers, targelle, ...extra], multiplier: between(random, 2, 5) };
      };
      return whiteBalls(number) ? [run('Regular')] : [run('Regular'), run('JADEORB')];
    },
    prizes: {
      Regular: [
        ['5/5', 44_800_000, 0],
        ['4/5 B-E', 150_000, 9],
        ['4/5', 51_300, 62],
        ['3/5 B-E', 3_000, 840],
        ['3/5', 1_400, 2_300],
      ],
      JADEORB: [
        ['5/5', 5_000_000, 0],
        ['4/5', 25_000, 31],
        ['3/5', 500, 1_900],
      ],
    },
    promotion: (number) => `WHITE ${whiteBalls(number)}`,
  },
  {
    name: 'Pellmark',
    productId: '11',
    days: EVERY_DAY,
    times: [at(21, 15)],
    pause: 15,
    rules: rules(200, [5, 5, 1, 60], secondBall(4)),
    draw: (random) => [
      { drawType: 'regular', primary: [...mainNumbers(random, 5, 60), `CB-${between(random, 1, 4)}`] },
    ],
    prizes: {
      regular: [
        ['5/5+CB', 700_000_000, 0],
        ['5/5', 100_000_000, 0],
        ['4/5+CB', 250_000, 7],
        ['4/5', 50_000, 23],
      ],
    },
  },
  {
    name: 'Blinkwin',
    alias: 'KENO',
    productId: '22',
    days: EVERY_DAY,
    times: everyFourMinutes(at(3, 5), at(23, 55)),
    pause: 0,
    rules: rules(100, [1, 10, 1, 80], {
      maxBoards: 1,
      multiplierPrice: 100,
      stakes: [1, 2, 3, 4, 5, 10],
      durations: FAST_DURATIONS,
      ...subscriptions,
    }),
    // Every fifth draw turns the double wheel; of every twelve, one has a single Targelle number and one has neither
    // that nor a multiplier.
    draw(random, number) {
      const drawn = drawNumbers(random, { count: 20, low: 1, high: 80 });
      const [isDouble, isSingle, isPlain] = [number % 5 === 0, number % 12 === 7, number % 12 === 11];
      const targelles = drawn.slice(0, isPlain ? 0 : isSingle ? 1 : 2).map(twoDigits);
      const multiplier = Math.max(oneOf(random, [1, 1, 2, 3, 4, 5, 10]), isDouble ? 2 : 1);
      return [
        {
          drawType: 'regular',
          primary: ascending(drawn),
          primaryRevealOrder: drawn.map(twoDigits).reverse(),
          secondary: targelles.slice(0, 1),
          tertiary: targelles.slice(1),
          multiplier: isPlain ? 0 : multiplier,
          prizeTierId: isDouble ? 'PROMO-1' : 'PROMO-0',
        },
      ];
    },
    prizes: { regular: [['', 1_150, 420]] },
  },
  {
    name: 'BUBBLIX',
    productId: '24',
    days: EVERY_DAY,
    times: everyFourMinutes(0, at(23, 56)),
    pause: 0,
    rules: rules(100, [1, 1, 1, 15], { maxBoards: 15, stakes: [1, 2, 5, 10, 20], durations: FAST_DURATIONS }),
    draw: (random) => [{ drawType: 'regular', primary: [String(between(random, 1, 15))] }],
    prizes: { regular: [['', 1_100, 130]] },
  },
  {
    name: 'Handfort',
    productId: '14',
    days: EVERY_DAY,
    times: [at(22, 57)],
    pause: 5,
    jackpot: { amount: 18_400_000, growth: 1_100_000 },
    draw: (random) => [
      { drawType: 'Dusklot', primary: drawNumbers(random, { count: 5, low: 1, high: 52 }).map(String) },
    ],
    prizes: {
      Dusklot: [
        ['5/5', 25_000_000, 0],
        ['4/5', 50_000, 14],
        ['3/5', 1_000, 690],
        ['2/5', 100, 9_300],
      ],
    },
  },
];

/** Finds a game by any of its names, whatever the case. */
export function findGame(name = ''): Game | undefined {
  const wanted = name.toLowerCase();
  return games.find((game) => [game.name, game.alias].some((known) => known?.toLowerCase() === wanted));
}
