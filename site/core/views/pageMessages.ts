import { MessageNotifier } from 'site/core/utils/messages/MessageNotifier';
import { pageVisit } from './pageVisit';

/** For work that a page begins: what it has to say after the page was left waits for an open popup, and leads nowhere. */
export const pageMessages = (isThere = pageVisit.presence()) => new MessageNotifier(isThere);
