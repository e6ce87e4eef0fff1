import { MobileConfig } from 'site/config/MobileConfig';
import { callAddress } from 'site/externalServices/qz/services/callService';
import { texts } from 'site/nls/i18n';

/** `question` is its key in the texts. */
export interface SecurityQuestion {
  id: string | number;
  question: string;
}

const GET = 'ERROR.OVK.Player.Security.GetSecurityQuestions';

/** The way back in for players who have forgotten their password. */
export const SecurityServiceManager = {
  /** The first question of the body is the one to ask. */
  getSecurityQuestions: (name: string, type: 'email' | 'usernameAndEmail') =>
    callAddress<SecurityQuestion[]>(
      `${MobileConfig.playersServiceHost}/players/security`,
      'read',
      type === 'usernameAndEmail' ? `${GET}.ForgotPassword` : GET,
      { query: { name, type } },
    ),

  /** With the right answer the platform mails a link to reset the password. */
  forgotPasswordMail: (request: {
    emailAddress: string;
    securityAnswer: { id: SecurityQuestion['id']; answer: string };
    forgottenCredentialType?: 'PASSWORD';
  }) =>
    callAddress(
      `${MobileConfig.playersServiceHost}/players/forgotten-password`,
      'update',
      'ERROR.OVK.Player.Security.ForgottenPassword',
      { body: { forgottenCredentialType: 'PASSWORD', ...request }, unconfirmed: texts.resetLinkUnconfirmed },
    ),
};
