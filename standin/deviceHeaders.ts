import type { Context } from 'hono';
import { getCookie } from 'hono/cookie';
import { refuse } from './refuse';

/** By the cookie with which the browser or the phone notes that it can tell this of itself. */
const HEADERS = { located: 'X-Reported-Location', profiled: 'X-GEO-TOKEN' };

/** For each purchase: what the device can tell of itself comes along. */
export function requireDeviceHeaders(context: Context) {
  for (const [cookie, header] of Object.entries(HEADERS))
    if (getCookie(context, cookie) && !context.req.header(header)) refuse(400, 'GEO_COMPLIANCE_DEVICE_AUTH_FAILED');
}
