/*
 * Turns a checked ticket into a message, an icon and a kind. The order of the checks in
 * `verdictOn` matters, since the first match wins and the last line catches the rest.
 */
import type { SubmissionModel } from 'site/externalServices/qz/models/SubmissionModel';
import { escapeHtml } from 'site/nls/format';
import { texts } from 'site/nls/i18n';

/** What the player reads of an entered code, as markup, and how it looks. */
export function describeVerdict(ticket: SubmissionModel) {
  const { text, ...look } = verdictOn(ticket);
  // The replacement is a function, so a "$" in the code is inserted literally and not read as a
  // pattern.
  return { ...look, text: text.replace('{0}', () => `<b class="ticketNumber">${escapeHtml(ticket.get('code'))}</b>`) };
}

function verdictOn(ticket: SubmissionModel) {
  // A ticket that fails `isValid()` gets no status and falls through to the checks below.
  const status = ticket.isValid() ? ticket.getStatus() : undefined;
  if (status === 1) return { text: texts.secondChanceSuccess, icon: 'check-circle', kind: 'success' };
  if (status === 2) return { text: texts.secondChanceInProgress, icon: 'clock', kind: 'info' };
  if (!ticket.get('valid')) return { text: texts.secondChanceInvalidTicket, icon: 'x-circle', kind: 'error' };
  if (ticket.get('duplicate')) return { text: texts.secondChanceDuplicate, icon: 'copy', kind: 'info' };
  return { text: texts.secondChanceFail, icon: 'prohibit', kind: 'error' };
}
