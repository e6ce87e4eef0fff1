/*
 * Checks which source wins for each camera setting, using a stubbed platform and a stubbed plug-in
 * that answers at once.
 */
import { Model } from 'site/core/framework';
import { mobileapp } from 'site/core/mobileapp';
import { expect, test, vi } from 'vitest';
import { CameraImageCapturePlugin } from './CameraImageCapturePlugin';

test("the camera is asked with the caller's settings, then a tester's, this phone's and the lottery's", async () => {
  const getPicture = vi.fn((_settings, answer) => answer('photo'));
  vi.stubGlobal('plugins', { camera: { getPicture } });
  vi.stubGlobal('platform', 'iOS');
  const deviceSpecific = [
    { platform: 'Android', imageQuality: 10 },
    { platform: 'iOS', imageQuality: 70, imageTargetHeight: 0 },
  ];
  // The iOS rule's quality of 70 beats the general 50. Its height of 0 counts as unset, so 900
  // holds, and the caller's width of 640 replaces 800.
  const claims = { imageQuality: 50, imageTargetWidth: 800, imageTargetHeight: 900, deviceSpecific };
  mobileapp.configModel = new Model({ claims });

  expect(await CameraImageCapturePlugin.getPicture({ targetWidth: 640 })).toBe('photo');
  expect(getPicture.mock.lastCall?.[0]).toMatchObject({ quality: 70, targetWidth: 640, targetHeight: 900 });
  CameraImageCapturePlugin.setImageQualityDebugOverride(90);
  expect(CameraImageCapturePlugin.getImageQuality()).toBe(90);
  vi.unstubAllGlobals();
});
