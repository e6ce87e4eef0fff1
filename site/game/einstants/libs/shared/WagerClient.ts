import { generateUUID } from 'site/core/utils/common/identifiers';
import { isRecord } from 'site/core/utils/http/expectations';
import type { Account, RevealDetails, Wager } from './records';
import { AS_JSON, RequestFailure, requestJson, TIMEOUT } from './request';
import { addFinalSlash } from './utilities';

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
  /** How often a request that has timed out is sent again. */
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

  /** The repeats after a time-out carry one `clientWagerId`, by which the server knows them for one purchase. */
  placeWager(game: RevealDetails, purchase: Purchase) {
    const { price, channel, currency, spots, subChannel, wagerType, lotteryGridNumber, deviceDetails } = purchase;
    return this.sendForTicket('POST', this.wagerAddress(wagerType), {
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
    // A save that has left outlives the frame.
    const init = { method, body: JSON.stringify(body), credentials: 'include' as const, keepalive: method === 'PUT' };
    for (let left = retries; ; left--) {
      let reply: unknown;
      try {
        reply = await requestJson(url, { ...init, headers: headers() }, timeout);
      } catch (error) {
        const { status } = error as RequestFailure;
        if (status === TIMEOUT && left > 0) continue;
        throw status === 0 ? new RequestFailure(TIMEOUT) : error;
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

/** The reason alone: refusals are searched for words, and the reply repeats all that was sent. */
const refusalIn = ({ error }: Record<string, unknown>) => JSON.stringify(isRecord(error) ? error : {});
