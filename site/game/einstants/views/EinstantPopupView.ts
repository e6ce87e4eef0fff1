import { mobileapp } from 'site/core/mobileapp';
import { MessageBus } from 'site/core/utils/messages/MessageBus';
import { notePayment } from 'site/core/utils/session/payment';
import { Session } from 'site/core/utils/session/Session';
import { BasePopupView, type Cause } from 'site/core/views/BasePopupView';
import { RevealManager } from 'site/game/common/managers/RevealManager';
import { texts } from 'site/nls/i18n';
import {
  type AppMessage,
  type FrameCallbacks,
  type FrameMessage,
  isOwnOrigin,
  type LaunchConfiguration,
  readMessage,
} from '../frame/protocol';
import { refreshAfterGame } from '../launch/afterGame';
import { openPopup, tellError } from '../launch/tellPlayer';
import EinstantPopupTmpl from '../templates/EinstantPopupTmpl.html';
import './gameFrame.css';

type Listener = (message: FrameMessage, frame: EinstantPopupView) => unknown;

/** Runs a game; `onMessage` hears all that its frame says after the start. */
export const openGameFrame = (configuration: LaunchConfiguration, onMessage: Listener) =>
  openPopup({
    popupClass: EinstantPopupView,
    createElPopupSelector: '#gameIframeWrapper',
    outlastsMessages: true,
    configuration,
    onMessage,
  });

/** The frame of the game that is being played, if one is. */
export const openGame = () =>
  mobileapp.currentPopup instanceof EinstantPopupView ? mobileapp.currentPopup : undefined;

/** The frame of a game. It listens for as long as it is open, and whatever closes it has ended the game. */
export class EinstantPopupView extends BasePopupView {
  /** The app buys it a ticket, as in a venue. */
  awaitsTicket = false;
  private hasDrawn = false;
  private listening: AbortController | undefined;

  override get popupType() {
    return 'game';
  }

  override getTemplate() {
    return EinstantPopupTmpl;
  }

  override messageBusEventHandlers() {
    return { [MessageBus.EVENTS.SESSION_ENDED_ELSEWHERE]: this.noteUnanswered };
  }

  override afterOpen() {
    this.listening = new AbortController();
    const { signal } = this.listening;
    window.addEventListener('message', (event) => this.hear(event), { signal });
    window.addEventListener('pagehide', () => this.noteUnanswered(), { signal });
  }

  /** A game is left by its own way out, as soon as it has one. Before that the player hasn't seen what is paid already. */
  override closePopup(event?: Cause) {
    if (this.hasDrawn) return;
    this.close(event);
    if (RevealManager.getTicket().id && !RevealManager.getIsTryMode()) this.showInfo(texts.eInstantGameWaits);
  }

  /** Whether the player may be charged for a ticket that the game doesn't have yet. */
  get isBuying() {
    return this.awaitsTicket || Boolean(this.game?.isBuying);
  }

  override close(event?: Cause) {
    const wasOpen = this.el.isConnected;
    const { isBuying } = this;
    const endingTicket = this.game?.endingTicket;
    this.listening?.abort();
    super.close(event);
    if (wasOpen) {
      MessageBus.publish(MessageBus.EVENTS.EINSTANTS_GAME_POPUP_CLOSED);
      // Not at once: a player who has left the game by a logout has no account to reload.
      queueMicrotask(() => {
        void refreshAfterGame(endingTicket);
        if (isBuying && Session.isAuthenticated()) tellError(texts.cannotConfirmWagerError);
      });
    }
    return false as const;
  }

  /** Answers a request of the frame, unless the game has ended meanwhile. */
  sendDataToAnimation<Name extends keyof FrameCallbacks>(name: Name, answer: Parameters<FrameCallbacks[Name]>[0]) {
    const callbacks = this.frameWindow as Record<Name, (given: typeof answer) => void> | null | undefined;
    if (this.el.isConnected) callbacks?.[name](answer);
  }

  /** Speaks to the frame, unless the game has ended meanwhile. */
  post(message: AppMessage | LaunchConfiguration) {
    if (this.el.isConnected) this.frameWindow?.postMessage(message, '/');
  }

  /** The player reads of the purchase at the next sign-in. */
  private noteUnanswered() {
    if (this.isBuying) notePayment(true);
  }

  private get frameWindow() {
    return this.el.querySelector('iframe')?.contentWindow;
  }

  /** Nobody buys or ends a ticket before it is there, and the browser's error page in its place can't be read. */
  private get game() {
    return this.hasDrawn ? this.frameWindow?.vbq : undefined;
  }

  private hear({ source, origin, data }: MessageEvent) {
    const message = readMessage(data);
    // The app tells itself to close when it is paused.
    const counts = source === window ? message.message === 'close' : source && source === this.frameWindow;
    if (!counts || !isOwnOrigin(origin)) return;
    if (message.harnwick2Init) this.post(this.options.configuration);
    else if (message.hasDrawn) this.handOver();
    else this.options.onMessage(message, this);
  }

  private handOver() {
    if (this.hasDrawn) return;
    this.hasDrawn = true;
    this.$el.closest('dialog').find('[data-qz-selector=popupClose]').remove();
    this.frameWindow?.focus();
  }
}
