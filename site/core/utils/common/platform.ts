import { deployment } from 'site/config/deployment';
import { phonePlugin } from 'site/core/utils/plugins/phone';

export { hasNetworkAccess, togglePersistentAlert } from './network';

export const isMobilePlatform = () => Boolean(window.platform);
export const isAndroidPlatform = () => window.platform === 'Android';
export const isIOSPlatform = () => window.platform === 'iOS';
export const getAppVersion = () => window.appVersion || '';
export const wantsNoMotion = () => matchMedia('(prefers-reduced-motion: reduce)').matches;
export const getDeviceModel = () => phonePlugin('device')?.model ?? '';

function softKeyboard() {
  const keyboard = phonePlugin('softKeyboard');
  if (!keyboard) console.log('window.plugins.softKeyboard is not initialized');
  return keyboard;
}

export function hideKeyboard() {
  if (!isMobilePlatform()) return;
  (document.activeElement as HTMLElement | null)?.blur();
  if (isAndroidPlatform()) softKeyboard()?.hide();
}

export function showKeyboard() {
  if (isAndroidPlatform()) softKeyboard()?.show();
}

/** Marks the container for as long as one of its inputs has the focus. */
export function onVirtualKeyboard(container: HTMLElement) {
  const mark = (event: FocusEvent) => {
    const isInput = event.target instanceof HTMLInputElement;
    container.classList.toggle('keyboard-visible', isInput && event.type === 'focusin');
  };
  container.addEventListener('focusin', mark);
  container.addEventListener('focusout', mark);
}

/** Opens an address outside the app's own page. */
export function openInDeviceBrowser(address: string) {
  try {
    window.open(
      viewable(address),
      isAndroidPlatform() ? '_system' : '_blank',
      isMobilePlatform() ? 'location=yes' : 'noopener',
    );
  } catch (error) {
    console.error('(CommonUtils).openInDeviceBrowser() : error', error);
  }
}

/** Android's browsers show no PDF documents. */
function viewable(address: string) {
  const { documentViewerHost } = deployment;
  if (!documentViewerHost || !isAndroidPlatform() || !address.includes('.pdf')) return address;
  return `${documentViewerHost}/viewer?url=${encodeURIComponent(address)}`;
}

/** Whether a dotted name such as "window.FirebasePlugin" names something. */
export function isDefined(name: string) {
  let value: unknown = globalThis;
  return name.split('.').every((step) => {
    value = (value as Record<string, unknown> | null)?.[step];
    return value !== undefined;
  });
}

/** 1 when `a` is the newer version, -1 when `b` is, 0 when both are the same; nothing for a number against a word. */
export function _compareVersion(a: string | number, b: string | number) {
  const [first, second] = [String(a).split('.'), String(b).split('.')] as const;
  for (let index = 0; index < Math.min(first.length, second.length); index++) {
    const [one, other] = [versionPart(first[index]), versionPart(second[index])];
    if (typeof one !== typeof other) return undefined;
    if (one !== other) return one > other ? 1 : -1;
  }
  return Math.sign(first.length - second.length);
}

const versionPart = (part = '') => (/^\d+$/.test(part) ? Number(part) : part);
