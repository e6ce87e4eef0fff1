/*
 * Runs the refresh token through keeping, reading and forgetting against a fake of the phone's
 * secure storage. The fake answers through callbacks from a map, and a flag makes it refuse
 * writes.
 */
import type { PhonePlugins } from 'site/core/utils/plugins/phone';
import { expect, test, vi } from 'vitest';

const held = new Map<string, string>();
let isFull = false;

class SecureStorage {
  constructor(opened: () => void) {
    opened();
  }
  get(found: (value: string) => void, missing: (error: unknown) => void, key: string) {
    const value = held.get(key);
    value === undefined ? missing('no such key') : found(value);
  }
  set(kept: () => void, failed: (error: unknown) => void, key: string, value: string) {
    // A refused write leaves the old value in the map, so 'first' is still there when 'second'
    // fails.
    if (isFull) return failed('full');
    held.set(key, value);
    kept();
  }
  remove(removed: () => void, _failed: unknown, key: string) {
    held.delete(key);
    removed();
  }
}

test('the phone keeps the refresh token beyond the run; one that it refuses serves this run, in place of the old', async () => {
  // The opened storage is remembered from its first use, so the plugin has to be in place before
  // the first `keep`.
  window.plugins = { SecureStorage } as unknown as Partial<PhonePlugins>;
  const { refreshTokens } = await import('./refreshTokens');
  await refreshTokens.keep('first');
  expect([...held.values()]).toEqual(['first']);
  expect(sessionStorage).toHaveLength(0);

  vi.spyOn(console, 'warn').mockImplementation(() => {});
  isFull = true;
  await refreshTokens.keep('second');
  // The map still holds 'first'; the copy in session storage is read before it.
  expect(await refreshTokens.read()).toBe('second');

  await refreshTokens.forget();
  // Both places must be emptied: with only the run's copy gone, `read` would fall back to 'first'.
  expect(await refreshTokens.read()).toBeUndefined();
  expect(held.size).toBe(0);
});
