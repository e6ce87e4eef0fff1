import type { Context } from 'hono';

/** The page of a list that was asked for, counted from 0, and what lies around it. */
export function pageOf<Item>(context: Context, list: Item[], usualSize: number) {
  const query = context.req.query();
  const [page, size] = [Number(query.page ?? 0), Number(query.size ?? usualSize)];
  const [start, end] = [page * size, (page + 1) * size];
  const addressOf = (number: number) =>
    `${context.req.path}?${new URLSearchParams({ ...query, page: String(number) })}`;
  return {
    items: list.slice(start, end),
    previousItems: Math.min(start, list.length),
    nextItems: Math.max(0, list.length - end),
    previousPageUrl: page > 0 ? addressOf(page - 1) : null,
    nextPageUrl: end < list.length ? addressOf(page + 1) : null,
  };
}
