/*
 * Holds the steps of password recovery without any view: the fields to ask with, the calls to the
 * platform and the closing message. An address leads to a security question, and the id of that
 * question goes back with the answer to request the mail. Failures are passed on to the caller,
 * which has to show them.
 */
import { SiteAnalyticsManager as analytics } from 'site/core/analytics/SiteAnalyticsManager';
import { NavigationUtils } from 'site/core/utils/common/NavigationUtils';
import { ErrorForPlayer } from 'site/core/utils/messages/ErrorForPlayer';
import { MessageBus } from 'site/core/utils/messages/MessageBus';
import {
  type SecurityQuestion,
  SecurityServiceManager,
} from 'site/externalServices/qz/services/v2/SecurityServiceManager';
import { format } from 'site/nls/format';
import { texts } from 'site/nls/i18n';
import type { FormField } from 'site/packages/player/managePersonalInfo/utils/personalFields';
import { PasswordResetEmailSentPopupView } from './views/PasswordResetEmailSentPopupView';
import './recovery.css';

// The two steps to a reset link, as the popup and the pages both take them.

const AS_TYPED = { autocorrect: 'off', autocapitalize: 'off', spellcheck: 'false' };

/**
 * The name and the texts differ between callers, but the rules are shared, so an address is judged
 * alike everywhere: required, 3 to 200 characters long, and in the form of an e-mail address.
 */
export const emailField = (name: string, label: string, placeholder: string): FormField => ({
  name,
  label,
  attributes: { ...AS_TYPED, inputmode: 'email', autocomplete: 'username', placeholder },
  rules: {
    required: [true, texts.registrationEmailReq],
    rangelength: [[3, 200], texts.registrationEmailLength],
    email: [true, texts.registrationEmailValid],
  },
});

/**
 * Only the first question is used, even if the platform sends several.
 */
export async function findQuestion(email: string): Promise<SecurityQuestion> {
  try {
    const { body: questions } = await SecurityServiceManager.getSecurityQuestions(email, 'email');
    const first = questions?.[0];
    // An answer without a question counts as a failure. Thrown inside the try, it is also reported
    // to analytics as an error before it reaches the caller.
    if (!first?.question) throw new ErrorForPlayer(texts.failureCallbackGenericMessage);
    analytics.execute('login-forgot_username-submit_success');
    return first;
  } catch (error) {
    analytics.execute('login-forgot_password-submit_error');
    throw error;
  }
}

/** `code` is the platform's name for the question. */
export function answerField(name: string, label: string, code: string, placeholder: string): FormField {
  // Looks only at the texts' own entries, so a code that isn't among them gives an empty question
  // instead of an inherited property.
  const [, question = ''] = Object.entries(texts.secutityQuestions).find(([known]) => known === code) ?? [];
  return {
    name,
    label: `${label} <span class="field__question">${question}</span>`,
    attributes: { ...AS_TYPED, autocomplete: 'off', placeholder },
    rules: { required: [true, texts.registrationAnwserReq], maxlength: [255, texts.registrationAnwserLen] },
  };
}

/**
 * The id must be that of the question from findQuestion, since the answer is sent together with
 * it.
 */
export const requestResetLink = (emailAddress: string, id: SecurityQuestion['id'], answer: string) =>
  SecurityServiceManager.forgotPasswordMail({ emailAddress, securityAnswer: { answer, id } });

/**
 * Goes to the home page first and then opens the popup there, with the address put into its text.
 */
export function tellLinkSent(email: string) {
  NavigationUtils.redirect('#');
  MessageBus.publish(MessageBus.EVENTS.OPEN_POPUP, {
    popupClass: PasswordResetEmailSentPopupView,
    data: { icon: 'envelope', body: format(texts.resetLinkSent, email) },
  });
}
