/**
 * Decides from the user agent whether a phone is too old for the games, and words the objection.
 * Desktops and pages with no http in their address pass unchecked.
 */
const MIN_IOS_VERSION_SUPPORTED = 8;
const MIN_ANDROID_VERSION_SUPPORTED = 4;
const MOBILE_DEVICES = /Android|iPhone|iPad|iPod|BlackBerry|IEMobile|Opera Mini|webOS/i;

/** For a phone that can't run the games, what is to be said after the warning; nothing for any other. */
export function objectionToSystem(userAgent: string, address: string): string | undefined {
  if (!MOBILE_DEVICES.test(userAgent) || !address.includes('http')) return undefined;
  const objection = (system: string, version: number, least: number) =>
    version < least ? `\n\nDetected: ${system} ${version}\nMinimum required: ${system} ${least}` : undefined;

  if (/iPhone|iPod|iPad/.test(userAgent)) return objection('iOS', iosVersion(userAgent), MIN_IOS_VERSION_SUPPORTED);
  // Other mobile systems are refused with no version to show.
  if (!/android/i.test(userAgent)) return '';
  // Three characters are enough: "10;" gives 10 and "2.3" gives 2.3. Without a version the result
  // is NaN, which is never below the minimum, so the phone passes.
  const version = Number.parseFloat(/android (.{1,3})/i.exec(userAgent)?.[1] ?? '');
  return objection('Android', version, MIN_ANDROID_VERSION_SUPPORTED);
}

function iosVersion(userAgent: string) {
  const digits = /CPU.*?OS ([\d_]{1,5})/.exec(userAgent)?.[1];
  // 16_5 gives 16.5.
  if (digits) return Number.parseFloat(digits.replace('_', '.').replace('_', ''));
  // Without digits, both answers lie below the minimum.
  return /CPU like.*AppleWebKit.*Mobile/.test(userAgent) ? 3.2 : 0;
}
