/*
 * Signs a player in over the login API, outside the app, and plants the tokens in web storage with
 * an init script. The outer call picks the player, and the function it gives does the work on a
 * page. That must run before the page navigates, since init scripts act only on later loads.
 */
import type { Page } from 'playwright-core';
import { inject } from 'vitest';

interface KeptPlayer {
  email?: string;
  password?: string;
  registrationLevelName?: 'light' | 'full' | 'anonymous';
}

/** Lets the app find a player who stayed signed in since an earlier run; for `prepare` of a visit. */
export const keptPlayer =
  ({ email = 'sam@example.com', password = 'Lottery1', registrationLevelName = 'full' }: KeptPlayer = {}) =>
  async (page: Page) => {
    const credentials = { USERNAME: email, PASSWORD: password };
    const reply = await page.request.post(`${inject('address')}/api/v1/oauth/login`, {
      data: { resourceOwnerCredentials: credentials },
    });
    const tokens: { tokenType: string; token: string }[] = await reply.json();
    // A token type missing from the reply gives an empty string, not an error here.
    const tokenOf = (type: string) => tokens.find(({ tokenType }) => tokenType === type)?.token ?? '';
    const accessToken = tokenOf('OAuth');
    const stored = {
      QZaccessToken: accessToken,
      'QZMobileApp-playerData': JSON.stringify({ firstName: email.split('@')[0], registrationLevelName }),
      'QZMobileApp-sessionTimeout': `${Date.now() + 7_200_000}`,
      'QZMobileApp-keepLoggedIn': 'true',
    };
    const held = JSON.stringify({ token: tokenOf('REFRESH'), accessToken, since: Date.now() });
    await page.addInitScript(
      ([stored, held]) => {
        // The script runs again on each load; session storage outlives a reload, so tokens the app
        // has since changed aren't overwritten.
        if (sessionStorage.length) return;
        for (const [key, value] of Object.entries(stored)) localStorage.setItem(key, value);
        sessionStorage.setItem('QZMobileApp-refreshToken', held);
      },
      [stored, held] as const,
    );
  };
