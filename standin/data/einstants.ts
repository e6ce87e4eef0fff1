import type { EinstantReveal } from 'site/externalServices/qz/models/EinstantCatalogCollection';
import { DAY } from './durations';
import { printTicket, prizeStructureOf, type StartedGame } from './einstantTickets';
import { SAM } from './playerIds';

type Row = [id: number, name: string, cents: number, topPrize: number, themes: string[]];

/** Newest first. */
const rows: Row[] = [
  [9013, 'Jadevault', 1000, 50_000_000, ['Riches']],
  [9012, 'Starlitdiner', 500, 20_000_000, ['Retro']],
  [9011, 'Lanternquest', 500, 15_000_000, ['Adventure']],
  [9010, 'Goldenacorn', 300, 7_500_000, ['Nature']],
  [9009, 'Frostfair', 300, 6_000_000, ['Winter']],
  [9008, 'Soapboxderby', 200, 4_000_000, ['Sport']],
  [9007, 'Riverstones', 200, 3_500_000, ['Nature']],
  [9006, 'Copperkettle', 200, 3_000_000, ['Retro']],
  [9005, 'Paperkites', 100, 1_000_000, ['Nature']],
  [9004, 'Harborlights', 100, 1_000_000, ['Adventure']],
  [9003, 'Cloverlane', 100, 900_000, ['Luck']],
  [9002, 'Moonmarket', 50, 500_000, ['Retro']],
  [9001, 'Berrypatch', 50, 500_000, ['Nature']],
];

const FIRST_HALVES = ['Amber', 'Silver', 'Velvet', 'Maple', 'Coral', 'Thunder'];
const SECOND_HALVES: [half: string, theme: string][] = [
  ['crown', 'Riches'],
  ['jukebox', 'Retro'],
  ['trail', 'Adventure'],
  ['grove', 'Nature'],
  ['flurry', 'Winter'],
  ['rally', 'Sport'],
  ['charm', 'Luck'],
];

/** So many that the catalogue has a second page. */
const olderRows = Array.from({ length: FIRST_HALVES.length * SECOND_HALVES.length }, (_, index): Row => {
  const [half, theme] = SECOND_HALVES[index % SECOND_HALVES.length] as [string, string];
  const cents = [100, 200, 50, 500, 300][index % 5] as number;
  return [7042 - index, FIRST_HALVES[index % FIRST_HALVES.length] + half, cents, 10_000 * cents, [theme]];
});

export const createEinstantGames = (startedAt: number): EinstantReveal[] => [
  ...rows.map((row, index) => gameOf(row, index, startedAt)),
  { ...gameOf([8002, 'Cometgarden', 200, 2_500_000, ['Adventure']], 13, startedAt), ...ON_THE_REMOTE_SERVER },
  withChoices(gameOf([8001, 'Luckyorbit', 100, 2_000_000, ['Luck']], 14, startedAt)),
  ...olderRows.map((row, index) => gameOf(row, 16 + index, startedAt)),
];

/** Not on sale any more; only who asks for all versions finds them. */
export const createWithdrawnGames = (startedAt: number) => [
  gameOf([8000, 'Sundialdays', 100, 800_000, ['Retro']], 15, startedAt),
];

const ON_THE_REMOTE_SERVER = { gameSystem: '2', externalId: 'comet-garden', lotteryGridNumber: undefined };

function gameOf([id, name, price, prize, themes]: Row, index: number, startedAt: number): EinstantReveal {
  const unsold = 240_000 - 9000 * (index % 20);
  return {
    id,
    versionId: 10 * id + 1,
    externalId: '',
    name,
    price,
    defaultPrice: price,
    availablePrices: [price],
    defaultNumberOfSpots: 1,
    prizeDetails: [{ price, prizeStructure: prizeStructureOf(price, prize, unsold) }],
    gameGroups: ['Match'],
    lotteryGridNumber: 400 + index,
    gameSystem: '1',
    organizationName: 'Korvel Lottery',
    productId: 19,
    topPrizeStructure: { prize },
    gameOverview: `Find three alike in ${name} and win their prize.`,
    howToPlay: 'Tap the fields one by one, or have them all opened at once.',
    themes,
    startDistributionDate: startedAt - (5 + 21 * index) * DAY,
    numberOfUnsoldWagers: unsold,
    numberOfRemainingWinners: Math.round(0.27 * unsold),
  };
}

/** The player chooses the price and the spots; the platform lists them in no order. */
function withChoices({ price: _price, lotteryGridNumber: _grid, ...game }: EinstantReveal): EinstantReveal {
  const choices = [
    { price: 500, spots: 10 },
    { price: 100, spots: 4 },
    { price: 200, spots: 4 },
  ];
  return {
    ...game,
    gameGroups: ['Keno'],
    availablePrices: [100, 200, 500],
    defaultNumberOfSpots: 4,
    prizeDetails: choices.map((choice) => ({
      ...choice,
      prizeStructure: prizeStructureOf(choice.price, 4000 * choice.price, 120_000),
    })),
  };
}

/** The tickets that are there from the start have the numbers from here on. */
export const FIRST_SEEDED_TICKET = 8_100_001;

/** The first player has bought a game for later, which will win, and has played another. */
export function createStartedGames(startedAt: number): StartedGame[] {
  const games = createEinstantGames(startedAt);
  const start = (turn: number, name: string, state: StartedGame['state']): StartedGame => {
    const game = games.find((each) => each.name === name) as EinstantReveal;
    const wager = {
      wagerType: 'BUY' as const,
      channel: 'Mobile',
      subChannel: 'handheld terminal',
      currency: 'USD',
      revealId: game.id,
      revealVersionId: game.versionId,
      organizationName: game.organizationName ?? '',
      productId: game.productId ?? '',
      revealName: game.name,
      amount: game.defaultPrice,
      clientWagerId: '',
    };
    return { ...printTicket(game, wager, { id: FIRST_SEEDED_TICKET + turn - 1, owner: String(SAM), turn }), state };
  };
  return [start(2, 'Riverstones', 'unattempted'), start(1, 'Cloverlane', 'finished')];
}
