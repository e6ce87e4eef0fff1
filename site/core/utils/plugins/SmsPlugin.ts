/*
 * Sends a text through the phone's plug-in, or shows it in an alert where there is none.
 */
import { MobileConfig } from 'site/config/MobileConfig';
import { isAndroidPlatform } from 'site/core/utils/common/platform';
import { phonePlugin } from './phone';

/** Sends text messages to the lottery's short number. */
export const SmsPlugin = {
  send: (text: string) =>
    new Promise<void>((resolve, reject) => {
      const { smsNumber } = MobileConfig;
      const sms = phonePlugin('sms');
      if (sms) {
        const options = { replaceLineBreaks: false, ...(isAndroidPlatform() ? { android: { intent: '' } } : {}) };
        sms.send(smsNumber, text, options, resolve, reject);
      } else {
        window.alert(`The message: '${text}' will be sent to: ${smsNumber}`);
        // Callers can't tell the two ways apart: the promise also resolves once the alert is
        // dismissed, though nothing was sent.
        resolve();
      }
    }),
};
