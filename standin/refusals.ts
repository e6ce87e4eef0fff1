import { setTimeout as wait } from 'node:timers/promises';
import type { HttpBindings } from '@hono/node-server';
import type { Context, Next } from 'hono';
import type { ContentfulStatusCode } from 'hono/utils/http-status';
import { refuse } from './refuse';
import type { AddRoutes } from './routes/AddRoutes';

const HOTEL_PAGE = '<!doctype html><title>Guest network</title><h1>Welcome</h1><p>Enter your room number to go online.';

/** Longer than a game's frame waits for an attempt. */
const SILENCE = 20_000;

type Kind =
  | 'signed-out'
  | 'session-gone'
  | 'error'
  | 'no-answer'
  | 'answer-lost'
  | 'answer-late'
  | 'web-page'
  | 'slow'
  | 'maintenance';

/** Ways in which the services can be made to fail. */
const KINDS: Record<Kind, Failure> = {
  'signed-out': () => refuse(401, 'TOKEN_NOT_AUTHORIZED'),
  'session-gone': () => refuse(400, 'SESSION_DOES_NOT_EXIST'),
  error: (_context, _next, { status = 500, code = 'SYSTEM_ERROR' }) => refuse(status, code),
  'no-answer': breakOff,
  /** The call is carried out, and nobody hears of it. */
  'answer-lost': async (context, next) => {
    await next();
    context.res = breakOff(context);
  },
  /** The call is carried out, and the line stays silent. */
  'answer-late': async (_context, next) => {
    await next();
    return wait(SILENCE, undefined, { ref: false });
  },
  /** A network that wants a login first answers in place of the services, with status 200. */
  'web-page': (context) => context.html(HOTEL_PAGE),
  slow: () => wait(5000),
  maintenance: () => refuse(503, 'MAINTENANCE_MODE'),
};

export const KIND_NAMES = Object.keys(KINDS);

/** Gives the reply; where it gives none, the services answer. */
type Failure = (context: Context, next: Next, ordered: OrderedRefusal) => Response | Promise<undefined>;

export interface OrderedRefusal {
  kind: Kind;
  /** Of an "error"; 500 without it. */
  status?: ContentfulStatusCode;
  /** Of an "error"; "SYSTEM_ERROR" without it. */
  code?: string | number;
  /** Part of the addresses that fail, also of the content site's; every call to the platform without it. */
  path?: string;
  /** As "PUT", where an address is read as well. */
  method?: string;
  /** How many calls fail; all until it is taken back without it. */
  times?: number;
}

/**
 * Makes the services fail on demand: `POST /stand-in/refusals` with an `OrderedRefusal`, `DELETE` to take all back.
 * During "maintenance" the content site announces it, too.
 */
export const refusals: AddRoutes = (app, world) => {
  app.get('/stand-in/refusals', (context) => context.json(world.refusals));
  app.post('/stand-in/refusals', async (context) => {
    const ordered: OrderedRefusal = await context.req.json();
    if (!(ordered.kind in KINDS)) refuse(400, `One of ${KIND_NAMES.join(', ')}`);
    world.refusals.push(ordered);
    return context.json(world.refusals);
  });
  app.delete('/stand-in/refusals', (context) => {
    world.refusals = [];
    return context.json([]);
  });

  app.use(async (context, next) => {
    if (context.req.path.startsWith('/stand-in')) return next();
    const ordered = world.refusals.find(
      ({ path = '/api/', method = context.req.method }) =>
        context.req.url.includes(path) && context.req.method === method,
    );
    if (ordered?.times && --ordered.times === 0) world.refusals = world.refusals.filter((each) => each !== ordered);
    const reply = ordered && (await KINDS[ordered.kind](context, next, ordered));
    return reply ?? (context.finalized ? undefined : next());
  });
};

/** Ends in the middle of the reply: a browser sends a request again by itself when it gets nothing at all. */
function breakOff(context: Context) {
  const { outgoing } = (context.env ?? {}) as Partial<HttpBindings>;
  outgoing?.writeHead(200, { 'Content-Length': 2 }).write('{', () => outgoing.destroy());
  return new Response(null, { headers: { 'X-No-Answer': 'true', 'x-hono-already-sent': 'true' } });
}
