import { datesOf, scratchGames } from '../data/scratchGames';
import type { AddRoutes } from './AddRoutes';

/** The games of paper tickets that are scratched. */
export const scratchGameRoutes: AddRoutes = (app, { startedAt }) => {
  const games = scratchGames.map((game) => ({ ...game, ...datesOf(game, startedAt), motif: undefined }));

  app.get('/api/v1/instant-games/games', (context) =>
    context.json({
      games: games.slice(0, Number(context.req.query('size') ?? 20)),
      nextPageUrl: null,
      previousPageUrl: null,
      pageUrls: [],
      nextItems: 0,
      previousItems: 0,
    }),
  );

  // A game's number may come with zeros in front, as on its tickets. One that isn't on sale gets an empty record.
  app.get('/api/v1/instant-games/games/:id', (context) => {
    const wanted = String(Number(context.req.param('id')));
    return context.json(games.find(({ gameId }) => gameId === wanted) ?? {});
  });
};
