/*
 * Keeps each player's triggers and changes them in place; nothing here tests a rule or buys
 * anything. A new trigger starts out enabled and not yet run. Deleting only sets its state to
 * DISABLED, so it stays in the list and a PUT to its id enables it again.
 */
import type { Context } from 'hono';
import type { Trigger } from 'site/externalServices/qz/models/TriggerModel';
import { pageOf } from '../pageOf';
import { checkWager } from '../purchase';
import { refuse } from '../refuse';
import { playerOf } from '../tokens';
import type { AddRoutes } from './AddRoutes';

/** Standing orders to buy a wager when a condition holds. */
export const triggers: AddRoutes = (app, world) => {
  const path = '/api/v1/triggers';
  const triggersOf = (context: Context) => playerOf(context, world).purchases.triggers;
  // The id comes from the path unless one is handed in, as the PUT without an id in its path does
  // from the body. Both sides are compared as text, since path ids are strings.
  const find = (context: Context, wanted: unknown = context.req.param('id')) =>
    triggersOf(context).find(({ id }) => String(id) === String(wanted)) ?? refuse(404, 'TRIGGER_NOT_FOUND');

  app.get(path, (context) => {
    const { types, states } = context.req.query();
    // A missing filter lets everything through, and both must hold when given. The type is judged
    // by the first action alone.
    const found = triggersOf(context).filter(
      ({ state = '', actions }) =>
        (!types || types.split(',').includes(actions[0]?.type ?? '')) && (!states || states.split(',').includes(state)),
    );
    const { items, ...around } = pageOf(context, found, 5);
    return context.json({ triggers: items, ...around });
  });

  app.post(path, async (context) => {
    const { rule, actions }: Trigger = await context.req.json();
    if (!actions[0]) return refuse(400, 'ACTION_MISSING');
    checkWager(actions[0].wager);
    // Only the rule and the actions come from the body, so a caller can't choose the id or the
    // starting state.
    const trigger: Trigger = { id: world.nextId(), state: 'ENABLED', status: 'NOT_RUN', rule, actions };
    triggersOf(context).unshift(trigger);
    return context.json(trigger);
  });

  app.put(path, async (context) => {
    const changed: Trigger = await context.req.json();
    checkWager(changed.actions[0]?.wager ?? refuse(400, 'ACTION_MISSING'));
    // Fields absent from the body keep their stored values. The wager is checked first, so a bad
    // one leaves the trigger unchanged.
    return context.json(Object.assign(find(context, changed.id), changed));
  });

  app.get(`${path}/:id`, (context) => context.json(find(context)));
  app.put(`${path}/:id`, (context) => context.json(Object.assign(find(context), { state: 'ENABLED' })));
  app.delete(`${path}/:id`, (context) => context.json(Object.assign(find(context), { state: 'DISABLED' })));
};
