import type { Context } from 'hono';
import { getCookie, setCookie } from 'hono/cookie';
import { DAY } from '../data/durations';
import { SAM } from '../data/playerIds';
import { refuse } from '../refuse';
import { ownerOf } from '../tokens';
import type { AddRoutes } from './index';

const SITE = '/kv-symbols';

/** The outside promotion service: it knows players by the platform's sign-on, and then by a cookie of its own. */
export const promotions: AddRoutes = (app, world) => {
  const sessions = new Map<string, string>();

  function playerOf(context: Context): string {
    const known = sessions.get(getCookie(context, 'JSESSIONID') ?? '');
    // The token stands in the address as it is, so that its "+" reads as a blank.
    const token = context.req.query('token')?.replaceAll(' ', '+');
    const player = token ? ownerOf(world, 'refresh', atob(token)) : known;
    if (!player) return refuse(401, 'SC_USER_UNAUTHORIZED');
    if (player !== known) {
      const id = crypto.randomUUID().replaceAll('-', '').toUpperCase();
      sessions.set(id, player);
      setCookie(context, 'JSESSIONID', id, { path: SITE, httpOnly: true });
    }
    return player;
  }

  const day = (days: number) => {
    const time = world.startedAt - days * DAY;
    return { time, text: new Date(time).toLocaleDateString('en-US', { timeZone: 'America/New_York' }) };
  };

  const lists: Record<string, { promotion: string; [field: string]: unknown }[]> = {
    entries: [1, 4, 12].map((days) => ({
      promotion: '12',
      entryDateTime: day(days).time,
      entryDateTimeString: day(days).text,
      closestDrawingDate: day(days - 14).time,
      closestDrawingDateString: day(days - 14).text,
    })),
    coupons: [
      ['C-301', 'Free $2 Scratch-Offs ticket'],
      ['C-288', '$1 off any $5 purchase'],
    ].map(([id, prodDescrip], index) => ({
      promotion: '12',
      id,
      prodDescrip,
      createDateTime: day(3 + 9 * index).time,
      createDateString: day(3 + 9 * index).text,
      expiresDateString: day(9 * index - 27).text,
    })),
    tickets: [
      ['0171000220190150041872990134', 'Tide Pool', 3],
      ['0170800070330470098120337465', 'First Frost', 1],
    ].map(([barcode, gameName, symbolCount], index) => ({
      promotion: '14',
      barcode,
      gameName,
      symbolCount,
      createDateTime: day(2 + 5 * index).time,
      createDateTimeString: day(2 + 5 * index).text,
    })),
  };

  app.get(`${SITE}/api/protected/:list`, (context) => {
    const player = playerOf(context);
    const wanted = context.req.query('promotion');
    const items = lists[context.req.param('list')] ?? refuse(404, 'NOT_FOUND');
    const found = items.filter(({ promotion }) => player === String(SAM) && (!wanted || wanted === promotion));
    return context.json({ list: found.map(({ promotion: _promotion, ...item }) => item) });
  });
};
