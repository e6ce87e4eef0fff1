import { SECOND } from 'site/config/durations';
import { ErrorForPlayer } from 'site/core/utils/messages/ErrorForPlayer';
import { pageVisit } from 'site/core/views/pageVisit';
import { texts } from 'site/nls/firstTexts';
import { whileWaiting } from './Loader';

/** In milliseconds: one that is there already covers nothing. */
const MOMENT = 50;
/** The browser itself may wait for minutes. */
const PATIENCE = 20 * SECOND;

/**
 * For the script of what a tap has asked for: the page is covered until it is there, given up, or the player has gone. It
 * isn't covered for what comes by itself.
 */
export async function awaitScript<Loaded>(script: Promise<Loaded>, isAsked = true): Promise<Loaded> {
  const isOnPage = pageVisit.presence();
  let giveUp: ReturnType<typeof setTimeout> | undefined;
  const tooLate = new Promise<never>((_, reject) => {
    giveUp = setTimeout(() => reject(new ErrorForPlayer(texts.pageNotLoaded.body)), PATIENCE);
  });
  const loaded = Promise.race([script, tooLate]);
  const covering = setTimeout(() => isAsked && void whileWaiting(loaded, isOnPage).catch(() => undefined), MOMENT);
  try {
    return await loaded;
  } finally {
    clearTimeout(giveUp);
    clearTimeout(covering);
  }
}
