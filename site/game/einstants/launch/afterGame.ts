import { MobileConfig } from 'site/config/MobileConfig';
import { TaskRetryManager } from 'site/core/utils/managers/TaskRetryManager';
import { MessageBus } from 'site/core/utils/messages/MessageBus';
import { Session } from 'site/core/utils/session/Session';
import { whilePlayerStays } from 'site/core/utils/session/whilePlayerStays';
import { EinstantGamesServiceManager } from 'site/externalServices/qz/services/v1/EinstantGamesServiceManager';
import { endingTickets } from 'site/externalServices/qz/utils/endingTickets';
import { RevealManager } from 'site/game/common/managers/RevealManager';

const { EVENTS } = MessageBus;

/**
 * However a game has ended, the balance and the list of open games may have changed. Where the player has left before
 * the platform knew of a ticket's end, the balance changes once more when it does.
 */
export async function refreshAfterGame(endingTicket?: string) {
  if (!Session.isAuthenticated()) return;
  const wasForMoney = !RevealManager.getIsTryMode();
  if (endingTicket) endingTickets.ids.add(endingTicket);
  await refreshBalance();
  if (wasForMoney) MessageBus.publish(EVENTS.CHECK_UNFINISHED_GAMES);
  if (!endingTicket) return;
  const hasEnded = await whilePlayerStays(awaitEnd(endingTicket));
  endingTickets.ids.delete(endingTicket);
  await refreshBalance();
  // Its end never arrived, so that it has to be played again.
  if (!hasEnded) MessageBus.publish(EVENTS.CHECK_UNFINISHED_GAMES);
}

async function refreshBalance() {
  const reading = Session.loadPlayerAccount(true);
  await whilePlayerStays(reading.catch((error) => console.warn('[einstants] the balance is an old one', error)));
  MessageBus.publish(EVENTS.DRAW_GAME_REFRESH_PAGE);
}

/** Whether the platform hears of a ticket's end after all. */
const awaitEnd = (ticketId: string) =>
  TaskRetryManager.runWithRetry({
    label: 'end of a ticket',
    retryLimit: 9,
    timeBetweenAttempts: MobileConfig.transactionPollingStartingDelay,
    timeBetweenAttemptsMultiplier: 1.5,
    async retryLogicFunction() {
      if (await isOpen(ticketId)) throw new Error('It is open');
      return true;
    },
  }).catch(() => false);

const isOpen = async (ticketId: string) =>
  (await EinstantGamesServiceManager.getOpenWagers()).model.get(ticketId) !== undefined;

/** It may have been played to its end on another phone, or just now. What can't be found out holds nobody back. */
export const canBePlayed = async (ticketId: string | undefined) =>
  !ticketId || (!endingTickets.ids.has(ticketId) && (await isOpen(ticketId).catch(() => true)));
