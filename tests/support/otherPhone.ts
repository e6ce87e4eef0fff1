import type { Page } from 'playwright-core';
import { inject } from 'vitest';

/** Sam, or somebody else, on another phone: reads and changes what the platform keeps in this page's world. */
export async function onOtherPhone(page: Page, email = 'sam@example.com') {
  const api = `${inject('address')}/api`;
  const data = { resourceOwnerCredentials: { USERNAME: email, PASSWORD: 'Lottery1' } };
  const [{ token }] = await (await page.request.post(`${api}/v1/oauth/login`, { data })).json();
  const headers = { Authorization: `OAuth ${token}` };
  return {
    read: async (path: string) => (await page.request.get(`${api}/${path}`, { headers })).json(),
    send: (method: 'PUT' | 'POST' | 'DELETE', path: string, data?: object) =>
      page.request.fetch(`${api}/${path}`, { method, headers, data }),
  };
}
