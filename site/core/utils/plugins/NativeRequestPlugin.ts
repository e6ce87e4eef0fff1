import { isMobilePlatform } from 'site/core/utils/common/platform';
import {
  accepted,
  parseBody,
  type Reply,
  RequestFailure,
  type RequestSettings,
  requests,
  withQuery,
} from 'site/core/utils/http/requests';
import { phonePlugin } from './phone';
import type { NativeReply } from './types/network';

const native = () => (isMobilePlatform() ? phonePlugin('webRequests') : undefined);

/** Requests that the phone makes in the web view's place, with cookies of its own; in a browser, ordinary ones. */
export const NativeRequestPlugin = {
  /** Resolves and fails as `requests.send` does. */
  async send(settings: RequestSettings): Promise<Reply> {
    const phone = native();
    if (!phone) return requests.send(settings);
    const { method = 'GET', headers = {}, body } = settings;
    const url = withQuery(settings.url, settings.query);
    const send = phone[method.toLowerCase() as 'get' | 'post' | 'put' | 'delete'];
    const request = { ...settings, url, method, headers };
    const reply = await new Promise<NativeReply>((resolve, reject) =>
      send(url, body, headers, resolve, (refusal) => reject(new RequestFailure(request, toReply(refusal)))),
    );
    return accepted(request, toReply(reply));
  },

  removeCookies: (url: string) =>
    new Promise<void>((resolve) => {
      const phone = native();
      if (phone) phone.removeCookies(url, resolve);
      else resolve();
    }),

  /** What the phone holds for the address, as "name=value" pairs. */
  getCookieString: (url: string) => native()?.getCookieString(url),
};

/** The phone hands a refusal's body over as its error. */
export function toReply({ status, data, error = '', headers }: NativeReply): Reply {
  const text = data ?? error;
  return { status, statusText: error, headers: new Headers(headers), text, body: parseBody(text) };
}
