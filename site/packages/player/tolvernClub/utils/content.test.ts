/*
 * Checks how links become web addresses and how long a read of the drawings lasts. The second test
 * shares the module's stored answer across its three steps, so their order counts.
 */
import { useStandIn } from 'standin/testing';
import { expect, onTestFinished, test, vi } from 'vitest';
import { webAddress } from './content';
import { getGLFDraws } from './openDraws';

const standIn = useStandIn();

test.each([
  ['/content/a.png', 'https://site.example/content/a.png'],
  ['https://other.example/a', 'https://other.example/a'],
  ['www.other.example', 'https://www.other.example'],
  ['javascript:alert("http")', undefined],
  ['#', undefined],
  [null, undefined],
])('the link %s leads to %s', (link, address) => {
  expect(webAddress(link, 'https://site.example')).toBe(address);
});

test("Glimmerfold's drawings are read again after ten minutes, and one that closes goes at once", async () => {
  vi.useFakeTimers({ toFake: ['Date'], now: 0 });
  onTestFinished(() => void vi.useRealTimers());
  standIn.answer('/draws', { draws: [{ drawNumber: 1, entryDeadline: 1000 }, { drawNumber: 2 }] });
  const at = async (time: number) => {
    vi.setSystemTime(time);
    return [(await getGLFDraws()).length, standIn.sent.length];
  };
  // At 1000 the deadline hasn't passed. At 1001 it has, without a second request. 700,000 lies
  // over 600,000 past the read at 1000, hence request two.
  expect([await at(1000), await at(1001), await at(700_000)].join(' ')).toBe('2,1 1,1 1,2');
});
