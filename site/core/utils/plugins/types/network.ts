import type { Answer } from './answers';

/** Requests that the phone makes in the place of the web view. */
export interface NetworkPlugins {
  webRequests: {
    get: NativeRequest;
    post: NativeRequest;
    put: NativeRequest;
    delete: NativeRequest;
    removeCookies(url: string, done: Answer): void;
    getCookieString(url: string): string;
  };
  /** Signs a text with the key and sends the signature along with the request; the body goes as JSON. */
  signedRequests: {
    post(
      url: string,
      body: object,
      headers: Record<string, string>,
      signingKey: string,
      textToSign: string,
      success: Answer<unknown>,
      failure: Answer<NativeReply>,
    ): void;
  };
}

/** The reply of a request that the phone itself makes. */
export interface NativeReply {
  status: number;
  data?: string;
  error?: string;
  url: string;
  headers: Record<string, string>;
}

type NativeRequest = (
  url: string,
  data: unknown,
  headers: Record<string, string>,
  success: Answer<NativeReply>,
  failure: Answer<NativeReply>,
) => void;
