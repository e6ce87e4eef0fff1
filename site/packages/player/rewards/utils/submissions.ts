/*
 * Turns entered tickets into words and numbers for the player: a verdict on one submission, and a
 * count over the pages of the last month.
 */
import type { SubmissionModel } from 'site/externalServices/qz/models/SubmissionModel';
import { services } from 'site/externalServices/qz/utils/ExternalServiceManagerFactory';
import { escapeHtml } from 'site/nls/format';
import { texts } from 'site/nls/i18n';

/** Markup that says what became of an entered ticket. */
export const verdictOn = (submission: SubmissionModel) =>
  wordsFor(submission).replace('{0}', () => `<b class="ticketNumber">${escapeHtml(submission.get('code'))}</b>`);

function wordsFor(submission: SubmissionModel) {
  // The order decides: good statuses first, then an invalid ticket, then a duplicate, and failure
  // for whatever remains.
  if (submission.isValid() && submission.getStatus() === 1) return texts.secondChanceSuccess;
  if (submission.isValid() && submission.getStatus() === 2) return texts.secondChanceInProgress;
  if (!submission.get('valid')) return texts.secondChanceInvalidTicket;
  return submission.get('duplicate') ? texts.secondChanceDuplicate : texts.secondChanceFail;
}

/** Of the last month, over all pages. */
export async function countSubmissions(page?: string): Promise<number> {
  const { model, body } = await services.getSecondChanceSubmissions('all', 'lastmonth', page, { quiet: true });
  // Pages are fetched one after another until one names no successor: 20, 20 and 5 give 45.
  return model.length + (body.nextPageUrl ? await countSubmissions(body.nextPageUrl) : 0);
}
