/*
 * Hands a POST, its key and the text to sign to the phone's plug-in, and turns the two callbacks
 * into the `Reply` or `RequestFailure` that callers of ordinary requests already handle.
 */
import { data } from 'site/core/utils/http/expectations';
import { accepted, parseBody, type Reply, RequestFailure } from 'site/core/utils/http/requests';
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

  /** Resolves and fails as `requests.send` does. */
  async post({ url, body, headers, signingKey, textToSign }: SignedRequest): Promise<Reply> {
    const phone = phonePlugin('signedRequests');
    if (!phone) throw new Error('This phone signs no requests');
    const request = { url, method: 'POST', headers, expects: data };
    const sent = await new Promise((resolve, reject) =>
      phone.post(url, body, headers, signingKey, textToSign, resolve, (refusal) =>
        reject(new RequestFailure(request, toReply(refusal))),
      ),
    );
    // The plug-in may answer with text or with a value that is already parsed; only text still
    // needs parsing.
    const parsed = typeof sent === 'string' ? parseBody(sent) : sent;
    // A success brings nothing but the body, so a status of 200 and empty headers are filled in to
    // give `accepted` a complete reply.
    return accepted(request, { status: 200, statusText: '', headers: new Headers(), text: '', body: parsed });
  },
};
