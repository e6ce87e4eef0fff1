import { wait } from 'site/core/utils/common/wait';
import { MessageBus } from 'site/core/utils/messages/MessageBus';
import { isPaying } from 'site/core/utils/session/payment';
import { Session } from 'site/core/utils/session/Session';
import { whilePlayerStays } from 'site/core/utils/session/whilePlayerStays';
import type { BaseView } from 'site/core/views/BaseView';
import type { WagerModel } from 'site/externalServices/qz/models/WagerModel';
import { outcomeOf } from 'site/externalServices/qz/services/callService';
import { services } from 'site/externalServices/qz/utils/ExternalServiceManagerFactory';
import { GameConfigurationLoader } from 'site/game/common/utils/rules/GameConfigurationLoader';
import { gameOf } from 'site/game/common/utils/wager/gameOf';
import { payThenShow } from './payThenShow';
import { leaveForReceipt } from './receipt';
import { tellWagerFailure } from './wagerFailures';

/** In milliseconds: the screen is seen before the popup covers it. */
const PAUSE = 500;

/**
 * Offers to send again the wagers, of one game or of all, that the platform has left unprocessed. Never fails. When
 * nobody knows what became of one that was sent, `readAgain` brings the list up to date in which it may stand by now.
 */
export async function offerUnknownWagers(screen: BaseView, gameName?: string, readAgain?: () => unknown) {
  if (!Session.isAuthenticated()) return;
  try {
    const { model: found } = await screen.whileShown(services.getWagerModels('UNKNOWN', gameName, true));
    if (!found.length) return;
    await screen.whileShown(wait(PAUSE));
    if (isPaying()) return;
    MessageBus.publish(MessageBus.EVENTS.OPEN_POPUP, {
      popupClass: () => import('site/game/common/views/UnknownWagerRetryPopupView'),
      createElPopupSelector: '#wagerRetryPopup',
      popupID: 'wagerRetryPopup',
      createElTemplateParams: { wagers: found.map((wager) => wager.populateRowsFromBoards()) },
      // What the player is being told comes first.
      forceClose: false,
      retry: (wager: WagerModel) => retryWagerFromWagerHistory(wager, readAgain),
    });
  } catch (error) {
    console.warn('[purchase] unprocessed wagers are unknown', error);
  }
}

/** Under the request id that it has, however often it is tried: the platform may still finish it by itself. */
function retryWagerFromWagerHistory(unknown: WagerModel, readAgain?: () => unknown): Promise<void> {
  const wager = unknown.clone();
  return payThenShow({
    receipt: 'game/games/receipt',
    async pay() {
      await whilePlayerStays(GameConfigurationLoader.requireRules([gameOf(wager)]));
      await services.retryWager(wager.populateRowsFromBoards());
      return { wager };
    },
    show: leaveForReceipt,
    tellFailure(error) {
      if (!unknown.has('requestId')) unknown.set('requestId', wager.get('requestId'));
      if (outcomeOf(error) === 'unknown') readAgain?.();
      return tellWagerFailure(error, wager, () => retryWagerFromWagerHistory(unknown, readAgain));
    },
  });
}
