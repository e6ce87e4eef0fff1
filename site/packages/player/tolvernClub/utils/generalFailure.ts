import { ErrorForPlayer } from 'site/core/utils/messages/ErrorForPlayer';
import { texts } from 'site/nls/i18n';

/** Ends the work with the words that the club has for any failure. */
export function generalFailure(): never {
  throw new ErrorForPlayer(texts.failureCallbackGenericMessage);
}
