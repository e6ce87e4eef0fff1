/*
 * Keeps a player's favourite wagers and the groups they belong to, as two lists on the player's
 * favorites object. Both lists offer the same kinds of routes, and asked finds the entry when a
 * path names one. A wager refers to its group through group.id, which is why deleting a group also
 * drops its wagers.
 */
import type { Context } from 'hono';
import { refuse } from '../refuse';
import { playerOf } from '../tokens';
import type { AddRoutes } from './AddRoutes';

/**
 * Limits the wagers of one player, over all groups together. Groups aren't counted.
 */
const MOST = 100;

export const favorites: AddRoutes = (app, world) => {
  const groups = '/api/v1/draw-games/favorite-wagers/groups';
  const wagers = '/api/v1/draw-games/favorite-wagers/wagers';
  const favoritesOf = (context: Context) => playerOf(context, world).favorites;

  // Compares ids as text, since the path gives a string while an entry's id may be a number.
  // Returns the stored entry itself, so callers can change it in place.
  function asked<Entry extends { id?: string | number }>(context: Context, entries: Entry[]): Entry {
    return entries.find(({ id }) => String(id) === context.req.param('id')) ?? refuse(404, 'FAVORITE_NOT_FOUND');
  }

  app.get(groups, (context) => context.json({ favoriteWagerGroups: favoritesOf(context).groups }));
  app.post(groups, async (context) => {
    // The id comes after the spread and replaces one sent by the client.
    const group = { ...(await context.req.json()), id: world.nextId() };
    favoritesOf(context).groups.push(group);
    return context.json(group);
  });
  app.get(`${groups}/:id`, (context) => context.json(asked(context, favoritesOf(context).groups)));
  // Merges the body into the stored group, so fields that aren't sent stay as they were.
  app.put(`${groups}/:id`, async (context) =>
    context.json(Object.assign(asked(context, favoritesOf(context).groups), await context.req.json())),
  );
  app.delete(`${groups}/:id`, (context) => {
    const kept = favoritesOf(context);
    const group = asked(context, kept.groups);
    // The group itself stays in the list with its name cleared, so its id can still be looked up.
    group.name = '';
    kept.wagers = kept.wagers.filter((favorite) => String(favorite.group.id) !== String(group.id));
    return context.body(null, 204);
  });

  app.get(wagers, (context) => {
    const { group } = context.req.query();
    // The query gives the group's id as text, so the stored one is converted. Without a group, all
    // wagers are returned.
    const found = favoritesOf(context).wagers.filter((favorite) => !group || String(favorite.group.id) === group);
    return context.json({ favoriteWagers: found });
  });
  app.post(wagers, async (context) => {
    const kept = favoritesOf(context);
    // With 100 wagers kept, the next one is refused before its body is read.
    if (kept.wagers.length >= MOST) refuse(409, 'MAX_FAVORITES_EXCEEDED');
    const favorite = { ...(await context.req.json()), id: world.nextId() };
    // The group is required because the filters above read favorite.group.id and would throw on a
    // wager without one.
    if (!favorite.group || !favorite.wager?.boards?.length) refuse(400, 'FAVORITE_WAGER_INVALID');
    kept.wagers.push(favorite);
    return context.json(favorite);
  });
  app.get(`${wagers}/:id`, (context) => context.json(asked(context, favoritesOf(context).wagers)));
  app.put(`${wagers}/:id`, async (context) =>
    context.json(Object.assign(asked(context, favoritesOf(context).wagers), await context.req.json())),
  );
  app.delete(`${wagers}/:id`, (context) => {
    const kept = favoritesOf(context);
    // Looking the entry up first makes an unknown id a 404 instead of a removal that does nothing.
    const favorite = asked(context, kept.wagers);
    kept.wagers = kept.wagers.filter((each) => each !== favorite);
    return context.body(null, 204);
  });
};
