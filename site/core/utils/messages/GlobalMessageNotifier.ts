import { atLogout } from 'site/core/utils/session/ofPlayer';
import { MessageNotifier } from './MessageNotifier';

/** The notifier of the whole app. */
export const GlobalMessageNotifier = new MessageNotifier();

atLogout(() => GlobalMessageNotifier.forgetPlayer());
