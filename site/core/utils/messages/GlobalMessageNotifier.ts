import { MessageNotifier } from './MessageNotifier';

/** The notifier of the whole app. */
export const GlobalMessageNotifier = new MessageNotifier('#globalMessageBar');
