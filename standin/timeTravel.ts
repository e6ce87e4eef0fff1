import type { Hono } from 'hono';
import { refuse } from './refuse';
import type { World } from './world';

/** Milliseconds since 1970, or a text such as "2026-07-04T22:50:00-04:00". */
export type Time = number | string;

/** Time passes, and what has happened in the world stays. */
export type ClockMove = { by: number } | { to: Time };

/**
 * `PUT /stand-in/clock` with `{ time }` begins the world anew at that time, or at the machine's without one, since its
 * data is made for the moment of its start. `POST` with a `ClockMove` lets time pass.
 */
export function timeTravel(app: Hono, { clock }: World, beginAnew: (time?: number) => World) {
  app.get('/stand-in/clock', (context) => context.json({ now: clock.now() }));
  app.put('/stand-in/clock', async (context) => {
    const { time }: { time?: Time } = await context.req.json();
    return context.json({ now: beginAnew(time === undefined ? undefined : readTime(time)).clock.now() });
  });
  app.post('/stand-in/clock', async (context) => {
    const move: ClockMove = await context.req.json();
    const by = 'by' in move ? Number(move.by) : readTime(move.to) - clock.now();
    clock.moveBy(Number.isFinite(by) ? by : refuse(400, 'A move is a number of milliseconds'));
    return context.json({ now: clock.now() });
  });
}

function readTime(time: Time) {
  const read = new Date(time).getTime();
  return Number.isNaN(read) ? refuse(400, 'A time reads like 2026-07-04T22:50:00-04:00') : read;
}
