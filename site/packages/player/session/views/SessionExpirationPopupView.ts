/*
 * Shows a centred notice about the expired session. It closes by itself when a session is
 * announced as resumed, since the notice would then no longer be true.
 */
import { MessageBus } from 'site/core/utils/messages/MessageBus';
import { BasePopupView } from 'site/core/views/BasePopupView';
import SessionExpirationPopupTmpl from '../templates/SessionExpirationPopupTmpl.html';

/** The player is signed out already, and on the home page. */
export class SessionExpirationPopupView extends BasePopupView {
  override get popupType() {
    return 'centered';
  }

  override messageBusEventHandlers() {
    return { [MessageBus.EVENTS.SESSION_AUTOLOGIN_ALL_PROCESSES_COMPLETE]: () => this.close() };
  }

  override getTemplate() {
    return SessionExpirationPopupTmpl;
  }
}
