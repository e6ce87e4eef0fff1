import { type Request as AppRequest, requests } from 'site/core/utils/http/requests';
import { afterEach, beforeEach, vi } from 'vitest';
import type { OrderedRefusal } from './refusals';
import { createStandIn } from './server';
import type { ClockMove, Time } from './timeTravel';

interface SentRequest {
  method: string;
  path: string;
  query: Record<string, string>;
  headers: Headers;
  body: any;
}

/** Each test of the file talks to a stand-in of its own in place of the network. */
export function useStandIn() {
  let standIn: ReturnType<typeof createStandIn>;
  let sent: SentRequest[];
  let accessToken: string | undefined;
  let removeHooks: () => void;
  const answers = new Map<string, { body: unknown; status: number }>();

  const carryToken = ({ headers, anonymous }: AppRequest) => {
    if (accessToken && !anonymous) headers.Authorization ??= `OAuth ${accessToken}`;
  };

  async function fetchHere(address: string, { signal: _signal, ...init }: RequestInit = {}) {
    const request = new Request(new URL(address, 'http://localhost'), init);
    const { pathname, searchParams } = new URL(request.url);
    const text = await request.clone().text();
    const body = /^[[{"]/.test(text) ? JSON.parse(text) : text;
    sent.push({
      method: request.method,
      path: pathname,
      query: Object.fromEntries(searchParams),
      headers: request.headers,
      body,
    });
    const [, forced] = [...answers].find(([path]) => request.url.includes(path)) ?? [];
    if (forced) return Response.json(forced.body, { status: forced.status });
    const reply = await standIn.fetch(request);
    if (reply.headers.has('X-No-Answer')) throw new TypeError('Failed to fetch');
    return reply;
  }

  const order = (method: string, path: string, values: object) =>
    standIn.fetch(new Request(`http://localhost/stand-in/${path}`, { method, body: JSON.stringify(values) }));

  beforeEach(() => {
    standIn = createStandIn();
    sent = [];
    accessToken = undefined;
    removeHooks = requests.addHooks({ beforeSend: carryToken });
    vi.stubGlobal('fetch', fetchHere);
  });
  afterEach(() => {
    removeHooks();
    answers.clear();
    vi.unstubAllGlobals();
    localStorage.clear();
    sessionStorage.clear();
  });

  return {
    /** Every request of the test so far, the sign-in below left out. */
    get sent() {
      return sent;
    },

    /** Gives the token that the player's requests then carry. */
    async signIn(userName = 'sam@example.com'): Promise<string> {
      const body = JSON.stringify({ resourceOwnerCredentials: { USERNAME: userName, PASSWORD: 'Lottery1' } });
      const reply = await standIn.fetch(new Request('http://localhost/api/v1/oauth/login', { method: 'POST', body }));
      const [{ token } = { token: '' }] = (await reply.json()) as { token: string }[];
      accessToken = token;
      return token;
    },

    /** Puts a reply in the place of the stand-in's own, for every address that holds the path; none takes it back. */
    answer(path: string, body?: unknown, status = 200) {
      if (body === undefined) answers.delete(path);
      else answers.set(path, { body, status });
    },

    /** Makes calls fail, as the page "/stand-in" does. */
    refuse: (refusal: OrderedRefusal) => order('POST', 'refusals', refusal),

    /** Begins the world anew at this time; so it comes before a sign-in. */
    setClock: (time: Time) => order('PUT', 'clock', { time }),

    /** Lets time pass for the stand-in; the token of a sign-in holds for two hours of it. */
    moveClock: (move: ClockMove) => order('POST', 'clock', move),
  };
}
