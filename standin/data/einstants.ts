import type { EinstantReveal } from 'site/externalServices/qz/models/EinstantCatalogCollection';
import type { EinstantWager } from 'site/externalServices/qz/models/EinstantWagerModel';
import { DAY } from './durations';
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

export const createEinstantGames = (startedAt: number): EinstantReveal[] =>
  rows.map(([id, name, price, prize, themes], index) => ({
    id,
    versionId: 10 * id + 1,
    externalId: '',
    name,
    price,
    defaultPrice: price,
    prizeDetails: [],
    lotteryGridNumber: 400 + index,
    gameSystem: '1',
    organizationName: 'Korvel Lottery',
    productId: 19,
    topPrizeStructure: { prize },
    gameOverview: `Find three alike in ${name} and win their prize.`,
    howToPlay: 'Tap the fields one by one, or have them all opened at once.',
    themes,
    startDistributionDate: startedAt - (5 + 21 * index) * DAY,
    numberOfUnsoldWagers: 240_000 - 9000 * index,
    numberOfRemainingWinners: 61_000 - 2300 * index,
  }));

/** A game that a player has started; it is open until it is played to its end. */
export type StartedGame = EinstantWager & {
  id: number;
  owner: string;
  state: 'unattempted' | 'unfinished' | 'finished';
};

/** The first player has bought a game for later, and has played another. */
export const createStartedGames = (startedAt: number): StartedGame[] => {
  const games = createEinstantGames(startedAt);
  const start = (id: number, name: string, state: StartedGame['state']): StartedGame[] =>
    games
      .filter((game) => game.name === name)
      .map((game) => ({
        id,
        owner: String(SAM),
        state,
        wagerType: 'BUY',
        channel: 'Mobile',
        subChannel: 'handheld terminal',
        currency: 'USD',
        revealId: game.id,
        revealVersionId: game.versionId,
        organizationName: game.organizationName ?? '',
        productId: game.productId ?? '',
        revealName: game.name,
        amount: game.price ?? 0,
        clientWagerId: '',
        lotteryGridNumber: game.lotteryGridNumber,
        gameSystem: game.gameSystem,
        externalRevealId: '',
      }));
  return [...start(8_100_002, 'Riverstones', 'unattempted'), ...start(8_100_001, 'Cloverlane', 'finished')];
};
