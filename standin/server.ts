import { Hono } from 'hono';
import { getCookie } from 'hono/cookie';
import { addPastPurchases } from './data/pastPurchases';
import { refusals } from './refusals';
import { Refusal } from './refuse';
import { routes } from './routes';
import { createWorld } from './world';

/** What the stand-in answers; every other path belongs to the app's own files. */
export const isServicePath = (path: string) =>
  /^\/(api|content|webchat|session-check|stand-in|kv-symbols)(\/|$)|\/appLaunchData\.json$/.test(path);

/**
 * The lottery's services, as far as the app asks them, over data that begins the same at every start. A visitor who
 * brings the cookie "world" has a world alone, so that browser tests don't disturb each other.
 */
export function createStandIn() {
  const worlds = new Map<string, Hono>();
  return new Hono().all('*', (context) => {
    const name = getCookie(context, 'world') ?? '';
    const services = worlds.get(name) ?? createServices();
    worlds.set(name, services);
    return services.fetch(context.req.raw, context.env);
  });
}

function createServices() {
  const app = new Hono();
  const world = createWorld();
  addPastPurchases(world);
  refusals(app, world);
  for (const add of routes) add(app, world);
  app.notFound((context) => context.json({ code: 'NOT_FOUND', errors: [{ code: 'NOT_FOUND' }] }, 404));
  app.onError((error, context) => {
    if (error instanceof Refusal) return context.json(error.body, error.status);
    console.error(`[stand-in] ${context.req.method} ${context.req.path}`, error);
    return context.json({ code: 'SYSTEM_ERROR' }, 500);
  });
  return app;
}
