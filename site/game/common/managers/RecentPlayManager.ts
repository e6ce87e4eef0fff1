/*
 * Reads the placed wagers of one game and either shows a tooltip that there are none or publishes
 * a popup with the wagers, their rows filled from their boards. Everything runs inside one try, so
 * a failed read or conversion ends as a message and the caller's promise still resolves.
 */
import { GlobalMessageNotifier } from 'site/core/utils/messages/GlobalMessageNotifier';
import { MessageBus } from 'site/core/utils/messages/MessageBus';
import { whileOnPage } from 'site/core/views/pageVisit';
import { services } from 'site/externalServices/qz/utils/ExternalServiceManagerFactory';
import type { GameConfig } from 'site/game/common/GameConfig';
import { format } from 'site/nls/format';
import { texts } from 'site/nls/i18n';

export const RecentPlayManager = {
  /** Lets the signed-in player choose one of the game's latest wagers to play it again. Never fails. */
  async showRecentPlayGamesPopup(game: GameConfig) {
    try {
      // The await has to stay inside the try: a promise handed on without it would reject past the
      // catch.
      const { model: wagers } = await whileOnPage(services.getWagerModels('PLACED', game.apiName));
      if (!wagers.length) {
        const none = format(`${texts.youHaveNoRecentPlaysIn} {0}.`, game.displayName);
        return GlobalMessageNotifier.showTooltip(none, texts.recentPlay);
      }
      MessageBus.publish(MessageBus.EVENTS.OPEN_POPUP, {
        popupClass: () => import('site/game/common/views/PlayRecentPlayPopupView'),
        createElPopupSelector: '#recentPlayPopup',
        createElTemplateParams: { game, wagers: wagers.map((wager) => wager.populateRowsFromBoards()) },
      });
    } catch (error) {
      GlobalMessageNotifier.showFailure(error, '#');
    }
  },
};
