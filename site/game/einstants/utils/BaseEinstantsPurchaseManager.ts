import { GlobalMessageNotifier } from 'site/core/utils/messages/GlobalMessageNotifier';
import { MessageBus } from 'site/core/utils/messages/MessageBus';
import { Session } from 'site/core/utils/session/Session';
import { pageVisit, whileOnPage } from 'site/core/views/pageVisit';
import { RevealManager } from 'site/game/common/managers/RevealManager';
import { openGame } from '../views/EinstantPopupView';
import type { EinstantsPurchaseManager } from './EinstantsPurchaseManager';

// What both purchase managers do before a game opens.

const { EVENTS } = MessageBus;

/** The page on which a purchase is under way. */
let busyOn: object | undefined;
let waitsForSignIn = false;

/** A second tap, or a screen that goes on after a sign-in as well, starts nothing beside a purchase or a game. */
export async function alone(work: () => Promise<unknown>) {
  const page = pageVisit.current();
  if (busyOn === page || openGame()) return;
  busyOn = page;
  try {
    await whileOnPage(work());
  } catch (error) {
    GlobalMessageNotifier.showFailure(error);
  } finally {
    if (busyOn === page) busyOn = undefined;
  }
}

/** The question itself holds further taps off; and one that never opens must not lock all games. */
export async function answerTo<Answer>(question: Promise<Answer>) {
  busyOn = undefined;
  const answer = await whileOnPage(question);
  busyOn = pageVisit.current();
  return answer;
}

/** Buys for a player of one of the levels. A visitor signs in first; any other player is offered the upgrade. */
export async function buyAs(levels: string[], manager: EinstantsPurchaseManager, buy: () => Promise<unknown>) {
  waitsForSignIn = false;
  const isTooLight = () => Session.isAuthenticated() && !levels.some(Session.hasRegistrationLevelName);
  if (isTooLight()) await Session.readAgain();
  if (isTooLight()) {
    RevealManager.setBuyProcessInProgressStatus(false);
    return MessageBus.publish(EVENTS.OPEN_UPGRADE_ACCOUNT_POPUP);
  }
  RevealManager.setIsTryMode(false);
  RevealManager.setBuyProcessInProgressStatus(true);
  if (!Session.isAuthenticated()) return buyAfterSignIn(manager);
  try {
    await buy();
  } finally {
    RevealManager.setBuyProcessInProgressStatus(false);
  }
}

function buyAfterSignIn(manager: EinstantsPurchaseManager) {
  waitsForSignIn = true;
  const isOnPage = pageVisit.presence();
  MessageBus.publish(EVENTS.OPEN_LOGIN_POPUP, {
    // The player stays with the game, wherever an earlier page wanted a sign-in to lead.
    loginSuccessfulUrl: undefined,
    // The last of all that follows a sign-in: any popup after it would replace the game.
    displayPopupWhenLoginComplete: () => waitsForSignIn && isOnPage() && manager.buyWager(),
    // Whoever goes to register instead has to ask again, too.
    cancelCallback() {
      if (Session.isAuthenticated()) return;
      waitsForSignIn = false;
      RevealManager.setBuyProcessInProgressStatus(false);
    },
  });
}
