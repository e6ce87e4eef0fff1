/*
 * Checks how long a location proof is reused, when the kit is asked again, and which text belongs
 * to which code. The kit is a mock that numbers its answers, so 'packet 2' means that it was asked
 * a second time.
 */
import { MobileConfig } from 'site/config/MobileConfig';
import type { PhonePlugins } from 'site/core/utils/plugins/phone';
import { texts } from 'site/nls/i18n';
import { afterEach, beforeEach, expect, type Mock, test, vi } from 'vitest';
import { GeoComplyPacketServiceManager } from './GeoComplyPacketServiceManager';

/**
 * The methods can be taken out of the object because they call each other through its name and not
 * through `this`.
 */
const { getGeoPacket, mapGeoComplyErrorMessage } = GeoComplyPacketServiceManager;
const { geocomply } = texts;
let triggerGeolocation: Mock<PhonePlugins['geoComply']['triggerGeolocation']>;

beforeEach(() => {
  // Only the clock is faked, so real timers and promises go on working.
  vi.useFakeTimers({ toFake: ['Date'] });
  MobileConfig.geocomply.enabled = true;
  window.platform = 'Android';
  let packets = 0;
  triggerGeolocation = vi.fn((answer) => answer(`packet ${++packets}`));
  window.plugins = { geoComply: { triggerGeolocation } };
});
afterEach(() => {
  vi.useRealTimers();
  MobileConfig.geocomply.enabled = false;
  window.platform = '';
  window.plugins = undefined;
  // A proof left in storage would serve the next test without asking the kit.
  localStorage.clear();
});

test('a proof serves for twenty minutes, or until another is forced', async () => {
  expect(await getGeoPacket()).toBe('packet 1');
  // 20 × 60 × 1000 milliseconds. The proof still serves at exactly that age, and no longer one
  // millisecond later.
  vi.advanceTimersByTime(1_200_000);
  expect(await getGeoPacket()).toBe('packet 1');
  vi.advanceTimersByTime(1);
  expect(await getGeoPacket()).toBe('packet 2');
  expect(await getGeoPacket(false, true)).toBe('packet 3');
  expect(await getGeoPacket(true)).toBe('');
});

test('a refusal of the kit has its text, and outside the state the old proof goes', async () => {
  await getGeoPacket();
  // The code sits inside a JSON text here and must be unpacked to 'boundary'.
  triggerGeolocation.mockImplementation((_answer, fail) => fail({ code: '{"code":"boundary"}' }));
  await expect(getGeoPacket(false, true)).rejects.toMatchObject({ code: 'boundary', message: geocomply.outOfBoundary });
  // Both entries must be gone, the proof and its time.
  expect(localStorage).toHaveLength(0);
});

test.each([
  [602, [], geocomply.noNetwork.replace('{0}', '602')],
  ['610', [], geocomply.technicalError.replace('{0}', '610')],
  [0, [], geocomply.technicalError.replace('{0}', 'Unknown')],
  ['GEO_COMPLIANCE_DENIED', ['MOCKED_LOCATION', 'PROXY_SERVER'], geocomply.proxy],
  ['GEO_COMPLIANCE_DENIED', ['SOMETHING'], geocomply.technicalError.replace('{0}', 'GEO_COMPLIANCE_DENIED')],
  ['boundary', ['LOCATION_DATA_MISSING'], geocomply.geoComplyBoundaryTypeNoData],
])('the code %s with the fields %j is explained', (code, fields, text) => {
  const fieldErrors = fields.map((field) => ({ code: 'COMPLIANCE_ERROR_CODE', field }));
  expect(mapGeoComplyErrorMessage(code, { fieldErrors })).toBe(text);
});
