/*
 * Shows the lobby in two steps: the promotion tiles are awaited before the page is drawn, and the
 * recent entries are read afterwards into a section of their own. A sign-in starts that second
 * read again. Submitting leads to the submit popup with an account and to the login popup without
 * one, which then comes back to the same method. The entries drawn last are kept, so that after a
 * submission the page can read again until their number has changed.
 */
import { MobileConfig } from 'site/config/MobileConfig';
import type { DomEvent, EventCallback } from 'site/core/framework';
import { whileWaiting } from 'site/core/utils/loader/Loader';
import { TaskRetryManager } from 'site/core/utils/managers/TaskRetryManager';
import { MessageBus } from 'site/core/utils/messages/MessageBus';
import { Session } from 'site/core/utils/session/Session';
import { watchPictures } from 'site/core/views/pictures';
import { readInto } from 'site/core/views/readInto';
import type { SecondChanceSubmissionsCollection } from 'site/externalServices/qz/models/SecondChanceModels';
import { GameConfigurationManager } from 'site/game/common/utils/rules/GameConfigurationManager';
import SecondChanceLandingTmpl from '../templates/SecondChanceLandingTmpl.html';
import SecondChanceRecentEntriesSecctionTmpl from '../templates/SecondChanceRecentEntriesSecctionTmpl.html';
import { formatTime } from '../utils/formats';
import { openSubmitPopup } from '../utils/openSubmitPopup';
import { openPromotion, readPromotionTiles } from '../utils/promotions';
import { SecondChanceGameManager } from '../utils/SecondChanceGameManager';
import { SecondChanceView } from './SecondChanceView';

const { EVENTS } = MessageBus;

/** The lobby: promotions, the player's latest entries, and the doors to everything else. */
export class SecondChanceLandingView extends SecondChanceView {
  declare private entriesCollection: SecondChanceSubmissionsCollection | undefined;
  declare private promotions: string;

  override get viewName() {
    return 'secondChance';
  }

  override events(): Record<string, EventCallback> {
    return {
      'click [data-qz-selector=carouselItem]': ({ currentTarget }: DomEvent) =>
        openPromotion(currentTarget, () => this.submitTicket()),
      'click [data-qz-selector=submitBtn]': this.submitTicket,
      'click [data-qz=forPlayers]': this.signInFirst,
    };
  }

  override messageBusEventHandlers() {
    return this.atSignIn(this.loadRecentEntries);
  }

  /** The doors are of use without the promotions, too. */
  override async handlePageChange() {
    // Forgets the last visit's entries, so awaitNewEntries can't compare with an old count.
    this.entriesCollection = undefined;
    let failure: unknown;
    // The error is put aside and the promotions become an empty string, so that the page is drawn
    // all the same.
    this.promotions = await whileWaiting(readPromotionTiles()).catch((error) => {
      failure = error;
      return '';
    });
    // The page goes up first, so the failure is told over a page that is already there.
    await this.changePage();
    if (failure) this.showFailure(failure);
    this.loadRecentEntries();
  }

  override render() {
    this.renderPanels({ showNav: true }).renderTemplate(SecondChanceLandingTmpl, { promotions: this.promotions });
    watchPictures(this.$el);
    return this;
  }

  private submitTicket() {
    // Asks for an account and not just for a session, so a session that lacks one is sent to the
    // login as well.
    if (Session.hasAccount()) return openSubmitPopup(() => this.awaitNewEntries());
    MessageBus.publish(EVENTS.OPEN_LOGIN_POPUP, {
      loginSuccessfulUrl: '#secondChance',
      // The login can outlast the page, and the check keeps the submit popup from opening for a
      // view that is gone. The method runs from its start, so the account is checked once more.
      loginSuccessCallback: () => this.el.isConnected && this.submitTicket(),
    });
  }

  private signInFirst(event: DomEvent) {
    if (Session.isAuthenticated()) return;
    // The link is stopped only when there is no session. Its own href becomes the address after
    // the login, so the player arrives where the tap was meant to lead.
    event.preventDefault();
    MessageBus.publish(EVENTS.OPEN_LOGIN_POPUP, { loginSuccessfulUrl: event.currentTarget.getAttribute('href') });
  }

  /** A failure is told in the section: an alert would oust the popup that waited for the sign-in. */
  private loadRecentEntries() {
    if (!Session.isAuthenticated()) return;
    // Shown before the read, so that a failure can be seen in it. renderRecentEntries hides it
    // again when there are no entries.
    const place = this.$('[data-qz-selector=recentEntries]').prop('hidden', false);
    void readInto(
      place,
      () => this.readEntries(),
      (entries) => this.renderRecentEntries(entries),
    );
  }

  /** A drawing lists a ticket some moments after it was entered. A read that fails ends the waiting. */
  private async awaitNewEntries() {
    const known = this.entriesCollection?.length ?? 0;
    const entries = await TaskRetryManager.runWithRetry({
      label: 'recent entries',
      retryLimit: MobileConfig.secondChanceRecentEntriesRetryLimit,
      timeBetweenAttempts: MobileConfig.secondChanceRecentEntriesCallbackTimeout,
      // Throwing asks for another attempt, and returning ends the loop. With 3 known entries, a
      // read of 3 throws and is tried again, while a read of 4 is drawn. A failed read becomes
      // undefined, whose length isn't 3, so the loop ends with nothing to draw.
      retryLogicFunction: async () => {
        const read = await this.readEntries().catch(() => undefined);
        if (read?.length === known) throw new Error('No new entry yet');
        return read;
      },
    }).catch(() => undefined);
    // Without entries, after a failed read or when the attempts have run out, the section stays as
    // it was.
    if (entries) this.renderRecentEntries(entries);
  }

  private readEntries() {
    // The first read and the repeated ones share this query; their counts could not be compared if
    // they asked for different games or periods.
    return this.whileShown(SecondChanceGameManager.getEntries('all', 'lastyear', { quiet: true }));
  }

  /** Those of a game with a logo. */
  private renderRecentEntries(entries: SecondChanceSubmissionsCollection) {
    // Keeps the whole collection, with the entries that get no row below, because awaitNewEntries
    // compares total counts.
    this.entriesCollection = entries;
    const recent = entries.models.flatMap(({ attributes: { gameName = '', dateSubmitted } }) => {
      const game = GameConfigurationManager.getGameConfiguration(gameName);
      return game ? { gameClass: game.classname, gameName, time: formatTime(dateSubmitted) } : [];
    });
    this.$('[data-qz-selector=recentEntries]')
      .html(this.compileTemplate(SecondChanceRecentEntriesSecctionTmpl, { recent }))
      .prop('hidden', entries.isEmpty());
  }
}
