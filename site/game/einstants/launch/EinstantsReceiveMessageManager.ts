/*
 * Turns each message from a running game into an action of the app, such as ending the game,
 * answering it with a location, passing a purchase to the purchase manager or reporting to
 * analytics. `receiveMessage` is the way in, and gets the frame anew with each message, because a
 * game that ran in its own activity has none. Whether the game is a try, and which game it is, is
 * read from the shared `RevealManager`. Where a path closes the frame, it does so before the
 * player is told anything.
 */
import { MobileConfig } from 'site/config/MobileConfig';
import { SiteAnalyticsManager as analytics } from 'site/core/analytics/SiteAnalyticsManager';
import { inDollars } from 'site/core/utils/common/money';
import { MessageBus } from 'site/core/utils/messages/MessageBus';
import { Session } from 'site/core/utils/session/Session';
import { RevealManager } from 'site/game/common/managers/RevealManager';
import { tellIfExcluded } from 'site/game/common/utils/purchase/buyer';
import { format } from 'site/nls/format';
import { texts } from 'site/nls/i18n';
import { einstants } from '../config';
import type { FrameMessage, LaunchConfiguration, LocationRequest, TrackedEvent } from '../frame/protocol';
import type { EinstantsPurchaseManager } from '../utils/EinstantsPurchaseManager';
import { EInstantBuyReceiptPopupView } from '../views/EInstantBuyReceiptPopupView';
import type { EinstantPopupView } from '../views/EinstantPopupView';
import { locatePlayer, refreshSession } from './frameRequests';
import { tellOfFailure } from './gameFailures';
import { unlockLargeScreen } from './gameScreen';
import { openPopup, tellError } from './tellPlayer';

/** Absent where the game has run in an activity of its own, and is over. */
type Frame = Pick<EinstantPopupView, 'close' | 'isBuying' | 'sendDataToAnimation'> | undefined;

/** The app's half of the talk with one game's frame. */
export class EinstantsReceiveMessageManager {
  /**
   * `configuration` can be read from outside because the launch opens the frame with this very
   * object, so that the frame and the admission check below work from the same values.
   */
  constructor(
    readonly configuration: LaunchConfiguration,
    private readonly manager: EinstantsPurchaseManager,
  ) {}

  async receiveMessage(message: FrameMessage, frame?: Frame) {
    // The launch locks the phone to portrait before the frame opens, so a game's first message,
    // whatever it is, is the earliest moment to release a tablet. Repeating it with later messages
    // changes nothing more.
    if (MobileConfig.allowOrientationUnlock) unlockLargeScreen();
    // The default only replaces an undefined `data`. A null one stays null, which the error case
    // allows for.
    const { data = {} } = message;
    switch (message.message) {
      case 'close':
        return this.endGame(frame);
      case 'error': {
        // What the frame then tells of an open purchase counts more than, say, a balance that couldn't be read.
        const isBuying = frame?.isBuying;
        // The flag has been read by now, so that closing the frame can't change the decision that
        // follows.
        frame?.close();
        if (isBuying) return;
        // The code may stand on the message or inside its data. The message's own wins, as it is
        // written after the spread.
        return tellOfFailure({ ...data, errorCode: message.errorCode ?? data?.errorCode }, this.manager);
      }
      case 'checkRegistrationLevel':
        return this.admitToMoneyGame(frame);
      case 'getGeoToken':
        return answerWithLocation(data, frame);
      case 'SESSION_REFRESH':
        // Only a success is answered. After a failure `refreshSession` has already closed the
        // popup and let the session expire.
        if (await refreshSession()) frame?.sendDataToAnimation('sessionWarningCallbackHandler', true);
        return;
      case 'analytics':
        return trackEvent(data);
      case 'buyConfirmationSuccess':
        return trackPurchase();
      case 'allowCartPurge':
      case 'declineCartPurge':
        return this.manager.answerCartPurge?.(message.message === 'allowCartPurge');
      case 'placeWager':
        return this.placeWager(message.wager ?? {}, frame);
      case 'eInstanceCheckBalance':
        // This message is known and needs no answer; without a case of its own it would reach the
        // default and end the game.
        return;
      default:
        endWith(texts.generalError, frame);
    }
  }

