import { isOnline } from 'site/core/utils/common/network';
import { data, type Expectation, file, isRecord, noWebPage } from './expectations';

export type QueryValue = string | number | boolean | null | undefined;

export interface RequestSettings {
  url: string;
  method?: string;
  headers?: Record<string, string>;
  query?: Record<string, QueryValue>;
  /** Sent as JSON, or as a form with `form`; a text goes as it is. */
  body?: unknown;
  form?: boolean;
  /** Milliseconds until the request is given up. */
  timeout?: number;
  /** The reply's body as a file instead of text. */
  binary?: boolean;
  /** An earlier reply may answer, as long as its headers allow it. */
  cacheable?: boolean;
  /** Goes without the player's token, whatever its host. */
  anonymous?: boolean;
  /** Works in the background: it neither shows the overlay nor lifts it. Whatever runs by a timer is quiet. */
  quiet?: boolean;
  /** Without it a GET must bring data, and any other request may bring all but a web page. */
  expects?: Expectation;
}

export type Request = RequestSettings & { method: string; headers: Record<string, string> };

/** What came back. Status 0 means: no answer, because of the network or the time-out, or none from the service. */
export interface Reply {
  status: number;
  statusText: string;
  headers: Headers;
  text: string;
  /** The parsed JSON, or the text when it isn't JSON. */
  body: unknown;
}

export class RequestFailure extends Error {
  constructor(
    readonly request: Request,
    readonly reply: Reply,
    /** False when there was no network to send it by. */
    readonly wasSent = true,
  ) {
    super(`${request.method} ${request.url.replace(/\?.*/, '')} answered ${reply.status}`);
  }
}

/** What the app does around every request; each hook is optional. */
export interface RequestHooks {
  beforeSend?(request: Request): void | Promise<void>;
  completed?(request: Request, reply: Reply): void;
  failed?(request: Request, reply: Reply): void;
  /** The last request that wasn't quiet has ended. */
  idle?(): void;
}

const hooks: RequestHooks[] = [];
const pending = new Set<Request>();

export const requests = {
  addHooks(added: RequestHooks) {
    hooks.push(added);
    return () => void hooks.splice(hooks.indexOf(added), 1);
  },

  get pending() {
    return pending.size;
  },

  /** Whether the player waits for one of them. */
  get areAwaited() {
    return [...pending].some(({ quiet }) => !quiet);
  },

  /** Resolves with a reply of 200 to 299 that is what was expected; any other outcome throws a `RequestFailure`. */
  async send(settings: RequestSettings): Promise<Reply> {
    const request: Request = { ...settings, method: settings.method ?? 'GET', headers: { ...settings.headers } };
    pending.add(request);
    try {
      for (const hook of hooks) await hook.beforeSend?.(request);
      if (request.anonymous) delete request.headers.Authorization;
      const canLeave = isOnline();
      const reply = judged(request, await exchange(request));
      for (const hook of hooks) hook.completed?.(request, reply);
      if (isSuccess(reply)) return reply;
      for (const hook of hooks) hook.failed?.(request, reply);
      throw new RequestFailure(request, reply, canLeave || reply.status !== 0);
    } finally {
      pending.delete(request);
      if (!request.quiet && !requests.areAwaited) for (const hook of hooks) hook.idle?.();
    }
  },
};

/**
 * A success that the service can't have sent is no answer: nobody knows whether the request arrived, and nothing of the
 * reply is read or stored.
 */
function judged({ method, binary, expects }: Request, reply: Reply): Reply {
  const isExpected = expects ?? (binary ? file : method === 'GET' ? data : noWebPage);
  return isSuccess(reply) && !isExpected(reply.body, reply.status) ? noAnswer('UnexpectedReply') : reply;
}

/** For requests that the phone carries out: ends them as `requests.send` would. */
export function accepted(request: Request, arrived: Reply): Reply {
  const reply = judged(request, arrived);
  if (isSuccess(reply)) return reply;
  throw new RequestFailure(request, reply);
}

const isSuccess = ({ status }: Reply) => status >= 200 && status < 300;

const noAnswer = (statusText: string): Reply => ({ status: 0, statusText, headers: new Headers(), text: '', body: '' });

export function withQuery(url: string, query: Record<string, QueryValue> = {}): string {
  const pairs = Object.entries(query)
    .filter(([, value]) => value !== undefined)
    .map(([name, value]) => `${encodeURIComponent(name)}=${encodeURIComponent(String(value ?? ''))}`);
  return pairs.length ? `${url}${url.includes('?') ? '&' : '?'}${pairs.join('&')}` : url;
}

/** The browser would follow a piece that is only dots out of its folder: an id from a link then names another service. */
const leavesItsFolder = (url: string) => /(^|[/\\])(\.|%2e){1,2}([/\\]|$)/i.test(url.replace(/[?#].*/s, ''));

async function exchange(request: Request): Promise<Reply> {
  const { method, query, timeout, binary, cacheable } = request;
  // As the service answers for whatever it doesn't know
  if (leavesItsFolder(request.url)) return { ...noAnswer('Not Found'), status: 404 };
  // Outside the net: a fault in building the request is ours, and no missing answer.
  const address = withQuery(request.url, query);
  const settings: RequestInit = {
    method,
    ...bodyOf(request),
    cache: cacheable ? 'default' : 'no-store',
    signal: timeout ? AbortSignal.timeout(timeout) : null,
  };
  try {
    const response = await fetch(address, settings);
    const { status, statusText, headers } = response;
    if (binary && response.ok) return { status, statusText, headers, text: '', body: await response.blob() };
    const text = await response.text();
    return { status, statusText, headers, text, body: parseBody(text) };
  } catch (error) {
    return noAnswer((error as Error).name);
  }
}

function bodyOf({ body, form, headers }: Request): { headers: Record<string, string>; body?: string } {
  if (body === undefined) return { headers };
  const type = form ? 'application/x-www-form-urlencoded' : 'application/json';
  const text = form
    ? String(new URLSearchParams(body as Record<string, string>))
    : typeof body === 'string'
      ? body
      : JSON.stringify(body);
  return { headers: { 'Content-Type': type, ...headers }, body: text };
}

/** A `null` in a list of records is no record, and would cost whoever reads the list all the others. */
function withoutGaps(value: unknown) {
  const isOfRecords = Array.isArray(value) && value.every((entry) => entry === null || isRecord(entry));
  return isOfRecords ? value.filter(isRecord) : value;
}

export function parseBody(text: string): unknown {
  try {
    const body = JSON.parse(text);
    if (!isRecord(body)) return withoutGaps(body);
    // Only the reply's own lists, since deeper in a place may count. So does that of a single draw's prize tier.
    for (const key of Object.keys(body)) if (key !== 'prizeTiers') body[key] = withoutGaps(body[key]);
    return body;
  } catch {
    return text;
  }
}
