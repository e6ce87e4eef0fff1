import { MINUTE } from 'site/config/durations';

/** The names and values of an address's query as they stand there, not decoded; of the whole text without a "?". */
export function getAllUrlParams(address: string): Record<string, string | undefined> {
  const pairs = address.slice(address.indexOf('?') + 1).split('&');
  return Object.fromEntries(
    pairs.filter(Boolean).map((pair) => {
      const [name, ...value] = pair.split('=');
      return [name, value.join('=')];
    }),
  );
}

/** A decoded value from the query of the app's own page. */
export const getURLParameter = (name: string) => new URLSearchParams(location.search).get(name) ?? undefined;

export function setCookie(name: string, value: string, lifetime = 30 * MINUTE) {
  const expiry = new Date(Date.now() + lifetime).toUTCString();
  // biome-ignore lint/suspicious/noDocumentCookie: older web views have no cookie store
  document.cookie = `${name}=${encodeURIComponent(value)}; path=/; expires=${expiry}`;
}

export function getCookie(name: string) {
  const entry = document.cookie.split('; ').find((each) => each.startsWith(`${name}=`));
  return entry && decodeURIComponent(entry.slice(name.length + 1));
}

export const removeCookie = (name: string) => setCookie(name, '', -Date.now());
