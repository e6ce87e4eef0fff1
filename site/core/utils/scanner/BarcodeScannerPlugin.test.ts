/*
 * Runs `BarcodeScannerPlugin.scan` down to a fake `scannerKit`, whose presence makes the plug-in
 * choose the camera kit. The fake keeps the settings it was handed in `given` and answers with
 * `result`, so a test sets the one and inspects the other. `beforeEach` renews both, along with
 * the device rules, settings and plug-ins that single tests replace.
 */
import { DeviceBlackList } from 'site/core/utils/plugins/DeviceBlackList';
import type { KitResult, KitSettings } from 'site/core/utils/plugins/types/camera';
import { texts } from 'site/nls/i18n';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { BarcodeScannerPlugin } from './BarcodeScannerPlugin';
import { Symbology } from './Symbology';
import { scannerSettings } from './scannerSettings';

let given: KitSettings | undefined;
let result: KitResult;

const onPhone = (platform: string, plugins: Window['plugins']) => {
  vi.stubGlobal('platform', platform);
  // Adds to the plug-ins that `beforeEach` set up, so the scanner kit stays in place beside the
  // new one.
  Object.assign(window.plugins ?? {}, plugins);
};

beforeEach(() => {
  given = undefined;
  result = { status: 'OK', text: '0412', format: 'ITF' };
  DeviceBlackList.initialize(async () => []);
  // A plain assignment, which `restoreAllMocks` does not undo; the next test relies on this line
  // to replace an unreadable `read`.
  scannerSettings.read = async () => ({ SCANBOT: { overlayText: 'Hold still', cancelButtonTitle: 'Stop' } });
  window.plugins = {
    scannerKit: {
      start: (started) => started(),
      scan(settings, answer) {
        given = settings;
        answer(result);
      },
    },
  };
});
afterEach(() => {
  vi.unstubAllGlobals();
  vi.restoreAllMocks();
});

test("the kit gets the formats in its own order, and the screen's texts over the lottery's", async () => {
  const barcodeTypes = [Symbology.QRCODE, Symbology.CODE128];
  const read = await BarcodeScannerPlugin.scan({ barcodeTypes, overrides: { overlayText: 'The voucher' } });
  expect(read).toEqual({ data: '0412', type: 'ITF' });
  expect(given).toMatchObject({
    formats: ['CODE_128', 'QR_CODE'],
    overlayText: 'The voucher',
    cancelButtonTitle: 'Stop',
  });
  // An empty list falls back to the ticket types, and the first scan's override is gone: "Hold
  // still" is back.
  await BarcodeScannerPlugin.scan({ barcodeTypes: [] });
  expect(given).toMatchObject({ formats: ['ITF', 'PDF_417'], overlayText: 'Hold still' });
});

test('a license is read from its own kind of barcode, and decoded', async () => {
  const scanLicense = () => BarcodeScannerPlugin.scan({ scanMode: 'DRIVERS_LICENSE' });
  // The default result, "0412", is no license, so the decoding fails first.
  await expect(scanLicense()).rejects.toMatchObject({ code: 'SCAN_DRIVERS_LICENSE_PARSE_ERROR' });
  result = { status: 'OK', text: '@\nANSI 63600009\nDAQ1\nDCSREED', format: 'PDF_417' };
  expect((await scanLicense()).driversLicenseData?.name.last).toBe('REED');
  // No types were asked for, yet the kit got PDF_417 alone instead of the ticket pair.
  expect(given?.formats).toEqual(['PDF_417']);
});

const unreadable = () => Promise.reject(new Error('no content'));
const refusal = { hasPermission: false };

// Each row holds its name, the step that breaks one thing, the expected code and, where it differs
// from that code's own text, the message. Android's refusal needs the fourth, because the
// permission's message is carried into the `ScanError`.
test.each<[string, () => unknown, string, string?]>([
  ['no network', () => vi.spyOn(navigator, 'onLine', 'get').mockReturnValue(false), 'SCAN_NO_NETWORK_CONNECTION'],
  ['device rules that are unreadable', () => DeviceBlackList.initialize(unreadable), 'SCAN_DEVICE_NOT_SUPPORTED'],
  ['settings that are unreadable', () => Object.assign(scannerSettings, { read: unreadable }), 'SCAN_INIT_FAILED'],
  [
    "Android's refusal",
    () => onPhone('Android', { permissions: { request: (_names, answer) => answer(refusal), check() {} } }),
    'SCAN_CAMERA_ACCESS_DENIED',
    texts['android.permission.CAMERA'],
  ],
  [
    "an iPhone's refusal",
    () => onPhone('iOS', { cameraAccess: { getStatus: (answer) => answer('denied') } }),
    'SCAN_CAMERA_ACCESS_DENIED',
  ],
  ['a time-out', () => Object.assign(result, { status: 'TIMED_OUT' }), 'SCAN_TIMEOUT'],
  ['a player who gives up', () => Object.assign(result, { status: 'CANCELLED' }), 'SCAN_CANCELLED'],
])('a scan tells of %s', async (_case, arrange, code, message = texts[code as 'SCAN_ERROR']) => {
  arrange();
  await expect(BarcodeScannerPlugin.scan()).rejects.toMatchObject({ code, message });
});
