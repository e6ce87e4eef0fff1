import { MobileConfig } from 'site/config/MobileConfig';
import { awaitScript } from 'site/core/utils/loader/awaitScript';
import { whileWaiting } from 'site/core/utils/loader/Loader';
import { GlobalMessageNotifier } from 'site/core/utils/messages/GlobalMessageNotifier';
import { MessageBus } from 'site/core/utils/messages/MessageBus';
import { askBack } from 'site/core/utils/session/askBack';
import { Session } from 'site/core/utils/session/Session';
import { persistent } from 'site/core/utils/storage/storage';
import { whileOnPage } from 'site/core/views/pageVisit';
import type { EinstantRevealSummary } from 'site/externalServices/qz/models/EinstantCatalogCollection';
import type { EinstantWagerModel } from 'site/externalServices/qz/models/EinstantWagerModel';
import { EinstantGamesServiceManager } from 'site/externalServices/qz/services/v1/EinstantGamesServiceManager';
import { RevealManager } from 'site/game/common/managers/RevealManager';
import { texts } from 'site/nls/i18n';
import { canBePlayed, refreshAfterGame } from '../launch/afterGame';
import { EinstantsCatalogUtils } from './EinstantsCatalogUtils';
import { takeInHand } from './takeInHand';

const { EVENTS } = MessageBus;

/** What a tap on a game or on a ticket does, wherever it is shown. The caller tells of a failure. */
export const EinstantsActionManager = {
  /** Takes the game in hand and opens its popup. */
  async itemClickHandler(game: EinstantRevealSummary) {
    if (Session.isSelfExcluded) return MessageBus.publish(EVENTS.SELF_EXCLUDED_PLAYER);
    if (MobileConfig.venuo) await whileOnPage(prepareInVenue());
    RevealManager.setReveal(game);
    MessageBus.publish(EVENTS.OPEN_POPUP, {
      popupClass: () => import('../views/EinstantGameDetailsPopupView'),
      createElPopupSelector: '#einstantsGameInfoPopupView',
      createElTemplateParams: { reveal: RevealManager.getReveal() },
    });
  },

  /** Plays a ticket that the player has, from where it was left; also of a game that has been withdrawn since. */
  async openUncompletedGame(wager: EinstantWagerModel) {
    if (await lacksPlayer()) return;
    const [catalog, isOpen, { purchaseManager }] = await whileOnPage(
      whileWaiting(
        Promise.all([
          EinstantsCatalogUtils.getCatalogItems(true),
          canBePlayed(wager.get('externalTransactionId')),
          awaitScript(import('./EinstantsPurchaseManagerFactory')),
        ]),
      ),
    );
    takeInHand(wager, catalog);
    if (isOpen) return purchaseManager().launchUnfinishedGame();
    GlobalMessageNotifier.showAlert(texts.eInstantGameFinished, texts.alertCallbackGenericTitle);
    await refreshAfterGame();
  },

  /** The platform allows only so many games that are begun and not finished. */
  async openUnattemptedGame(wager: EinstantWagerModel) {
    if (await lacksPlayer()) return;
    const { model: unfinished } = await whileOnPage(
      whileWaiting(EinstantGamesServiceManager.getEinstanceUnfinishedWagers()),
    );
    const limit = Number(persistent.get('unfinished_wager_count'));
    if (unfinished.length < limit) await EinstantsActionManager.openUncompletedGame(wager);
    else GlobalMessageNotifier.showAlert(texts.eInstantUnfishedGamePopupMessage, texts.failureCallbackGenericTitle);
  },
};

/** The games' servers don't say that a session has run out: without one they know no such ticket. */
async function lacksPlayer(): Promise<boolean> {
  await Session.resumeKept();
  const isLacking = Session.needsSignIn();
  if (isLacking) askBack();
  return isLacking;
}

/** There the balance changes at the terminal, too. */
async function prepareInVenue() {
  window.scrollTo(0, 0);
  if (!Session.isAuthenticated()) return;
  await Session.loadPlayerAccount();
  MessageBus.publish(EVENTS.DRAW_GAME_REFRESH_PAGE);
}
