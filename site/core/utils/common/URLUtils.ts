import { phonePlugin } from 'site/core/utils/plugins/phone';
import { isAndroidPlatform } from './platform';

/** Reads addresses, and leaves the app by e-mail and telephone links. */
export const URLUtils = {
  objToQuery: (fields: Record<string, string | number | boolean>) =>
    Object.entries(fields)
      .map((pair) => pair.map(encodeURIComponent).join('='))
      .join('&'),

  /** The last segment of the path without its extension. */
  getPageName: (address: string) => /([^/]+?)(?:\.[^./]+)?$/.exec(address)?.[1],

  /** What follows the last occurrence of the marker and the separator behind it. */
  getURLPieceAfterString: (address: string, marker: string) =>
    address.slice(address.lastIndexOf(marker) + marker.length + 1),

  /** Whether the address leads to a file with one of the extensions. */
  linksTo(address: string, extensions: string | string[]) {
    const file = address.replace(/[?#].*/s, '');
    return [extensions].flat().includes(file.slice(file.lastIndexOf('.') + 1));
  },

  handleEmailLink({ url }: { url: string }) {
    console.log('(URLUtils).handleEmailLink()');
    leaveFor(url, 'location=no');
  },

  handlePhoneLink({ url }: { url: string }) {
    console.log('(URLUtils).handlePhoneLink()');
    leaveFor(url, 'hidden=yes');
  },
};

function leaveFor(url: string, options: string) {
  const browser = isAndroidPlatform() ? undefined : phonePlugin('inAppBrowser');
  if (browser) browser.open(url, '_system', options);
  else location.assign(url);
}
