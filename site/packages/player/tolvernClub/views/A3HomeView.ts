/*
 * Signs the player in to the outside service before the shared home loads its content. The
 * promotion is looked up by the route's id, so that id is stored before anything else.
 */
import { whileWaiting } from 'site/core/utils/loader/Loader';
import { ErrorForPlayer } from 'site/core/utils/messages/ErrorForPlayer';
import { A3Session } from 'site/externalServices/qz/services/a3/A3Session';
import { texts } from 'site/nls/i18n';
import { outsidePromotion } from '../config';
import { PromotionHomeView } from './PromotionHomeView';

/** The home of a promotion that the outside service runs: it opens for players whom that service knows. */
export abstract class A3HomeView extends PromotionHomeView {
  declare protected promoID: string | undefined;

  override get promotion() {
    return outsidePromotion(this.promoID);
  }

  override get failureUrl() {
    return this.backUrl;
  }

  override async handlePageChange(promoID?: string) {
    this.promoID = promoID;
    if (!A3Session.isAuthenticated()) await whileWaiting(A3Session.loginOneTime()).catch(inPlayersWords);
    await super.handlePageChange();
  }
}

/**
 * An ErrorForPlayer already has words fit to show and passes unchanged; any other error gives way
 * to the general text.
 */
function inPlayersWords(error: unknown) {
  throw error instanceof ErrorForPlayer ? error : new ErrorForPlayer(texts.failureCallbackGenericMessage);
}
