import { loader } from 'site/core/utils/loader/Loader';
import { MessageBus } from 'site/core/utils/messages/MessageBus';
import { Session } from 'site/core/utils/session/Session';
import { RevealManager } from 'site/game/common/managers/RevealManager';

const { EVENTS } = MessageBus;

/** However a game has ended, the balance and the list of open games may have changed. */
export async function refreshAfterGame() {
  if (!Session.isAuthenticated()) return;
  const wasForMoney = !RevealManager.getIsTryMode();
  loader('disableOneTime');
  await Session.loadPlayerAccount().catch((error) => console.warn('[einstants] the balance is an old one', error));
  MessageBus.publish(EVENTS.DRAW_GAME_REFRESH_PAGE);
  if (wasForMoney) MessageBus.publish(EVENTS.CHECK_UNFINISHED_GAMES);
}
