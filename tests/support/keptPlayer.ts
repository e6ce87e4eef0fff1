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
    const refreshToken = tokens.find(({ tokenType }) => tokenType === 'REFRESH')?.token;
    const player = { firstName: email.split('@')[0], registrationLevelName };
    await page.addInitScript(
      ([record, token]) => {
        if (sessionStorage.length) return;
        localStorage.setItem('QZMobileApp-keepLoggedIn', 'true');
        localStorage.setItem('QZMobileApp-playerData', record ?? '');
        sessionStorage.setItem('QZMobileApp-refreshToken', token ?? '');
      },
      [JSON.stringify(player), JSON.stringify(refreshToken)],
    );
  };
