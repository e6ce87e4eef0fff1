/*
 * Draws the session limits as rows of lists, starts a countdown for each limit and lets the player
 * save or reset them. Saving itself comes from the shared form; this class supplies its question,
 * its drawing and what follows a success.
 */
import { Session } from 'site/core/utils/session/Session';
import { SessionTimer } from 'site/core/utils/session/SessionTimer';
import { texts } from 'site/nls/i18n';
import {
  asClock,
  atMaxima,
  getSessionTime,
  SESSION_LIMITS,
  type SessionLimit,
} from 'site/packages/player/manageLimits/utils/sessionLimits';
import { SessionLimitsForm } from 'site/packages/player/manageLimits/views/SessionLimitsForm';
import SessionLimitListsTmpl from '../templates/SessionLimitListsTmpl.html';

/** The session limits, each chosen from three lists. */
export class SessionLimitListsView extends SessionLimitsForm {
  protected get question() {
    return { header: texts.doYouWantToUpdateYourSessionLimitsHeader, body: texts.doYouWantToUpdateYourSessionLimits };
  }

  async resetLimits() {
    // Keeps the header of the usual question and replaces its body. Without a yes, nothing is
    // saved.
    if (!(await this.askToConfirm({ ...this.question, body: texts.doYouWantToResetYourSessionLimitsHeader }))) return;
    if (await this.carryOut(() => this.save(atMaxima))) this.tellUpdated();
  }

  /** The limits can be set without their countdowns. */
  protected override readRemaining() {
    // A failed request gives `undefined`, so the form is still drawn.
    return super.readRemaining().catch(() => undefined);
  }

  protected draw(endOf: (limit: SessionLimit) => number | undefined) {
    this.renderTemplate(SessionLimitListsTmpl, { rows: this.rows, getSessionTime });
    for (const limit of SESSION_LIMITS) this.countDown(limit.prefix, endOf(limit), asClock, checkSession);
  }

  protected tellUpdated() {
    // The running timer has to take over the new limits too.
    SessionTimer.setSessionLimitsBasedOnInputs();
    this.showSuccess(texts.sessionLimitsUpdated, texts.successCallbackGenericTitle, '#myAccount');
  }
}

function checkSession() {
  // Handed to each countdown; a player who is still signed in is left alone.
  if (!Session.isAuthenticated()) void SessionTimer.expireSession();
}
