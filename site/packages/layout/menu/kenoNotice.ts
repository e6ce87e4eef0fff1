import { MessageBus } from 'site/core/utils/messages/MessageBus';
import { GameConfigurationManager } from 'site/game/common/utils/rules/GameConfigurationManager';

let drawTime = 0;

/** The notice comes shortly before a keno drawing that the player has a ticket for, whether the menu is open or not. */
export function followKenoNotices() {
  MessageBus.subscribe(MessageBus.EVENTS.KENO_MENU_UPCOMING_EVENT, undefined, function expectDraw() {
    const { nextEventDuration = 0 } = GameConfigurationManager.getGameConfiguration('keno') ?? {};
    drawTime = Date.now() + nextEventDuration;
  });
}

/** In milliseconds; nothing once the drawing has begun. */
export const timeToKenoDraw = () => Math.max(0, drawTime - Date.now());
