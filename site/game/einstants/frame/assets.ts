import { gameFolders } from './gameFolders';

const FOLDERS = [
  'site/game/einstants/libs/',
  ...gameFolders({
    APP_PLATFORM_HOST: import.meta.env.APP_PLATFORM_HOST,
    APP_REMOTE_GAMES_HOST: import.meta.env.APP_REMOTE_GAMES_HOST,
    APP_GAME_FOLDERS: import.meta.env.APP_GAME_FOLDERS,
    APP_PLATFORM: import.meta.env.APP_PLATFORM,
  }),
];

/** Loads all at once, since each only defines its names. Fails for a file that is missing, broken or from elsewhere. */
export async function injectAssets(addresses: string[]) {
  if (!addresses.length || !addresses.every(isTrusted)) throw new Error('These files may not be loaded');
  const loading = new AbortController();
  const failure = new Promise((_, reject) => {
    const onError = ({ error }: ErrorEvent) => error instanceof SyntaxError && reject(error);
    window.addEventListener('error', onError, { signal: loading.signal });
  });
  await Promise.race([Promise.all(addresses.map(inject)), failure]).finally(() => loading.abort());
}

/** A server may take an encoded slash for a plain one, and so leave the folder. */
export function isTrusted(address: string) {
  const { href, pathname } = new URL(address, location.href);
  return !/%2f|%5c/i.test(pathname) && FOLDERS.some((folder) => href.startsWith(new URL(folder, location.href).href));
}

function inject(address: string) {
  const element = address.endsWith('js')
    ? Object.assign(document.createElement('script'), { src: address })
    : Object.assign(document.createElement('link'), { rel: 'stylesheet', href: address });
  return new Promise((resolve, reject) => {
    element.addEventListener('load', resolve);
    element.addEventListener('error', () => reject(new Error(`${address} has not loaded`)));
    document.body.append(element);
  });
}
