import { Hono } from 'hono';
import { routes } from './routes';
import { createWorld } from './world';

/** What the stand-in answers; every other path belongs to the app's own files. */
export const isServicePath = (path: string) =>
  /^\/(api|content|webchat|session-check|stand-in|kv-symbols)(\/|$)/.test(path);

/** The lottery's services, as far as the app asks them, over data that begins the same at every start. */
export function createStandIn() {
  const app = new Hono();
  const world = createWorld();
  for (const add of routes) add(app, world);
  app.notFound((context) => context.json({ code: 'NOT_FOUND', errors: [{ code: 'NOT_FOUND' }] }, 404));
  return app;
}
