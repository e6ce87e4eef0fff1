/*
 * Answers with the retailers' dictionary and with pages of retailers, which retailersAround picks
 * by place, matches narrows by the query and pageOf cuts into pages.
 */
import { dictionary, type Retailer, retailersAround } from '../data/retailers';
import { pageOf } from '../pageOf';
import type { AddRoutes } from './AddRoutes';

export const retailers: AddRoutes = (app) => {
  app.get('/api/v1/locations/dictionary', (context) => context.json(dictionary));

  app.get('/api/v1/locations/page', (context) => {
    const query = context.req.query();
    // Missing, zero or unreadable bounds are passed on as undefined, never as NaN.
    const found = retailersAround(query.origin, Number(query.bounds) || undefined).filter((retailer) =>
      matches(retailer, query),
    );
    const { items, ...around } = pageOf(context, found, 20);
    return context.json({ locations: items, ...around });
  });
};

function matches({ city, postalCode, instantGameIds }: Retailer, query: Record<string, string>) {
  // City and postal code are alternatives: fitting either one is enough. The games are not, as a
  // retailer must have every one asked for.
  const places = [query.city, query['postal-codes']].filter(Boolean).map((place) => place?.toLowerCase());
  const games = query['game-ids']?.split(',') ?? [];
  return (
    (!places.length || places.includes(city.toLowerCase()) || places.includes(postalCode)) &&
    (!query['sells-instant-games'] || instantGameIds.length > 0) &&
    games.every((game) => instantGameIds.map(String).includes(game))
  );
}
