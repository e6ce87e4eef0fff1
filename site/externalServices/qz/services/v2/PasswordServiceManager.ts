/*
 * Sets a new password, which the player backs either with the old one or with a one-time token.
 * Both ways go through `save`, so they share the error key and the text for an unconfirmed change.
 */
import { MobileConfig } from 'site/config/MobileConfig';
import { callAddress } from 'site/externalServices/qz/services/callService';
import { texts } from 'site/nls/i18n';

const save = (path: string, body: object) =>
  callAddress(
    `${MobileConfig.playersServiceHost}/players/${path}`,
    'update',
    'ERROR.OVK.Player.Password.UpdatePassword',
    { body, unconfirmed: texts.passwordUnconfirmed },
  );

export const PasswordServiceManager = {
  changePassword: (oldPassword: string, newPassword: string) => save('self/password', { oldPassword, newPassword }),

  /** `oneTimeToken` comes from the link in the player's mail. */
  resetPassword: (newPassword: string, oneTimeToken: string) => save('reset-password', { oneTimeToken, newPassword }),
};
