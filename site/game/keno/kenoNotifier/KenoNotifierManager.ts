/*
 * Plans two alarms around the open draw: one shortly before it, to remind the player, and one
 * after it, to plan again. The reminder first asks whether the player holds tickets, then
 * announces the draw on the message bus and, away from the menu, shows a toast that counts down.
 * The running alarms, the way to remove the toast and a token for the current player are shared by
 * the module, and logout resets them.
 */
import { setAlarm, startCountdown } from 'site/core/utils/common/countdown';
import { NavigationUtils } from 'site/core/utils/common/NavigationUtils';
import { GlobalMessageNotifier } from 'site/core/utils/messages/GlobalMessageNotifier';
import { MessageBus } from 'site/core/utils/messages/MessageBus';
import { atLogout } from 'site/core/utils/session/ofPlayer';
import { Session } from 'site/core/utils/session/Session';
import { TransactionsServiceManager } from 'site/externalServices/qz/services/v1/TransactionsServiceManager';
import { WagerManager } from 'site/game/common/utils/wager/WagerManager';
import { texts } from 'site/nls/i18n';
import KenoNextDrawToastTmpl from '../templates/KenoNextDrawToastTmpl.html';
import { KenoDrawCache } from '../utils/KenoDrawCache';
import { kenoGame } from '../utils/kenoGame';
import './reminder.css';

const KENO_HOME = '#game/keno/home';

/**
 * The cancel functions of the current plan; a new plan cancels them first, so repeated calls don't
 * pile up alarms.
 */
let alarms: (() => void)[] = [];
let removeToast: (() => void) | undefined;
/** Replaced at logout, so that nothing that was asked for one player reaches the next. */
let player = {};

atLogout(() => {
  player = {};
  clearTimeouts();
  removeToast?.();
});

/** Reminds a player who holds a ticket, on whatever page, shortly before the draw. */
export const KenoNotifierManager = {
  /** Plans for the open draw, and to look again after it. Without draws it rests until it is called again. */
  async checkForAnUpcomingDraw() {
    const game = kenoGame();
    const isKnown = KenoDrawCache.openDraw && KenoDrawCache.getTimeToNextDraw() > 0;
    // The cached draw serves while its time is still ahead. Otherwise the draws are fetched, and a
    // failure counts as no draw.
    const draw = isKnown ? KenoDrawCache.openDraw : (await KenoDrawCache.getCurrentDraws(game).catch(() => {}))?.open;
    // Done after the wait, with no further wait before the new alarms are set: of two overlapping
    // calls, the later to get here replaces the plan of the other.
    clearTimeouts();
    if (!draw || !Session.isAuthenticated()) return;
    const { nextEventDuration = 0, getResultsAdditionalTimeout = 0 } = game;
    const countdown = KenoDrawCache.getTimeToNextDraw();
    const drawTime = Date.now() + countdown;
    // With 240 seconds left, a lead of 20 and an extra 25, the reminder comes in 220 seconds and
    // the next look in 265. When no more than the lead is left, this draw gets no reminder, just
    // the next look.
    if (countdown > nextEventDuration)
      alarms.push(setAlarm(drawTime - nextEventDuration, () => remind(draw.id, drawTime)));
    alarms.push(setAlarm(drawTime + getResultsAdditionalTimeout, KenoNotifierManager.checkForAnUpcomingDraw));
  },
};

function clearTimeouts() {
  for (const cancel of alarms) cancel();
  alarms = [];
}

/** Keno's home gives up what is being built. */
async function mayLoseNumbers() {
  // Without unkept plays there is nothing to lose, so nobody is asked.
  if (!WagerManager.hasUnkeptPlays()) return true;
  const { leavePage: header, leaveBoardSelectionWarning: body, ok: confirmButtonLabel } = texts;
  return GlobalMessageNotifier.askToConfirm({ header, body, confirmButtonLabel });
}

async function remind(drawNumber: number, drawTime: number) {
  // Logout puts a new object into `player`, so comparing the two after the wait shows whether the
  // answer still belongs to whoever is signed in.
  const askedFor = player;
  const tickets = await TransactionsServiceManager.getKenoWagersByDrawRange(drawNumber, drawNumber + 1, true).catch(
    () => undefined,
  );
  // A failed request is treated like no tickets, and an answer that comes after the draw is
  // dropped.
  if (!tickets?.model.length || askedFor !== player || Date.now() >= drawTime) return;
  MessageBus.publish(MessageBus.EVENTS.KENO_MENU_UPCOMING_EVENT, drawTime);
  if (NavigationUtils.getCurrentRoute() !== '#menu') showNotification(drawTime);
}

function showNotification(drawTime: number) {
  // Takes away an earlier toast together with its countdown, so that two never stand at once.
  removeToast?.();
  const message = { messageStart: texts.keno.nextDraw, messageLink: texts.keno.nextDrawMessage };
  const toast = GlobalMessageNotifier.showNotification(message, KenoNextDrawToastTmpl);
  toast.on('click', '#kenoHome', async (event) => {
    event.preventDefault();
    // Just the toast goes; the countdown runs on, and its end still publishes the message below.
    toast.remove();
    const route = NavigationUtils.getCurrentRoute();
    // At keno's home there is nowhere to go. Leaving a wizard waits for the player's consent if
    // plays would be lost.
    if (route !== KENO_HOME && (!route.includes('wizard') || (await mayLoseNumbers())))
      NavigationUtils.redirect(KENO_HOME);
  });
  const stop = startCountdown(drawTime, {
    tick: (text) => toast.find('#KenoTimer').text(text),
    end() {
      toast.remove();
      // `followKenoDraws` listens for this message too, and looks for the next draw on it.
      setTimeout(MessageBus.publish, kenoGame().comingUpDuration, MessageBus.EVENTS.KENO_UPCOMING_EVENT);
    },
  });
  // Stops the countdown as well, unlike the click, so that after a logout its end doesn't publish
  // for a player who has left.
  removeToast = () => {
    stop();
    toast.remove();
  };
}
