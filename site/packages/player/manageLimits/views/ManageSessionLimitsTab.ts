/*
 * Draws the session limits as fields with running countdowns, and words the question and the
 * results for the player. Saving and the confirmed course of an action come from
 * SessionLimitsForm.
 */
import type { DomEvent } from 'site/core/framework';
import { failWith } from 'site/core/utils/messages/ErrorForPlayer';
import { Session } from 'site/core/utils/session/Session';
import { texts } from 'site/nls/i18n';
import SessionLimitsTabTmpl from '../templates/SessionLimitsTabTmpl.html';
import { afterDays, atMaxima, getSessionTime, inDays, SESSION_LIMITS, type SessionLimit } from '../utils/sessionLimits';
import { SessionLimitsForm } from './SessionLimitsForm';

/** The session limits as number fields, under the time that this session has left. */
export class ManageSessionLimitsTab extends SessionLimitsForm {
  protected get question() {
    return { header: texts.sessionLimitsTitle, body: texts.updateSessionLimits };
  }

  override events() {
    // The inherited events are spread first, so they stay bound beside the new one.
    return { ...super.events(), 'input input': this.onChange };
  }

  onChange({ currentTarget }: DomEvent) {
    const field = currentTarget as HTMLInputElement;
    // A minus sign is dropped too, so no negative number can be typed. The comma stays because
    // joinLimits reads it as a point.
    field.value = field.value.replace(/[^\d.,]/g, '');
    this.enableButton(this.$('[type=submit]'));
  }

  async resetLimits() {
    // Passes the function itself, which works out the maxima from the stored limits it is given.
    const reset = () => this.save(atMaxima).catch(failWith(texts.resetProblemMessage));
    if (await this.carryOut(reset))
      this.showSuccess(texts.resetSessionLimitsSuccessMessage, texts.successCallbackGenericTitle);
  }

  protected override async read() {
    try {
      return await super.read();
    } catch (error) {
      // A read may fail after the player has left the page, and then no message is shown. The
      // error is thrown on regardless, so the caller doesn't take the read for a success.
      if (this.el.isConnected) this.showFailure(error, '#myAccount');
      throw error;
    }
  }

  protected draw(endOf: (limit: SessionLimit) => number | undefined) {
    this.renderTemplate(SessionLimitsTabTmpl, { rows: this.rows, getSessionTime, inDays });
    const { sessionLimitsHoursLabel: hrs, sessionLimitsMinutesLabel: min } = texts.sessionLimits;
    const sessionEnd = Session.getSessionExpirationTime();
    this.countDown('session', sessionEnd, (left) => afterDays(left, '%H:%M<small>:%S</small>'));
    for (const limit of SESSION_LIMITS) {
      // The single session limit ends with the session itself, so it shares the end of the
      // countdown at the top.
      const end = limit.prefix === 'singleSessionLimit' ? sessionEnd : endOf(limit);
      // The weekly and monthly rows show their days even at zero; the daily row only from one day
      // up.
      this.countDown(limit.prefix, end, (left) => afterDays(left, `%H ${hrs} %M ${min}`, limit.listedDays > 1));
    }
  }

  protected tellUpdated() {
    this.showSuccess(texts.sessionLimitsUpdateSuccessful, texts.successCallbackGenericTitle);
  }
}
