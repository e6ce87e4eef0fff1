import { dictionary, type Retailer, retailersAround } from '../data/retailers';
import type { AddRoutes } from './index';

export const retailers: AddRoutes = (app) => {
  app.get('/api/v1/locations/dictionary', (context) => context.json(dictionary));

  app.get('/api/v1/locations/page', (context) => {
    const query = context.req.query();
    const [page, size] = [Number(query.page ?? 0), Number(query.size ?? 20)];
    const found = retailersAround(query.origin).filter((retailer) => matches(retailer, query));
    const end = (page + 1) * size;
    const next = new URLSearchParams({ ...query, page: String(page + 1) });
    return context.json({
      locations: found.slice(page * size, end),
      previousItems: Math.min(page * size, found.length),
      nextItems: Math.max(0, found.length - end),
      nextPageUrl: found.length > end ? `/api/v1/locations/page?${next}` : null,
    });
  });
};

function matches({ city, postalCode, instantGameIds }: Retailer, query: Record<string, string>) {
  const places = [query.city, query['postal-codes']].filter(Boolean).map((place) => place?.toLowerCase());
  const games = query['game-ids']?.split(',') ?? [];
  return (
    (!places.length || places.includes(city.toLowerCase()) || places.includes(postalCode)) &&
    (!query['sells-instant-games'] || instantGameIds.length > 0) &&
    games.every((game) => instantGameIds.map(String).includes(game))
  );
}
