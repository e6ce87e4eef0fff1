import type { Fields } from 'site/core/framework';
import { type BusHandler, MessageBus } from 'site/core/utils/messages/MessageBus';
import { BaseView } from 'site/core/views/BaseView';
import './groupPlay.css';

/** Under the pages of group play. */
export class GroupPageView extends BaseView {
  override get className() {
    return 'stack';
  }

  override get viewName() {
    return 'groupPlay';
  }

  override get failureUrl() {
    return '#player/groupPlay';
  }

  /** For the pages that visitors see too: a player who stayed signed in may be known only after they are drawn. */
  protected atSignIn(redraw: BusHandler) {
    const { SESSION_LOGIN_ALL_PROCESSES_COMPLETE, SESSION_AUTOLOGIN_ALL_PROCESSES_COMPLETE } = MessageBus.EVENTS;
    return { [SESSION_LOGIN_ALL_PROCESSES_COMPLETE]: redraw, [SESSION_AUTOLOGIN_ALL_PROCESSES_COMPLETE]: redraw };
  }

  /** For the pages on which the player is busy with one group. */
  protected renderPlainHeader(settings: Fields) {
    return this.renderPanels({ hideUserbar: true, showShoppingCart: false, ...settings });
  }
}
