/*
 * Counts down to the next draw in sight and in a live region, then tells that the draw is starting
 * and being played. New data first stops the timers of the draw before, then starts a countdown
 * whose ticks write the counter and the spoken words. At its end KENO_DRAW_START is published and
 * a progress text takes the counter's place until new data brings the counter back.
 */
import { startCountdown } from 'site/core/utils/common/countdown';
import { isIOSPlatform } from 'site/core/utils/common/platform';
import { MessageBus } from 'site/core/utils/messages/MessageBus';
import { BaseSubView } from 'site/core/views/BaseSubView';
import { texts } from 'site/nls/i18n';
import KenoNextDrawWidgetTmpl from '../templates/KenoNextDrawWidgetTmpl.html';
import { kenoGame } from '../utils/kenoGame';
import { openingWords, wordsAt } from '../utils/spokenCountdown';

/** The countdown to the next draw, shown and spoken, and what is said while it is drawn. */
export class KenoNextDrawWidget extends BaseSubView {
  declare private stopCountdown: (() => void) | undefined;
  declare private toPlaying: ReturnType<typeof setTimeout> | undefined;
  /** The draw whose number has been spoken. */
  declare private announced: number | undefined;

  override domCache() {
    return {
      counter: '#KenoNextDrawCounterTogglable',
      progress: '[data-qz-selector=KenoNextDrawProgressTogglable]',
      spoken: '[data-qz-selector=AccessibilityKenoNextDraw]',
    };
  }

  override render() {
    return this.renderTemplate(KenoNextDrawWidgetTmpl, { isIOS: isIOSPlatform() });
  }

  updateData({ nextDrawNumber, nextDrawCountdown }: { nextDrawNumber: number; nextDrawCountdown: number }) {
    this.stop();
    // Brings the counter back after a draw. The empty text is not spoken, so the last words stay
    // in the live region until the first tick has others.
    this.showProgress('');
    this.$('[data-qz-selector=nextDrawNumber]').text(nextDrawNumber);
    this.stopCountdown = startCountdown(Date.now() + nextDrawCountdown, {
      tick: (text, seconds) => {
        this.$get('counter').text(text);
        // The opening words, with the draw number, are for the first tick of a draw. Fresh data
        // for the same number goes on with the shorter words instead of announcing it again.
        this.say(this.announced === nextDrawNumber ? wordsAt(seconds) : openingWords(nextDrawNumber, seconds));
        this.announced = nextDrawNumber;
      },
      end: () => this.onDrawStart(),
    });
  }

  /** The button beside the counter offers what isn't shown below. */
  markTickets(areShown: boolean) {
    this.$('#kenoTicketsToggler').attr('aria-expanded', String(areShown));
    this.$('[data-qz-selector=kenoActionTicketsBtn]').prop('hidden', areShown);
    this.$('[data-qz-selector=kenoActionMenuBtn]').prop('hidden', !areShown);
  }

  override remove() {
    // Without this the countdown and the timeout would go on working on a removed view.
    this.stop();
    return super.remove();
  }

  private onDrawStart() {
    MessageBus.publish(MessageBus.EVENTS.KENO_DRAW_START);
    this.showProgress(`${texts.gameStarting}...`);
    const wait = kenoGame().getTicketWinStatusRetryLcomingUpDuration;
    this.toPlaying = setTimeout(() => this.showProgress(`${texts.playing}...`), wait);
  }

  /** In the counter's place; without a text the counter is back. */
  private showProgress(text: string) {
    this.$get('counter').add(this.$('[data-qz-selector=counting]')).prop('hidden', !!text);
    this.$get('progress').prop('hidden', !text).html(text);
    // Read back from the element because the text went in as HTML; what is spoken is then free of
    // markup.
    this.say(this.$get('progress').text());
  }

  private say(words: string | undefined) {
    // Missing words leave the last ones standing, and equal words are not written twice, so the
    // live region changes only when there is something new to say.
    if (words && words !== this.$get('spoken').text()) this.$get('spoken').text(words);
  }

  private stop() {
    this.stopCountdown?.();
    clearTimeout(this.toPlaying);
  }
}
