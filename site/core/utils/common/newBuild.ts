import { SECOND } from 'site/config/durations';
import { isPaying } from 'site/core/utils/session/payment';
import { storedSession } from 'site/core/utils/session/storedSession';

const START_SCRIPT = 'script[type=module][src]';
/** What the player has typed or chosen here, or a game or the cashier that runs in a frame, wouldn't come back. */
const AT_STAKE = ':is(#pageContent, dialog) :is(input, select, textarea, iframe)';
/** The player waits to be told why a tap has failed. */
const PATIENCE = 5 * SECOND;
const CHOSEN_NUMBERS = /\/wizard\/[1-9]/;

let ask: () => Promise<boolean> = async () => false;
let looking: Promise<boolean> | undefined;
let isAwaited = false;

/**
 * With the next build the files of this one go, and only loading the page anew helps. Much is loaded before anybody needs
 * it: the player isn't asked for its sake.
 */
export function followNewBuilds(askPlayer: typeof ask) {
  ask = askPlayer;
  window.addEventListener('vite:preloadError', () => void look(false));
}

/**
 * Whether a script that the player waits for is missing because the host has another build. The app is then loaded anew,
 * where the player is; with something at stake the player is asked, and this answers after a "no".
 */
export const isOfNewBuild = () => look(true);

async function look(isForPlayer: boolean): Promise<boolean> {
  if (isPaying()) return false;
  isAwaited ||= isForPlayer;
  looking ??= renew().finally(() => {
    looking = undefined;
    isAwaited = false;
  });
  return looking;
}

async function renew() {
  if (!(await isReplaced())) return false;
  const isAtStake = document.querySelector(AT_STAKE) || CHOSEN_NUMBERS.test(location.hash);
  if (isPaying() || (isAtStake && !(isAwaited && (await ask())))) return true;
  storedSession.keepOverReload();
  location.reload();
  return new Promise<boolean>(() => {});
}

/** Without network, or soon enough, nobody can tell; and a hotel's login page is no build. */
async function isReplaced() {
  const script = document.querySelector(START_SCRIPT)?.getAttribute('src');
  try {
    const reply = await fetch(location.pathname, { cache: 'no-store', signal: AbortSignal.timeout(PATIENCE) });
    const page = new DOMParser().parseFromString(await reply.text(), 'text/html');
    const other = page.getElementById('pageContent') && page.querySelector(START_SCRIPT)?.getAttribute('src');
    return Boolean(other) && other !== script;
  } catch {
    return false;
  }
}
