/*
 * Sells wagers, hands out the free tickets that come with them, lists past purchases and generates
 * numbers. One handler covers both buying and claiming: an id in the path that names a wager of
 * the player leads to a claim, and anything else is a purchase. A purchase is checked, then
 * charged, then recorded, and its answer is kept in world.purchases under the request id. The
 * number routes draw on the random source shared through world.
 */
import type { WagerRecord } from 'site/externalServices/qz/models/Wager';
import type { WagerTemplate } from 'site/externalServices/qz/services/v1/QuickPickServiceManager';
import { draftWager } from '../data/draftWager';
import { DAY } from '../data/durations';
import { findGame } from '../data/games';
import { drawNumbers, oneOf } from '../data/random';
import { requireDeviceHeaders } from '../deviceHeaders';
import { charge, checkWager, costOf, freeTicketsFor, objectionTo, recordWager } from '../purchase';
import { refuse } from '../refuse';
import { playerOf } from '../tokens';
import type { AddRoutes } from './AddRoutes';

/** Wagers that are bought at once, and the numbers for them. */
export const wagers: AddRoutes = (app, world) => {
  app.post('/api/v1/gaming-system/uid', (context) => context.json({ type: null, uid: crypto.randomUUID() }));

  app.on(['POST', 'PUT'], ['/api/v1/draw-games/wagers', '/api/v1/draw-games/wagers/:id'], async (context) => {
    requireDeviceHeaders(context);
    const player = playerOf(context, world);
    const [wager] = (await context.req.json()) as WagerRecord[];
    if (!wager?.requestId) return refuse(400, 'REQUEST_ID_MISSING');
    const answered = world.purchases.get(wager.requestId);
    // A repeated request ends here with the first answer, before anything is charged or recorded
    // again.
    if (answered) return context.json([answered]);

    checkWager(wager);
    // Without an id in the path the comparison is with undefined, which matches no wager, so the
    // request goes on as a purchase.
    const placed = player.purchases.wagers.find(({ id }) => String(id) === context.req.param('id'));
    if (placed) {
      // A claim counts only while the placed wager still has free tickets, and only the first one
      // sent is taken. This must be read before the list is emptied below, which is what stops a
      // second claim.
      const [free] = placed.freeTickets?.length ? (wager.freeTickets ?? []) : [];
      if (free && checkWager(free)) recordWager(world, player, { ...free, price: 0 });
      // Rows are left out of the answer only; the stored wager keeps its own.
      const { rows: _rows, ...claimed } = Object.assign(placed, { freeTickets: [] });
      return context.json([claimed]);
    }
    const code = objectionTo(player, costOf(wager));
    if (code) return context.json([{ ...wager, status: 'REJECTED', error: { code } }]);

    charge(player, costOf(wager));
    // Clears away an unfinished wager with the same request id, such as the stuck one made below,
    // so that the retry replaces it and doesn't stand beside it.
    player.purchases.wagers = player.purchases.wagers.filter(({ requestId }) => requestId !== wager.requestId);
    const freeTickets = freeTicketsFor(costOf(wager).money) as WagerRecord[];
    const { rows: _rows, ...bought } = recordWager(world, player, { ...wager, freeTickets });
    world.purchases.set(wager.requestId, bought);
    return context.json([bought]);
  });

  // A wager of the first player that got stuck yesterday, before it was paid.
  app.post('/stand-in/unknown-wager', (context) => {
    const drafted = draftWager('Powerball', [[[4, 8, 15, 16, 23], [9]]]);
    // The request id isn't entered in world.purchases, so sending it again leads to a real
    // purchase and not to a stored answer.
    const stuck = { requestId: crypto.randomUUID(), status: 'UNKNOWN', transactionTime: world.clock.now() - DAY };
    world.players[0]?.purchases.wagers.unshift({ ...drafted, ...stuck, id: world.nextId(), rows: [] });
    return context.json(stuck);
  });

  app.get('/api/v1/draw-games/wagers', (context) => {
    const { status, size = 100, 'game-name': game, 'date-from': from = 0, 'date-to': to } = context.req.query();
    // Both time limits are inclusive, and the upper one is the present unless given. A wager
    // without a transaction time counts as 0.
    const found = playerOf(context, world).purchases.wagers.filter(
      (wager) =>
        (!status || wager.status === status) &&
        (!game || findGame(game) === findGame(wager.gameName ?? '')) &&
        (wager.transactionTime ?? 0) >= Number(from) &&
        (wager.transactionTime ?? 0) <= Number(to ?? world.clock.now()),
    );
    return context.json({ wagers: found.slice(0, Number(size)) });
  });

  app.post('/api/v1/random/quickpicks', async (context) => {
    const { boardSpecs = [] } = await context.req.json();
    if (!boardSpecs.length) refuse(400, 'BOARD_SPECS_MISSING');
    return context.json(boardSpecs.map((specification: Specification) => ({ boards: [pick(specification)] })));
  });

  app.post('/api/v1/draw-games/generator/games', async (context) => {
    const { price, maxNumberOfWagers } = await context.req.json();
    const wagerTemplates: WagerTemplate[] = [];
    // Each template uses up 200 of the price, and a remainder below that is left over. A price of
    // 500 gives two templates, at 500 and 300, and stops at 100, or sooner if maxNumberOfWagers is
    // reached.
    for (let left = price; left >= 200 && wagerTemplates.length < maxNumberOfWagers; left -= 200) {
      const gameName = oneOf(world.random, ['Powerball', 'Pick 6', 'Cash 5', 'Pellmark']);
      wagerTemplates.push({ gameName, multiplier: false, addonWagerTemplates: [], numberOfBoards: 1 });
    }
    return context.json({ wagerTemplates });
  });

  interface Specification {
    numberOfSelections: number;
    rangeMin: number;
    rangeMax: number;
    sortOrder: string;
    withReplacement: boolean;
    rangeExclusions: number[];
  }

  function pick(specification: Specification) {
    const numbers = drawNumbers(world.random, {
      count: specification.numberOfSelections,
      low: specification.rangeMin,
      high: specification.rangeMax,
      exclude: specification.rangeExclusions,
      withReplacement: specification.withReplacement,
    });
    // The comparison by number is needed because a plain sort goes by text and would put 10 before
    // 9. Any other sort order keeps the numbers as they were drawn.
    return specification.sortOrder === 'ASCENDING' ? numbers.sort((a, b) => a - b) : numbers;
  }
};
