/*
 * Answers with jackpots worked out from the clock at each request, so nothing is stored and equal
 * times give equal amounts. Brisktab and keno use the growing formula, while Handfort takes its
 * amount from the draw now open.
 */
import { brisktabGames } from '../data/brisktabGames';
import { drawOf, lastClosedNumber } from '../data/draws';
import { DAY, MINUTE } from '../data/durations';
import { findGame, type Game } from '../data/games';
import type { AddRoutes } from './AddRoutes';

/** A jackpot that starts again every few days and grows by the minute. */
const growing = (now: number, resetAmount: number, aMinute: number) => {
  // Rounded down to the full minute, so the amount and its time change together.
  const time = Math.floor(now / MINUTE) * MINUTE;
  // The remainder sends the amount back to resetAmount every 5000 minutes, about three and a half
  // days. At 2,500,000 and 310 a minute, a remainder of 100 gives 2,531,000, and the highest value
  // is 4,049,690.
  const jackpotAmount = resetAmount + aMinute * ((time / MINUTE) % 5000);
  return { jackpotAmount, estimatedJackpotAmount: jackpotAmount, initialAmount: resetAmount, resetAmount, time };
};

export const jackpots: AddRoutes = (app, { clock, startedAt }) => {
  app.get('/api/v1/brisktab-games/games/jackpot', (context) => context.json(growing(clock.now(), 2_500_000, 310)));

  app.get('/api/v1/draw-games/handfort/jackpot', (context) => {
    const game = findGame('Handfort') as Game;
    const now = clock.now();
    // The open draw is the one right after the last closed number.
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

  // Release dates go back from the start: the first game lies 30 days before it, the third 70. The
  // jackpot uses the same figures as the brisktab jackpot path, so both agree within a minute.
  app.get('/api/v1/brisktab-games/games', (context) =>
    context.json({
      games: brisktabGames.map(({ motif: _motif, ...game }, index) => ({
        ...game,
        price: game.ticketPrice,
        startDistributionDate: startedAt - (30 + 20 * index) * DAY,
        jackpotInfo: growing(clock.now(), 2_500_000, 310),
      })),
    }),
  );
};
