/*
 * Sells, lists and changes a player's subscriptions, and shows the wagers they have led to so far.
 * A purchase passes through its checks in a fixed order and is charged and recorded only after the
 * last of them, so a rejected one costs nothing. Finished purchases are remembered in
 * world.purchases by request id. Changes are written straight into the player's stored record.
 */
import type { Context } from 'hono';
import type { SubscriptionRecord } from 'site/externalServices/qz/models/SubscriptionModel';
import { findGame } from '../data/games';
import { requireDeviceHeaders } from '../deviceHeaders';
import { pageOf } from '../pageOf';
import { charge, checkWager, costOf, objectionTo, recordSubscription } from '../purchase';
import { refuse } from '../refuse';
import { playerOf } from '../tokens';
import type { AddRoutes } from './AddRoutes';

export const subscriptions: AddRoutes = (app, world) => {
  const path = '/api/v1/draw-games/subscriptions';

  app.get(`${path}/page`, (context) => {
    const { statuses, 'game-names': names } = context.req.query();
    // Names are resolved to games on both sides, so the filter compares games and not spellings.
    const games = names ? names.split(',').map((name) => findGame(name)) : undefined;
    const found = playerOf(context, world).purchases.subscriptions.filter(
      ({ status = '', wager }) =>
        (!statuses || statuses.split(',').includes(status)) &&
        (!games || games.includes(findGame(wager.gameName ?? ''))),
    );
    const { items, ...around } = pageOf(context, found, 10);
    return context.json({ subscriptions: items, ...around });
  });

  app.post(path, async (context) => {
    requireDeviceHeaders(context);
    const player = playerOf(context, world);
    const subscription: SubscriptionRecord = await context.req.json();
    const { requestId } = subscription.wager;
    if (!requestId) return refuse(400, 'REQUEST_ID_MISSING');
    // A repeated request gets the stored answer and isn't charged again. Rejections aren't stored,
    // so the same request id is judged anew after one. Wager purchases use the same map, so ids
    // must be unique across both.
    const answered = world.purchases.get(requestId);
    if (answered) return context.json(answered);

    checkWager(subscription.wager);
    const cost = costOf(subscription.wager, subscription.subscriptionDuration);
    const code = objectionTo(player, cost);
    if (code) return context.json({ ...subscription, status: 'REJECTED', error: { code } });
    charge(player, cost);
    const started = recordSubscription(world, player, subscription);
    world.purchases.set(requestId, started);
    return context.json(started);
  });

  app.put(`${path}/:id`, async (context) => {
    const subscription = subscriptionOf(context);
    const { wager, ...changes } = await context.req.json();
    if (subscription.renewalStatus === 'IN_PROGRESS')
      return context.json({ ...subscription, status: 'REJECTED', error: { code: 'RENEWAL_IN_PROGRESS' } });
    // The wager is merged separately, since a plain assign would drop the wager fields that
    // weren't sent. The merge goes one level deep: a list inside the wager is replaced whole.
    return context.json(Object.assign(subscription, changes, { wager: { ...subscription.wager, ...wager } }));
  });

  app.get(`${path}/:id/wagers`, (context) => {
    const { wager, drawTimes = [] } = subscriptionOf(context);
    // These wagers aren't stored but derived, one for each draw time up to and including now. With
    // draws at 100, 200 and 300 and the clock at 200, two are listed.
    const played = drawTimes.filter((time) => time <= world.clock.now()).map((drawDate) => ({ ...wager, drawDate }));
    const { items, nextItems } = pageOf(context, played, 10);
    return context.json({ wagers: items, nextItems });
  });

  app.get('/api/v1/subscription-parameters/:game', (context) => {
    const gameName = findGame(context.req.param('game'))?.name ?? refuse(404, 'GAME_NOT_FOUND');
    return context.json({ gameName, defaultDuration: 26 });
  });

  // Searches the asking player's own subscriptions only, so another player's id ends in the same
  // 404 as an unknown one.
  const subscriptionOf = (context: Context) =>
    playerOf(context, world).purchases.subscriptions.find(({ id }) => String(id) === context.req.param('id')) ??
    refuse(404, 'SUBSCRIPTION_NOT_FOUND');
};
