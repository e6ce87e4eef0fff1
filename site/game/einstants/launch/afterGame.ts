import { MobileConfig } from 'site/config/MobileConfig';
import { TaskRetryManager } from 'site/core/utils/managers/TaskRetryManager';
import { MessageBus } from 'site/core/utils/messages/MessageBus';
import { ofPlayer } from 'site/core/utils/session/ofPlayer';
import { Session } from 'site/core/utils/session/Session';
import { whilePlayerStays } from 'site/core/utils/session/whilePlayerStays';
import { EinstantGamesServiceManager } from 'site/externalServices/qz/services/v1/EinstantGamesServiceManager';
import { RevealManager } from 'site/game/common/managers/RevealManager';

const { EVENTS } = MessageBus;

/** Tickets that were left at their end, until the server knows of it. */
const ending = ofPlayer(() => ({ tickets: new Set<string>() }));

/**
 * However a game has ended, the balance and the list of open games may have changed. Where the player has left before
 * the server knew of a ticket's end, they change once more when it does.
 */
export async function refreshAfterGame(endingTicket?: string) {
  if (!Session.isAuthenticated()) return;
  const wasForMoney = !RevealManager.getIsTryMode();
  const refresh = async () => {
    const reading = Session.loadPlayerAccount(true);
    await whilePlayerStays(reading.catch((error) => console.warn('[einstants] the balance is an old one', error)));
    MessageBus.publish(EVENTS.DRAW_GAME_REFRESH_PAGE);
    if (wasForMoney) MessageBus.publish(EVENTS.CHECK_UNFINISHED_GAMES);
  };
  if (endingTicket) ending.tickets.add(endingTicket);
  await refresh();
  if (!endingTicket) return;
  await untilEnded(endingTicket).catch((error) => console.warn('[einstants] a ticket is still open', error));
  ending.tickets.delete(endingTicket);
  await refresh();
}

const untilEnded = (ticketId: string) =>
  TaskRetryManager.runWithRetry({
    label: 'end of a ticket',
    retryLimit: 9,
    timeBetweenAttempts: MobileConfig.transactionPollingStartingDelay,
    timeBetweenAttemptsMultiplier: 1.5,
    async retryLogicFunction() {
      if (await whilePlayerStays(EinstantGamesServiceManager.isTicketOpen(ticketId))) throw new Error('It is open');
    },
  });

/** It may have been played to its end on another phone, or just now. What can't be found out holds nobody back. */
export const canBePlayed = async (ticketId: string | undefined) =>
  !ticketId ||
  (!ending.tickets.has(ticketId) && (await EinstantGamesServiceManager.isTicketOpen(ticketId).catch(() => true)));
