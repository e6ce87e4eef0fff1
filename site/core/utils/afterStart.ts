import { requests } from 'site/core/utils/http/requests';
import { MessageBus } from 'site/core/utils/messages/MessageBus';

const { CONTENT_SHOWN } = MessageBus.EVENTS;
/** In milliseconds. */
const LOOK = 50;
const PATIENCE = 2000;

/**
 * Resolves once the first screen is there and has what it asked for. Until then, whatever nobody waits for would only
 * hold it up.
 */
export const afterStart = new Promise<void>((resolve) => {
  MessageBus.subscribe(CONTENT_SHOWN, undefined, function waitForReplies() {
    MessageBus.unsubscribe(CONTENT_SHOWN, waitForReplies);
    const shownAt = Date.now();
    const look = () => {
      if (requests.pending && Date.now() - shownAt < PATIENCE) setTimeout(look, LOOK);
      else resolve();
    };
    setTimeout(look);
  });
});
