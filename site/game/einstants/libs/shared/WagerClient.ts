import { generateUUID } from 'site/core/utils/common/identifiers';
import { isRecord } from 'site/core/utils/http/expectations';
import type { Account, RevealDetails, Wager } from './records';
import { AS_JSON, RequestFailure, requestJson, TIMEOUT } from './request';
import { addFinalSlash, byteLength } from './utilities';

/** Browsers refuse more than 64 KB, of all requests together that are to outlive their page. */
const LARGEST_SURVIVOR = 30_000;
/** In milliseconds, before a request is repeated whose connection has failed though the phone has a network. */
const BREATH = 1000;

type Headers = Record<string, string>;

export interface WagerAddresses {
  urlOVKAccount: string;
  urlOVKReveal: string;
  urlOVKWagerBuy: string;
  urlOVKWagerTry: string;
}

interface Settings extends WagerAddresses {
  /** Of one attempt, in milliseconds. */
  timeout: number;
  /** How often a request without an answer is sent again. */
  retries: number;
  /** Asked at every attempt, with the player's token for the games' servers if there is one. */
  headers(authorization?: Headers): Headers;
}

export interface Purchase {
  price?: number;
  currency?: string;
  spots?: number;
  wagerType: string;
  channel: string;
  subChannel: string;
  lotteryGridNumber?: number | string | null;
  deviceDetails?: unknown;
}

/** No answer came, to the phone or to a gateway on the way. */
const UNANSWERED: RequestFailure['status'][] = [TIMEOUT, 0, 502, 504];

/** The calls to the games' servers, for both controllers. Each throws a `RequestFailure`. */
export class WagerClient {
  /** Every game has its own. */
  apiKey = '';

  constructor(private readonly settings: Settings) {}

  /** The path is the game's version, with its grid number where it has one. */
  getReveal(path: string | number) {
    return this.send<RevealDetails>('GET', this.withKey(this.settings.urlOVKReveal, path));
  }

  getWager(wagerType: string, ticketId: string) {
    return this.sendForTicket('GET', this.wagerAddress(wagerType, ticketId));
  }

  /** All attempts carry one `clientWagerId`, by which the server knows them for one purchase. */
  placeWager(game: RevealDetails, purchase: Purchase) {
    const { price, channel, currency, spots, subChannel, wagerType, lotteryGridNumber, deviceDetails } = purchase;
    const placing = this.sendForTicket('POST', this.wagerAddress(wagerType), {
      revealId: game.id,
      revealVersionId: game.versionId,
      organizationName: game.organizationName,
      productId: game.productId,
      revealName: game.name,
      amount: price,
      channel,
      clientWagerId: generateUUID(),
      currency,
      spots,
      subChannel,
      wagerType,
      lotteryGridNumber,
      deviceDetails,
    });
    return wagerType === 'TRY' ? placing : announced(placing);
  }

  updateWager(wagerType: string, ticketId: string, body: object) {
    return this.send<Wager>('PUT', this.wagerAddress(wagerType, ticketId), body);
  }

  /** With the game's key and token, unless the caller has a query and headers of its own. */
  getAccount(own?: { query: string; headers(): Headers }) {
    const { urlOVKAccount } = this.settings;
    const url = own ? `${addFinalSlash(urlOVKAccount)}?${own.query}` : this.withKey(urlOVKAccount);
    return this.send<Account>('GET', url, undefined, own?.headers);
  }

  private wagerAddress(wagerType: string, ticketId = '') {
    const { urlOVKWagerTry, urlOVKWagerBuy } = this.settings;
    return this.withKey(wagerType === 'TRY' ? urlOVKWagerTry : urlOVKWagerBuy, encodeURIComponent(ticketId));
  }

  private withKey(base: string, path: string | number = '') {
    return `${addFinalSlash(base)}${path}?apikey=${encodeURIComponent(this.apiKey)}`;
  }

  /** A ticket without an id could be played, but never finished. */
  private async sendForTicket(method: string, url: string, body?: object) {
    const wager = await this.send<Wager>(method, url, body);
    if (!wager.externalTransactionId) throw new RequestFailure(200, JSON.stringify(wager));
    return wager;
  }

  private async send<Reply>(method: string, url: string, body?: object, headers = () => this.headers()) {
    const { timeout, retries } = this.settings;
    const text = JSON.stringify(body);
    // A save that has left outlives the frame.
    const keepalive = method === 'PUT' && byteLength(text) < LARGEST_SURVIVOR;
    const init = { method, body: text, credentials: 'include' as const, keepalive };
    for (let left = retries; ; left--) {
      let reply: unknown;
      try {
        reply = await requestJson(url, { ...init, headers: headers() }, timeout);
      } catch (error) {
        const { status } = error as RequestFailure;
        if (!UNANSWERED.includes(status)) throw error;
        if (left <= 0) throw status === 0 ? new RequestFailure(TIMEOUT) : error;
        if (status !== TIMEOUT) await untilConnected(timeout);
        continue;
      }
      if (!isRecord(reply)) throw new RequestFailure(200, JSON.stringify(reply));
      // The platform refuses some purchases inside a successful reply.
      if (reply.status === 'REJECTED') throw new RequestFailure(400, refusalIn(reply));
      return reply as Reply;
    }
  }

  private headers(): Headers {
    const token = localStorage.getItem('accessToken');
    return { ...AS_JSON, ...this.settings.headers(token ? { Authorization: `OAuth ${token}` } : undefined) };
  }
}

/** The app asks when it closes the frame: whoever leaves now may be charged all the same. */
async function announced<Result>(purchase: Promise<Result>): Promise<Result> {
  window.vbq = { ...window.vbq, isBuying: true };
  try {
    return await purchase;
  } finally {
    window.vbq.isBuying = false;
  }
}

/** The phone may be wrong about its network, so that it isn't believed for longer than an attempt takes. */
const untilConnected = (longest: number) =>
  new Promise<void>((resolve) => {
    setTimeout(resolve, navigator.onLine ? BREATH : longest);
    window.addEventListener('online', () => resolve(), { once: true });
  });

/** The reason alone: refusals are searched for words, and the reply repeats all that was sent. */
const refusalIn = ({ error }: Record<string, unknown>) => JSON.stringify(isRecord(error) ? error : {});
