/*
 * Gives the first player a set of keno tickets on request and switches the world's keno flag.
 * Times are counted back from the clock at that moment, so the tickets fit the current draws.
 * Wagers go straight to recordWager, without the check and the charge that groups make first.
 */
import { draftWager } from '../data/draftWager';
import { MINUTE } from '../data/durations';
import { recordPrize, recordWager } from '../purchase';
import type { AddRoutes } from './AddRoutes';

const DRAW = 4 * MINUTE;

/** What a tester orders to follow keno. Its tickets are played out within minutes, so none is there from the start. */
export const kenoOrders: AddRoutes = (app, world) => {
  app.post('/stand-in/keno/tickets', (context) => {
    // No token is read here: the first player in the world's list gets the tickets.
    const player = world.players[0]!;
    // A drawsAgo of 3 dates the ticket 12 minutes back. The fields of board are laid over the
    // wager's only board.
    const buy = (drawsAgo: number, numbers: number[], stake: number, duration: number, board = {}) => {
      const wager = draftWager('KENO', [[numbers]], { stake, duration });
      Object.assign(wager.boards[0]!, board);
      return recordWager(world, player, wager, { time: world.clock.now() - drawsAgo * DRAW });
    };
    buy(40, [2, 19, 33, 61], 100, 20);
    // Kept because both prizes below are recorded on this same ticket, for different draws.
    const lucky = buy(3, [4, 11, 23, 38, 47, 52, 66, 79], 400, 3, { multiplier: true });
    recordPrize(world, player, lucky, 1400, '5 of 8', { draw: 1 });
    recordPrize(world, player, lucky, 2_000_000, '8 of 8', { draw: 2, type: 'CLAIM' });
    buy(0, [7, 14, 28, 56], 100, 6, { quickpick: true });
    buy(0, [3, 9, 16, 25, 31, 42, 50, 64, 71, 80], 400, 1, { multiplier: true });
    return context.json({});
  });

  app.post('/stand-in/keno/behind', (context) => {
    // Stays set across requests until the DELETE below clears it.
    world.keno.isBehind = true;
    return context.json({});
  });
  app.delete('/stand-in/keno/behind', (context) => {
    world.keno.isBehind = false;
    return context.json({});
  });
};
