import { afterStart } from 'site/core/utils/afterStart';
import { MessageBus } from 'site/core/utils/messages/MessageBus';
import { Session } from 'site/core/utils/session/Session';
import { GameConfigurationManager } from 'site/game/common/utils/rules/GameConfigurationManager';

const { SESSION_LOGIN_ALL_PROCESSES_COMPLETE, SESSION_AUTOLOGIN_ALL_PROCESSES_COMPLETE, KENO_UPCOMING_EVENT } =
  MessageBus.EVENTS;

/** Only a player who is signed in can hold a ticket: nobody else loads the reminder, or asks for its draws. */
export function followKenoDraws() {
  for (const topic of [
    SESSION_LOGIN_ALL_PROCESSES_COMPLETE,
    SESSION_AUTOLOGIN_ALL_PROCESSES_COMPLETE,
    KENO_UPCOMING_EVENT,
  ])
    MessageBus.subscribe(topic, undefined, checkForAnUpcomingDraw);
}

async function checkForAnUpcomingDraw() {
  await afterStart;
  if (!Session.isAuthenticated() || !GameConfigurationManager.getGameConfiguration('keno')) return;
  try {
    await (await import('./KenoNotifierManager')).KenoNotifierManager.checkForAnUpcomingDraw();
  } catch (error) {
    console.warn('[keno] the reminder could not be loaded', error);
  }
}