  /**
   * Offers another round only after a money game, in a phase listed in the configuration, and
   * while a game is still held.
   */
  private endGame(frame: Frame) {
    frame?.close();
    this.manager.refreshCartCount?.();
    const reveal = RevealManager.getReveal();
    const offersAnother = einstants.showBuyReceiptPopupForPhases.includes(MobileConfig.harnwickPhase);
    if (!reveal || RevealManager.getIsTryMode() || !offersAnother) return;
    // The ticket's amount stands in only where the game has no price at all; a price of 0 is kept.
    const price = inDollars(reveal.get('price') ?? RevealManager.getTicket().get('amount'));
    openPopup({
      popupClass: EInstantBuyReceiptPopupView,
      createElPopupSelector: '#eInstantsBuyReceiptPopup',
      createElTemplateParams: {
        playAgainMsg: format(texts.eInstantPlayAgainButton, price),
        playAgainCallbackFN: this.manager.buyWager,
      },
    });
  }

  /**
   * Decides whether a player may go on to play for money. The first obstacle found closes the
   * frame and is the only one told.
   */
  private admitToMoneyGame(frame: Frame) {
    const { lightRegistration, aclEinstants } = this.configuration.configObject;
    if (lightRegistration) {
      frame?.close();
      // Only an explicit false bars the player; undefined means that the platform has named no
      // limit.
      MessageBus.publish(MessageBus.EVENTS.OPEN_UPGRADE_ACCOUNT_POPUP);
    } else if (aclEinstants === false) {
      endWith(texts.activateAccount, frame);
    } else if (Session.isSelfExcluded) {
      frame?.close();
      tellIfExcluded();
    } else {
      // From here on the game counts as one for money, which decides about the offer at its end
      // and the wording of failures.
      RevealManager.setIsTryMode(false);
    }
  }

  /** In a venue the game leaves its purchases to the app. */
  private async placeWager(wager: { wagerType?: string }, frame: Frame) {
    const { placeTryWager, prepareShoppingCartAndDoBuyWagerPurchase, initializeProtocol } = this.manager;
    // A try needs no connection to the venue's terminal, so it goes ahead without the protocol.
    if (wager.wagerType === 'TRY') return placeTryWager?.(wager);
    if (!prepareShoppingCartAndDoBuyWagerPurchase) return;
    // Both handlers belong to the same `then`, so the Bluetooth text is told only when the
    // protocol fails to start. A failure of the purchase itself goes on to the caller.
    await initializeProtocol().then(
      () => prepareShoppingCartAndDoBuyWagerPurchase(wager),
      () => endWith(texts.cannotEnableBle, frame),
    );
  }
}

function endWith(text: string, frame: Frame) {
  frame?.close();
  tellError(text);
}

async function answerWithLocation({ forceRefresh, callbackFn }: LocationRequest, frame: Frame) {
  // The name comes from the message, so only these two handlers can be called in the frame;
  // another name ends the game.
  if (callbackFn === 'purchaseConfirmCallbackHandler' || callbackFn === 'getGeoTokenCallbackHandler') {
    // A refused or failed location is an answer too, with `proceedWager` false, so the game isn't
    // left waiting.
    frame?.sendDataToAnimation(callbackFn, await locatePlayer(forceRefresh));
  } else {
    endWith(texts.generalError, frame);
  }
}

function trackEvent({ eventName = '', eventDetails: { gameName: game, action, pricePoint } = {} }: TrackedEvent) {
  analytics.execute(eventName, { game, action, price: pricePoint });
  analytics.execute('games-buy_now', { game });
}

function trackPurchase() {
  const reveal = RevealManager.getReveal();
  if (!reveal) return;
  const { id, name } = reveal.attributes;
  // Prices are held in cents and reported in dollars: 200 becomes 2.
  const [transactionId, price] = ['einstants', reveal.get('price') / 100];
  analytics.execute('games-buy_now', { game: name });
  analytics.execute('ecommerce-addTransaction', { transactionId, price });
  analytics.execute('ecommerce-addItem', {
    transactionId,
    gameName: name,
    item_price: price,
    item_quantity: 1,
    sku: id,
    category: 'einstants',
  });
  // Comes last, since it sends off the transaction and the item added before it.
  analytics.execute('ecommerce-send');
}
