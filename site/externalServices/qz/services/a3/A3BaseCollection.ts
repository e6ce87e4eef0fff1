import type { SyncMethod } from 'site/core/framework';
import { BaseCollection } from 'site/core/models/BaseCollection';
import { BaseModel } from 'site/core/models/BaseModel';
import type { SyncOptions } from 'site/core/models/synchronise';
import { type Reply, RequestFailure, withQuery } from 'site/core/utils/http/requests';
import { NativeRequestPlugin } from 'site/core/utils/plugins/NativeRequestPlugin';
import { unlessPlayerHasLeft } from 'site/core/utils/session/whilePlayerStays';
import { A3Session } from './A3Session';

/** A list of the outside promotion service. */
export class A3BaseCollection<Item extends object> extends BaseCollection<BaseModel<Item>> {
  override get model() {
    return BaseModel<Item>;
  }

  override parse({ list = [] }: { list?: Item[] }) {
    return list;
  }

  /** A session that has ended is renewed once. */
  override async syncDelegate(_operation: SyncMethod, { query }: SyncOptions): Promise<Reply> {
    const address = withQuery(this.url(), query);
    try {
      return await read(address);
    } catch (error) {
      if (!(error instanceof RequestFailure)) throw error;
      await A3Session.clearSession();
      return read(address);
    }
  }
}

/** The session that comes with a late answer isn't the next player's. */
async function read(address: string): Promise<Reply> {
  const url = await unlessPlayerHasLeft(withSession(address));
  const reply = await unlessPlayerHasLeft(NativeRequestPlugin.send({ url, anonymous: true }));
  const cookies = reply.headers.get('set-cookie') ?? NativeRequestPlugin.getCookieString(address) ?? '';
  const id = /JSESSIONID=([^;]+)/.exec(cookies)?.[1];
  if (id) A3Session.setJSessionId(id);
  return reply;
}

/** The service takes the token as it is, without percent signs. */
async function withSession(address: string) {
  if (A3Session.isSessionOpen()) return address;
  if (!A3Session.isAuthenticated()) await A3Session.loginOneTime();
  return `${address}${address.includes('?') ? '&' : '?'}token=${A3Session.getA3SSOToken()}`;
}
