import { drawOf, lastClosedNumber } from '../data/draws';
import { DAY, MINUTE } from '../data/durations';
import { findGame, type Game } from '../data/games';
import type { AddRoutes } from './index';

/** A jackpot that starts again every few days and grows by the minute. */
const growing = (now: number, resetAmount: number, aMinute: number) => {
  const time = Math.floor(now / MINUTE) * MINUTE;
  const jackpotAmount = resetAmount + aMinute * ((time / MINUTE) % 5000);
  return { jackpotAmount, estimatedJackpotAmount: jackpotAmount, initialAmount: resetAmount, resetAmount, time };
};

const BRISKTAB_GAMES = [
  { name: 'Lucky Lanterns', ticketPrice: 100, overallOdds: 4.5, top: 500_000 },
  { name: 'Harbor Gold', ticketPrice: 200, overallOdds: 4.12, top: 1_500_000 },
  { name: 'Ruby Rush', ticketPrice: 500, overallOdds: 3.87, top: 5_000_000 },
  { name: 'Night Market', ticketPrice: 1000, overallOdds: 3.41, top: 15_000_000 },
  { name: 'Old Pier', ticketPrice: 200, overallOdds: 4.4, top: 1_000_000, gridStatus: 'CLOSED' },
];

export const jackpots: AddRoutes = (app, { clock, startedAt }) => {
  app.get('/api/v1/brisktab-games/games/jackpot', (context) => context.json(growing(clock.now(), 2_500_000, 310)));

  app.get('/api/v1/draw-games/handfort/jackpot', (context) => {
    const game = findGame('Handfort') as Game;
    const now = clock.now();
    const open = drawOf(game, lastClosedNumber(game, now) + 1, { now, startedAt });
    const amount = open.estimatedJackpot;
    return context.json({
      jackpotAmount: amount,
      estimatedJackpotAmount: amount,
      initialAmount: 10_000_000,
      resetAmount: 10_000_000,
      time: now,
    });
  });

  // A list of one record, and the time as a text.
  app.get('/api/v1/draw-games/keno/jackpot', (context) => {
    const { jackpotAmount, time } = growing(clock.now(), 10_000_000, 870);
    return context.json([
      { IdleDeadline: 0, amount: jackpotAmount, cashAmount: jackpotAmount, description: `${time}` },
    ]);
  });

  app.get('/api/v1/locations/brisktab-winner-stat', (context) =>
    context.json({ totalPrizeAmount: 18_742_350, date: startedAt - DAY }),
  );

  app.get('/api/v1/brisktab-games/games', (context) =>
    context.json({
      games: BRISKTAB_GAMES.map(({ name, ticketPrice, overallOdds, top, gridStatus = 'ACTIVE' }, index) => ({
        gridId: 2101 + index,
        name,
        gridStatus,
        overallOdds,
        ticketPrice,
        price: ticketPrice,
        startDistributionDate: startedAt - (30 + 20 * index) * DAY,
        prizeTiers: [top, top / 100, ticketPrice * 5, ticketPrice].map((prizeAmount) => ({ prizeAmount })),
        jackpotInfo: ticketPrice > 100 ? growing(clock.now(), 2_500_000, 310) : null,
      })),
    }),
  );
};
