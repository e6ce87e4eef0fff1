import { Hono } from 'hono';
import { getCookie } from 'hono/cookie';
import { addPastPurchases } from './data/pastPurchases';
import { refusals } from './refusals';
import { Refusal } from './refuse';
import { routes } from './routes';
import { testerPage } from './testerPage';
import { timeTravel } from './timeTravel';
import { createWorld, type World } from './world';

/** What the stand-in answers; every other path belongs to the app's own files. */
export const isServicePath = (path: string) =>
  /^\/(api|content|eInstant|maps|webchat|session-check|stand-in|kv-symbols)(\/|$)|\/appLaunchData\.json$|\/(dam\/einstants|einstantgames)\//.test(
    path,
  );

/**
 * The lottery's services, as far as the app asks them, over data that begins the same at every start. A visitor who
 * brings the cookie "world" has a world alone, so that browser tests don't disturb each other.
 */
export function createStandIn() {
  const worlds = new Map<string, Hono>();
  return new Hono().all('*', (context) => {
    const name = getCookie(context, 'world') ?? '';
    const begin = (time?: number) => {
      const world = createWorld(time);
      worlds.set(name, createServices(world, begin));
      return world;
    };
    if (!worlds.has(name)) begin();
    return (worlds.get(name) as Hono).fetch(context.req.raw, context.env);
  });
}

function createServices(world: World, beginAnew: (time?: number) => World) {
  const app = new Hono();
  addPastPurchases(world);
  refusals(app, world);
  timeTravel(app, world, beginAnew);
  testerPage(app, world);
  for (const add of routes) add(app, world);
  app.notFound((context) => context.json({ code: 'NOT_FOUND', errors: [{ code: 'NOT_FOUND' }] }, 404));
  app.onError((error, context) => {
    if (error instanceof Refusal) return context.json(error.body, error.status);
    console.error(`[stand-in] ${context.req.method} ${context.req.path}`, error);
    return context.json({ code: 'SYSTEM_ERROR' }, 500);
  });
  return app;
}
