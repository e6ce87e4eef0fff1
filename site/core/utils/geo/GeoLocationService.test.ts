/*
 * Tests the position service with a faked clock and a scripted `getCurrentPosition`. A test queues
 * its answers; the stub gives out one per question, counts the questions, and fails once the queue
 * is empty.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';

/**
 * 'silent' calls neither callback, which leaves the lookup pending.
 */
type Answer = { latitude: number } | 'fails' | 'silent';

let answers: Answer[];
let asked: number;
let service: typeof import('./GeoLocationService').GeoLocationService;

const getCurrentPosition = (found: (position: object) => void, failed: (error: Error) => void) => {
  asked++;
  const answer = answers.shift() ?? 'fails';
  if (answer === 'fails') failed(new Error('no fix'));
  else if (answer !== 'silent') found({ coords: answer });
};

beforeEach(async () => {
  vi.useFakeTimers();
  vi.stubGlobal('navigator', { onLine: true, geolocation: { getCurrentPosition } });
  // The service keeps the time of the last position, the running lookup and the right to retry in
  // module variables, so each test needs a fresh copy of the module.
  vi.resetModules();
  asked = 0;
  service = (await import('./GeoLocationService')).GeoLocationService;
});
afterEach(() => {
  vi.useRealTimers();
  vi.unstubAllGlobals();
});

const latitude = async (position = service.findLocation()) => (await position).coords.latitude;

test('a position serves for two minutes, and longer when no newer one can be had', async () => {
  answers = [{ latitude: 1 }, 'fails', { latitude: 2 }];
  expect([await latitude(), await latitude()]).toEqual([1, 1]);
  expect(asked).toBe(1);
  vi.advanceTimersByTime(120_001);
  // The failed lookup falls back to position 1 without renewing its age, so the next call asks
  // again.
  expect([await latitude(), await latitude()]).toEqual([1, 2]);
});

test('all who wait get the one answer; the first failure of a run is tried again', async () => {
  answers = ['fails', { latitude: 3 }];
  expect(await Promise.all([latitude(), latitude()])).toEqual([3, 3]);
  expect(asked).toBe(2);
});

test('without any position the request fails', async () => {
  // The first failure is used up by the one retry; the second reaches the caller.
  answers = ['fails', 'fails'];
  await expect(service.findLocation()).rejects.toThrow('no fix');
});

test('a request that reports the position is held up for seconds, then takes the old one', async () => {
  answers = [{ latitude: 1 }, 'silent'];
  await service.findLocation();
  vi.advanceTimersByTime(120_001);
  const reported = service.findLocationInTime();
  // The silent lookup never ends, so the wait of three seconds decides the race.
  await vi.advanceTimersByTimeAsync(3000);
  expect((await reported)?.coords.latitude).toBe(1);
});

test('the loop looks every two minutes until it is stopped', async () => {
  answers = [{ latitude: 1 }, { latitude: 2 }];
  await service.start();
  await vi.advanceTimersByTimeAsync(120_000);
  expect(service.currentPosition?.coords.latitude).toBe(2);
  service.stop();
  await vi.advanceTimersByTimeAsync(240_000);
  expect(asked).toBe(2);
});
