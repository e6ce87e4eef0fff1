/*
 * Runs `loader` against a fake clock and a fake `fetch` to check when the overlay goes. Each test
 * starts requests or other work, moves the clock with `after` and reads the document. The loader's
 * state outlives a test, so the hooks drain it.
 */
import { AjaxInit } from 'site/core/bootstrap/AjaxInit';
import { requests } from 'site/core/utils/http/requests';
import { MessageBus } from 'site/core/utils/messages/MessageBus';
import { asPayment } from 'site/core/utils/session/payment';
import { afterEach, beforeAll, beforeEach, expect, test, vi } from 'vitest';
import { loader, whileWaiting } from './Loader';

/**
 * An overlay that is ending still counts, until its timer removes it.
 */
const isCovered = () => Boolean(document.querySelector('[data-qz-selector=loader]'));
const send = (takes: number, quiet = false) => void requests.send({ url: `/${takes}`, quiet });
const after = (time: number) => vi.advanceTimersByTimeAsync(time).then(isCovered);

beforeAll(() => AjaxInit.initialize());
beforeEach(() => {
  vi.useFakeTimers();
  vi.stubGlobal('fetch', async (url: string) => {
    await new Promise((resolve) => setTimeout(resolve, Number(url.slice(1))));
    return { status: 200, text: async () => '[]' };
  });
});
afterEach(async () => {
  loader('hide');
  // Ends requests of up to 20 seconds while the clock is still fake.
  await vi.runAllTimersAsync();
  vi.useRealTimers();
  vi.unstubAllGlobals();
});

test('a quiet request neither shows the overlay nor keeps it up', async () => {
  send(20_000, true);
  expect(await after(500)).toBe(false);
  send(500);
  // The request ends at 500 and the overlay goes 100 later, so 400 is covered and 800 isn't.
  expect([await after(400), await after(400)]).toEqual([true, false]);
});

test.each([
  ['a request', () => send(20_000), false],
  ['a payment', () => void asPayment(() => whileWaiting(new Promise(() => {}))), true],
])(
  'a page that is ready is free soon, whatever an earlier one waits for; %s covers it on: %s',
  async (_name, wait, covers) => {
    wait();
    MessageBus.publish(MessageBus.EVENTS.CONTENT_SHOWN);
    // With a request awaited, hiding waits 2500: covered at 2000, free at 3000.
    expect([await after(2000), await after(1000)]).toEqual([true, covers]);
  },
);

test.each([
  ['a slow request', () => send(20_000)],
  ['other work', () => loader('show')],
])('a quiet request does not lift the overlay of %s', async (_name, wait) => {
  wait();
  send(100, true);
  expect(await after(10_000)).toBe(true);
});
