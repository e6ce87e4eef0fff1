import { MessageBus } from 'site/core/utils/messages/MessageBus';
import { ofPlayer } from 'site/core/utils/session/ofPlayer';

/** When the drawing begins that the player was last told of. */
export const kenoNotice = ofPlayer(() => ({ drawTime: 0 }));

/** The notice comes shortly before a keno drawing that the player has a ticket for, whether the menu is open or not. */
export function followKenoNotices() {
  MessageBus.subscribe(MessageBus.EVENTS.KENO_MENU_UPCOMING_EVENT, undefined, function expectDraw(drawTime: number) {
    kenoNotice.drawTime = drawTime;
  });
}
