import { SECOND } from 'site/config/durations';
import { MobileConfig } from 'site/config/MobileConfig';
import { listWith } from 'site/core/utils/http/expectations';
import { requests } from 'site/core/utils/http/requests';
import type { OAuthToken } from 'site/core/utils/session/OAuthToken';
import { persistent } from 'site/core/utils/storage/storage';

// The frame of a running game reads and renews the same tokens, so they lie in storage as plain text.
const ACCESS_TOKEN = 'accessToken';
const REFRESH_TOKEN = 'refreshToken';
const REFRESH_PERIOD = 'accessTokenRefreshPeriod';

/** A timer that is set to more goes off at once. */
const LONGEST_TIMER = 2 ** 31 - 1;

/** Signs a player on at the e-instant servers of one host, and renews the tokens before they end. */
export class OAuthSession {
  private isReady = false;
  /** Grows with every logout: what was asked for before it no longer counts. */
  private age = 0;
  private renewal: ReturnType<typeof setTimeout> | undefined;

  constructor(
    private readonly host: string,
    private readonly siteId: string,
  ) {
    window.addEventListener('storage', ({ key, newValue }) => {
      if (this.isReady && key === REFRESH_PERIOD && newValue) this.schedule(newValue);
    });
  }

  /** Takes a single-sign-on token, or "anonymous". */
  async login(token: string) {
    const resourceOwnerCredentials = { siteId: this.siteId, token };
    await this.take('POST', 'login', { siteId: MobileConfig.einstantsSiteId, resourceOwnerCredentials });
  }

  logout() {
    clearTimeout(this.renewal);
    this.isReady = false;
    this.age++;
  }

  /** Nothing once its life is over: while the phone sleeps, nobody renews it. */
  accessToken() {
    const [from = 0, to = 0] = periodOf(persistent.getText(REFRESH_PERIOD));
    const isOver = Date.now() >= to + (to - from);
    return (this.isReady && !isOver && persistent.getText(ACCESS_TOKEN)) || undefined;
  }

  private async renew() {
    const { age } = this;
    try {
      await this.take('PUT', 'self/tokens', { token: persistent.getText(REFRESH_TOKEN) });
    } catch (error) {
      console.warn('[OAuthSession] not renewed', error);
      if (age === this.age) this.isReady = false;
    }
  }

  private async take(method: string, path: string, fields: object) {
    const { age } = this;
    const sentAt = Date.now();
    const reply = await requests.send({
      url: `${this.host}/api/v1/oauth/${path}`,
      method,
      headers: { Accept: 'application/json', 'x-site-id': String(MobileConfig['x-site-id']) },
      body: { ...fields, clientId: MobileConfig.einstantsClientId },
      quiet: true,
      expects: listWith('token'),
    });
    if (age !== this.age) throw new Error('Signed out meanwhile');
    for (const { tokenType, token, tokenParams } of reply.body as OAuthToken[]) {
      if (tokenType === 'REFRESH') persistent.setText(REFRESH_TOKEN, token);
      if (tokenType !== 'OAuth') continue;
      persistent.setText(ACCESS_TOKEN, token);
      const third = (Number(tokenParams?.expiresIn) * SECOND) / 3;
      persistent.setText(REFRESH_PERIOD, `${sentAt + third}-${sentAt + 2 * third}`);
    }
    this.isReady = true;
    this.schedule(persistent.getText(REFRESH_PERIOD) ?? '');
  }

  /** At a random time of the period, so that a game's frame and the app seldom renew together. */
  private schedule(period: string) {
    const [from = 0, to = 0] = periodOf(period);
    const wait = from + Math.random() * (to - from) - Date.now();
    clearTimeout(this.renewal);
    this.renewal = setTimeout(() => this.renew(), Math.min(Math.max(wait, SECOND), LONGEST_TIMER));
  }
}

/** The second third of a token's life, in milliseconds of the clock. */
const periodOf = (text: string | undefined) => (text ?? '').split('-').map(Number);
