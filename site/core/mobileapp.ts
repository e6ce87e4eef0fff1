import { MobileConfig } from 'site/config/MobileConfig';

/** The app's one global object: what the phone's shell, the game frame and the screens reach by name. */
// biome-ignore lint/suspicious/noExplicitAny: a shared notice board whose entries come from many hands
interface MobileApp extends Record<string, any> {
  mobileConfig: typeof MobileConfig;
}

declare global {
  interface Window {
    mobileapp?: MobileApp;
    /** "Android", "iOS", or empty in a browser. */
    platform: string;
    appVersion: string;
  }
}

const { platform = '', appVersion = '' } = document.documentElement.dataset;
window.platform = platform;
window.appVersion = appVersion;

window.mobileapp ??= {} as MobileApp;
export const mobileapp = window.mobileapp;
mobileapp.mobileConfig = MobileConfig;
