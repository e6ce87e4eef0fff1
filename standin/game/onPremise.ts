/*
 * Replaces the purchase step of the backend library: the order is posted to the parent window, and
 * the wager in its reply goes to the callback.
 */
import { generateUUID } from 'site/core/utils/common/identifiers';
import { JBackendCommService } from 'site/game/einstants/libs/backend/JBackendCommService';
import type { Wager } from 'site/game/einstants/libs/shared/records';

/** The backend library that a venue's content host serves: it leaves each purchase to the app. */
class OnPremiseBackend extends JBackendCommService {
  override placeWager(...[order, callback]: Parameters<JBackendCommService['placeWager']>) {
    const { price: amount, currency, spots, wagerType } = order;
    const { id: revealId, name: revealName, organizationName, productId } = this.game;
    window.addEventListener('message', function hear({ source, data }) {
      // Other messages are ignored and the listener stays in place until the parent's reply
      // arrives.
      if (source !== window.parent || data?.message !== 'placeWagerResponse') return;
      // Removed before the callback, so one listener answers one time.
      window.removeEventListener('message', hear);
      callback(data.wager as Wager);
    });
    const wager = {
      ...{ revealId, revealName, organizationName, productId, amount, currency, spots, wagerType },
      channel: 'Mobile',
      subChannel: 'handheld terminal',
      clientWagerId: generateUUID(),
    };
    // The target '/' limits delivery to a parent of the same origin.
    window.parent.postMessage({ message: 'placeWager', wager }, '/');
  }
}

window.korvel = { lib: { Pruvel: OnPremiseBackend } };
