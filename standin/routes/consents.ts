/*
 * Serves the list of consents, a player's answers to them, the player's data exports and the
 * closing of an account. Apart from the plain list of consents, the routes resolve the player from
 * the request with playerOf and then read or change that object, so the next request sees the
 * change. Exports have no timer: one is completed when it is next looked at after its time has
 * come.
 */
import type { Context } from 'hono';
import { DAY } from '../data/durations';
import { refuse } from '../refuse';
import { playerOf } from '../tokens';
import type { AddRoutes } from './AddRoutes';

export const consents: AddRoutes = (app, world) => {
  app.get('/api/v2/players/consents', (context) => context.json(world.consents));
  app.get('/api/v2/players/consents/:id', (context) =>
    context.json(world.consents.find(({ id }) => id === context.req.param('id')) ?? refuse(404, 'CONSENT_NOT_FOUND')),
  );

  app.get('/api/v2/players/self/consents', (context) => context.json(playerOf(context, world).answers));
  app.put('/api/v2/players/self/consents', async (context) => {
    const player = playerOf(context, world);
    const sent: typeof player.answers = await context.req.json();
    // An answer without an id takes its consentName as id, so { consentName: 'X' } is stored under
    // 'X'. With neither, the id becomes null.
    const changed = sent.map((answer) => ({ ...answer, id: answer.id ?? answer.consentName ?? null }));
    // Stored answers whose id was sent again are dropped before the new ones are appended: a and b
    // stored, b and c sent, leaves a, the new b, and c.
    player.answers = [...player.answers.filter(({ id }) => !changed.some((answer) => answer.id === id)), ...changed];
    return context.json(changed);
  });
  app.put('/api/v2/players/self/consents/:id', async (context) => {
    const player = playerOf(context, world);
    const answer = { ...(await context.req.json()), requiresConsent: false };
    player.answers = [...player.answers.filter(({ id }) => id !== answer.id), answer];
    return context.json(answer);
  });

  /** A copy of the data takes a day. */
  function exportsOf(context: Context) {
    const { exports } = playerOf(context, world);
    for (const request of exports) {
      const completionDate = (request.requestDate ?? 0) + DAY;
      // Changes the stored request in place. One made at time t counts as complete from t + DAY
      // on, that moment included.
      if (completionDate <= world.clock.now()) Object.assign(request, { status: '3', completionDate });
    }
    return exports;
  }

  app.get('/api/v2/players/self/export/data', (context) => context.json(exportsOf(context)));
  app.post('/api/v2/players/self/export/data', (context) => {
    const exports = exportsOf(context);
    // Has to follow exportsOf, which fills in completionDate where the day is over. Without that
    // step an old export would block a new one for good.
    if (exports.some(({ completionDate }) => !completionDate)) refuse(409, 'DATA_EXPORT_TASK_ALREADY_EXECUTED');
    exports.push({
      transactionId: String(world.nextId()),
      status: '0',
      requestDate: world.clock.now(),
      completionDate: null,
    });
    return context.json(exports);
  });

  app.on('POST', ['/api/v2/players/self/close', '/api/v1/players/self/kvs/close'], async (context) => {
    const player = playerOf(context, world);
    player.refusal = 'ACCOUNT_CLOSED';
    // Without removeData the player stays in the world, marked with the refusal set above.
    if ((await context.req.json()).removeData) world.players = world.players.filter((other) => other !== player);
    return context.body(null, 204);
  });
};
