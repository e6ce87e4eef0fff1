import { setTimeout as wait } from 'node:timers/promises';
import type { HttpBindings } from '@hono/node-server';
import type { Context, Next } from 'hono';
import { html } from 'hono/html';
import { refuse } from './refuse';
import type { AddRoutes } from './routes';

/** Ways in which the services can be made to fail. */
const KINDS = {
  'signed-out': () => refuse(401, 'TOKEN_NOT_AUTHORIZED'),
  'session-gone': () => refuse(400, 'SESSION_DOES_NOT_EXIST'),
  error: () => refuse(500, 'SYSTEM_ERROR'),
  'no-answer': breakOff,
  /** The call is carried out, and nobody hears of it. */
  'answer-lost': async (context: Context, next: Next) => {
    await next();
    context.res = breakOff(context);
  },
  slow: () => wait(5000),
  maintenance: () => refuse(503, 'MAINTENANCE_MODE'),
};

export interface OrderedRefusal {
  kind: keyof typeof KINDS;
  /** Part of the addresses that fail; every call to the platform without it. */
  path?: string;
  /** How many calls fail; all until it is taken back without it. */
  times?: number;
}

/**
 * Makes the services fail on demand: `POST /stand-in/refusals` with a `OrderedRefusal`, `DELETE` to take all back. The page
 * "/stand-in" does the same by buttons. During "maintenance" the content site announces it, too.
 */
export const refusals: AddRoutes = (app, world) => {
  app.get('/stand-in', (context) => context.html(page(world.refusals)));
  app.get('/stand-in/refusals', (context) => context.json(world.refusals));
  app.post('/stand-in/refusals', async (context) => {
    const ordered: OrderedRefusal = await context.req.json();
    if (!(ordered.kind in KINDS)) refuse(400, `One of ${Object.keys(KINDS).join(', ')}`);
    world.refusals.push(ordered);
    return context.json(world.refusals);
  });
  app.delete('/stand-in/refusals', (context) => {
    world.refusals = [];
    return context.json([]);
  });

  app.use('/api/*', async (context, next) => {
    const ordered = world.refusals.find(({ path = '' }) => context.req.url.includes(path));
    if (ordered?.times && --ordered.times === 0) world.refusals = world.refusals.filter((each) => each !== ordered);
    const reply = ordered && (await KINDS[ordered.kind](context, next));
    return reply ?? (context.finalized ? undefined : next());
  });
};

/** Ends in the middle of the reply: a browser sends a request again by itself when it gets nothing at all. */
function breakOff(context: Context) {
  const { outgoing } = (context.env ?? {}) as Partial<HttpBindings>;
  outgoing?.writeHead(200, { 'Content-Length': 2 }).write('{', () => outgoing.destroy());
  return new Response(null, { headers: { 'X-No-Answer': 'true', 'x-hono-already-sent': 'true' } });
}

const page = (current: OrderedRefusal[]) => html`<!doctype html>
<title>Stand-in</title>
<h1>Make the services fail</h1>
<p>Now: ${current.length ? current.map(({ kind, path = 'everywhere' }) => `${kind} (${path})`).join(', ') : 'all is well'}</p>
<p>Only addresses with <input id="path" placeholder="/draw-games/wagers"></p>
<p>${Object.keys(KINDS).map((kind) => html`<button data-kind="${kind}">${kind}</button> `)}<button>all well</button></p>
<script>
  addEventListener('click', async ({ target }) => {
    if (target.tagName !== 'BUTTON') return;
    const { kind } = target.dataset;
    const path = document.getElementById('path').value || undefined;
    await fetch('/stand-in/refusals', kind ? { method: 'POST', body: JSON.stringify({ kind, path }) } : { method: 'DELETE' });
    location.reload();
  });
</script>`;
