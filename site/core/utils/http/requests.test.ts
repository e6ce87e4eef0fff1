/*
 * Tests the sending of requests and the reading of replies, with a stubbed `fetch` in place of the
 * network. The tests look at what hooks may change and in which order they are called, at the
 * status a caller gets, and at the parsed body. Hooks live in a list shared by the whole module,
 * so a test that adds some removes them again before the next one runs.
 */
import { afterEach, expect, test, vi } from 'vitest';
import { parseBody, type RequestFailure, requests, withQuery } from './requests';

afterEach(() => vi.unstubAllGlobals());

test('hooks see every request, its outcome, and the moment when nothing is pending', async () => {
  const seen: string[] = [];
  const remove = requests.addHooks({
    beforeSend: (request) => {
      request.headers.Authorization = 'OAuth token';
    },
    completed: (_request, reply) => seen.push(`completed ${reply.status}`),
    failed: (_request, reply) => seen.push(`failed ${reply.status}`),
    idle: () => seen.push('idle'),
  });
  // Makes a new Response for each call, since a body can be read only once.
  const fetch = vi.fn(async (url: string) => new Response('{"code":12}', { status: url.includes('bad') ? 400 : 200 }));
  vi.stubGlobal('fetch', fetch);

  // Both are pending together, so `idle` comes only once, after the second has ended.
  const [good, bad] = await Promise.allSettled([
    requests.send({ url: '/good', body: { a: 1 } }),
    requests.send({ url: '/bad' }),
  ]);
  remove();

  expect(good).toMatchObject({ value: { status: 200, body: { code: 12 } } });
  expect((bad as PromiseRejectedResult).reason.reply).toMatchObject({ status: 400, body: { code: 12 } });
  expect(fetch.mock.calls[0]).toMatchObject(['/good', { headers: { Authorization: 'OAuth token' }, body: '{"a":1}' }]);
  // `completed` reports the 400 as well; `failed` follows it.
  expect(seen).toEqual(['completed 200', 'completed 400', 'failed 400', 'idle']);
});

test('an anonymous request carries no token, whatever a hook gives it', async () => {
  const remove = requests.addHooks({
    beforeSend: ({ headers }) => {
      headers.Authorization = 'OAuth token';
    },
  });
  const fetch = vi.fn(async (_url: string, _init: RequestInit) => new Response('[]'));
  vi.stubGlobal('fetch', fetch);
  await requests.send({ url: '/content', anonymous: true });
  remove();
  // The token is deleted after the hooks have run; without a body no Content-Type is added either.
  expect(fetch.mock.calls[0]?.[1].headers).toEqual({});
});

test('no answer in time is a failure with status 0', async () => {
  // Never answers by itself: it rejects only on abort, with the signal's own reason, whose name
  // ends up as `statusText`.
  vi.stubGlobal(
    'fetch',
    (_url: string, { signal }: RequestInit) =>
      new Promise((_resolve, reject) => signal?.addEventListener('abort', () => reject(signal.reason))),
  );
  const failure: RequestFailure = await requests.send({ url: '/slow', timeout: 5 }).catch((error) => error);
  expect(failure.reply).toMatchObject({ status: 0, statusText: 'TimeoutError' });
});

test.each([
  ['/api/v1/gifts/..', 404],
  ['/api/v1/gifts/%2E./accept?code=1', 404],
  ['https://x.example/gifts/./a', 404],
  ['/api/v1/gifts/a..b/...?next=/../x', 200],
])('an id of dots leads to no other address: %s', async (url, status) => {
  const fetch = vi.fn(async () => new Response('{}'));
  vi.stubGlobal('fetch', fetch);
  const reply = await requests.send({ url }).catch((failure: RequestFailure) => failure.reply);
  expect(reply.status).toBe(status);
  // The 404 is made before anything is sent. Only whole pieces of one or two dots count: 'a..b'
  // and '...' pass, and the query isn't looked at.
  expect(fetch).toHaveBeenCalledTimes(status === 200 ? 1 : 0);
});

test('query values are encoded; absent ones are left out, empty ones stay', () => {
  expect(withQuery('/draws?size=1', { game: 'Pick 3&4', page: undefined, order: null })).toBe(
    '/draws?size=1&game=Pick%203%264&order=',
  );
});

// A list that also holds something other than records and nulls, such as the numbers, keeps its
// nulls, as do `prizeTiers` and lists deeper down.
test.each([
  ['[null, {"a":1}]', [{ a: 1 }]],
  ['{"list":[{"a":1},null],"none":null}', { list: [{ a: 1 }], none: null }],
  // The second prize must not become the first.
  ['{"draws":[{"prizeTiers":[null,{"id":2}]}]}', { draws: [{ prizeTiers: [null, { id: 2 }] }] }],
  ['{"prizeTiers":[null,{"id":2}]}', { prizeTiers: [null, { id: 2 }] }],
  ['{"numbers":[4,null,9]}', { numbers: [4, null, 9] }],
])('a gap is closed in the reply’s own lists of records, and nowhere else: %s', (text, read) => {
  expect(parseBody(text)).toEqual(read);
});
