import { NavigationUtils } from 'site/core/utils/common/NavigationUtils';
import { MessageBus } from 'site/core/utils/messages/MessageBus';
import { ofPlayer } from 'site/core/utils/session/ofPlayer';
import { Session } from 'site/core/utils/session/Session';

export const ACCOUNT = '#myAccount';

/** A payment link counts only while this player has the cashier open: anybody can send one, and would get the money. */
export const cashier = ofPlayer(() => ({ isOnShow: false }));

/** The cashier moves money without the app's knowing. Where the account can't be read, the old balance stays. */
export async function refreshBalance() {
  try {
    await Session.loadPlayerAccount();
    MessageBus.publish(MessageBus.EVENTS.DRAW_GAME_REFRESH_PAGE);
  } catch (error) {
    console.warn('[cashier] the balance was not read anew', error);
  }
}

/** Where every page of the cashier ends that was shown over the app. The way back doesn't lead into it again. */
export function returnToAccount() {
  cashier.isOnShow = false;
  void refreshBalance();
  NavigationUtils.replace(ACCOUNT);
}
