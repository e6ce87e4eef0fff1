import { parseBody, type Reply, RequestFailure } from 'site/core/utils/http/requests';
import { toReply } from './NativeRequestPlugin';
import { phonePlugin } from './phone';

export interface SignedRequest {
  url: string;
  body: object;
  headers: Record<string, string>;
  signingKey: string;
  textToSign: string;
}

/** Requests that the phone's shell signs and sends; the web view can't. */
export const SignedRequestPlugin = {
  isAvailable: () => Boolean(phonePlugin('signedRequests')),

  /** Resolves and fails as `requests.send` does; a reply that is no JSON counts as a failure. */
  post({ url, body, headers, signingKey, textToSign }: SignedRequest): Promise<Reply> {
    return new Promise((resolve, reject) => {
      const fail = (reply: Reply) => reject(new RequestFailure({ url, method: 'POST', headers }, reply));
      const take = (data: unknown) => {
        const parsed = typeof data === 'string' ? parseBody(data) : data;
        const reply = { status: 200, statusText: '', headers: new Headers(), text: '', body: parsed };
        if (parsed && typeof parsed === 'object') resolve(reply);
        else fail(reply);
      };
      const phone = phonePlugin('signedRequests');
      if (phone) phone.post(url, body, headers, signingKey, textToSign, take, (reply) => fail(toReply(reply)));
      else reject(new Error('This phone signs no requests'));
    });
  },
};
