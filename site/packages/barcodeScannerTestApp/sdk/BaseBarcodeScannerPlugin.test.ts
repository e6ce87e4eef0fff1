/*
 * Tests the start and the time limit that the kits share, through `StripewisePlugin` and a
 * hand-made kit. The kit's `open` only keeps its callback in `answer`, so a test decides when a
 * scan ends and with what. Platform, plug-ins and black list are set anew before each test.
 */
import { DeviceBlackList } from 'site/core/utils/plugins/DeviceBlackList';
import type { PhonePlugins } from 'site/core/utils/plugins/phone';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { StripewisePlugin } from './StripewisePlugin';

type Kit = PhonePlugins['stripewiseKit'];
let kit: Kit;
let answer: Parameters<Kit['open']>[0];
let sdk: StripewisePlugin;

beforeEach(() => {
  // Closing answers with null, which the plug-in takes for a cancel. The timeout test relies on
  // this to show that "TIMEOUT" was rejected first.
  kit = {
    activate: (activated) => activated(),
    open(given) {
      answer = given;
    },
    close: vi.fn(() => answer(null)),
  };
  window.platform = 'Android';
  window.plugins = { stripewiseKit: kit, device: { platform: 'Android', version: '14' } as PhonePlugins['device'] };
  // An empty list blocks no phone, so a test must arrange its own refusal.
  DeviceBlackList.initialize(async () => []);
  sdk = new StripewisePlugin();
});

afterEach(() => {
  vi.useRealTimers();
  vi.restoreAllMocks();
  window.platform = '';
  delete window.plugins;
});

/**
 * The failure this causes is in no message table, hence the "unknown error" expected below.
 */
const refusing = { request: (_names: string[], told: (reply: object) => void) => told({ hasPermission: false }) };

test.each<[string, () => unknown, RegExp]>([
  ['no plug-in', () => delete window.plugins?.stripewiseKit, /plug-in .* missing/],
  ['no network', () => vi.spyOn(navigator, 'onLine', 'get').mockReturnValue(false), /^NO_NETWORK_CONNECTION$/],
  ['a listed phone', () => DeviceBlackList.initialize(async () => [{ features: [sdk.featureName] }]), /unsupported/],
  ['no black list', () => DeviceBlackList.initialize(() => Promise.reject(new Error('down'))), /unsupported/],
  ['no permission', () => Object.assign(window.plugins!, { permissions: refusing }), /unknown error/],
])('with %s the kit does not start, and scans nothing', async (_name, arrange, message) => {
  arrange();
  // A start that succeeds gives undefined here, and `toMatch` fails on that.
  expect(await sdk.initializePlugin().catch((failure) => sdk.getErrorMessage(failure))).toMatch(message);
  await expect(sdk.scan()).rejects.toBe('NOT_INITIALIZED');
});

test('a scan has ten seconds; then the scanner is closed, and that is no cancel', async () => {
  await sdk.initializePlugin();
  // Must come before `scan`, so that its timeout is set on the fake clock.
  vi.useFakeTimers();
  const inTime = sdk.scan();
  await vi.advanceTimersByTimeAsync(9999);
  answer({ symbology: 'ITF', data: '0412' });
  expect(await inTime).toEqual({ type: 'ITF', code: '0412' });

  // Caught at once, since the rejection comes while the clock is being advanced, before `late` is
  // awaited.
  const late = sdk.scan().catch((failure) => failure);
  await vi.advanceTimersByTimeAsync(9999);
  expect(kit.close).not.toHaveBeenCalled();
  await vi.advanceTimersByTimeAsync(1);
  expect(await late).toBe('TIMEOUT');
  expect(kit.close).toHaveBeenCalledOnce();
});
