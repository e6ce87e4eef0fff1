/*
 * Gets a photo from the phone's camera plug-in, from the browser's file input where there is no
 * plug-in, or from a bundled picture in the mock environment. Size and quality are looked up anew
 * at each call, so a configuration or override that comes later still counts.
 */
import { MobileConfig } from 'site/config/MobileConfig';
import { mobileapp } from 'site/core/mobileapp';
import { type DeviceRule, RuleSetFilter } from 'site/core/utils/common/RuleSetFilter';
import { phonePlugin } from 'site/core/utils/plugins/phone';
import type { PhotoSettings } from 'site/core/utils/plugins/types/camera';
import sampleTicket from 'site/skin/images/ticket-barcode.svg';
import sampleId from 'site/skin/images/user-female.svg';
import type { PhotoLabel } from '../models/ClaimFields';
import { photoFromFile, toJpeg } from './browserCamera';

export const SOURCE_TYPES = { PHOTOLIBRARY: 0, CAMERA: 1 };

const DEFAULTS = { imageTargetWidth: 1500, imageTargetHeight: 1500, imageQuality: 30 };
type Settings = Partial<typeof DEFAULTS>;

const debugOverrides: Settings = {};

/** A tester's value, else what the lottery has set for this phone, else for all. Zero counts as none. */
function setting(name: keyof Settings) {
  const ofLottery: Settings & { deviceSpecific?: (DeviceRule & Settings)[] } =
    mobileapp.configModel?.get('claims') ?? {};
  const ofPhone = new RuleSetFilter({ rules: ofLottery.deviceSpecific ?? [] }).filter();
  return debugOverrides[name] || ofPhone?.[name] || ofLottery[name] || DEFAULTS[name];
}

/**
 * Overrides last as long as the module does. Calling a setter with 0 undoes its override, since
 * the lookup passes over zero.
 */
const overriding = (name: keyof Settings) => (value: number) => {
  debugOverrides[name] = value;
};

export const CameraImageCapturePlugin = {
  getTargetWidth: () => setting('imageTargetWidth'),
  getTargetHeight: () => setting('imageTargetHeight'),
  getImageQuality: () => setting('imageQuality'),

  setTargetWidthDebugOverride: overriding('imageTargetWidth'),
  setTargetHeightDebugOverride: overriding('imageTargetHeight'),
  setImageQualityDebugOverride: overriding('imageQuality'),
  showDebugInfo: () => MobileConfig.environment === 'qa3' || Object.values(debugOverrides).some(Boolean),

  /** A JPEG as base64 text. Call it within the player's tap: a browser offers its files at no other time. */
  getPicture(options: Partial<PhotoSettings> = {}, { imageLabel }: { imageLabel?: PhotoLabel } = {}): Promise<string> {
    // The caller's options are spread last and win over every looked-up value, a tester's too.
    const settings: PhotoSettings = {
      sourceType: SOURCE_TYPES.CAMERA,
      targetWidth: CameraImageCapturePlugin.getTargetWidth(),
      targetHeight: CameraImageCapturePlugin.getTargetHeight(),
      quality: CameraImageCapturePlugin.getImageQuality(),
      correctOrientation: true,
      ...options,
    };
    // Tested before the plug-in is looked for, so the mock environment never opens a camera.
    // Without a label, the ID picture is used.
    if (MobileConfig.environment === 'mock')
      return toJpeg(imageLabel?.startsWith('TICKET') ? sampleTicket : sampleId, settings);
    const camera = phonePlugin('camera');
    // Nothing is awaited before this point, which keeps the opening of the file input within the
    // player's tap.
    if (!camera) return photoFromFile(settings, settings.sourceType === SOURCE_TYPES.CAMERA);
    return new Promise((resolve, reject) => camera.getPicture(settings, resolve, reject));
  },
};
