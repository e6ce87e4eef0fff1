import { DAY } from 'site/config/durations';
import { MobileConfig } from 'site/config/MobileConfig';
import type { PopupRequest } from 'site/core/utils/managers/PopupRequest';
import { MessageBus } from 'site/core/utils/messages/MessageBus';
import { DONE, failureText } from 'site/core/utils/messages/MessageNotifier';
import {
  type Credentials,
  FingerprintScannerPlugin as scanner,
} from 'site/core/utils/plugins/FingerprintScannerPlugin';
import { persistent } from 'site/core/utils/storage/storage';
import { AuthorizedDevicesServiceManager as devices } from 'site/externalServices/qz/services/v2/AuthorizedDevicesServiceManager';
import { texts } from 'site/nls/i18n';
import { EnableFingerpringLoginPopupView, type OfferAnswer } from './views/EnableFingerpringLoginPopupView';

/** False once the offer has been made. */
const FINGERPRINT_FIRST_TIME_KEY = `${MobileConfig.appName}-fingerprintFirstTime`;
/** From when on the player has to type the password again. */
const FINGERPRINT_EXPIRATION_DATE_KEY = `${MobileConfig.appName}-fingerprintLastUsed`;

/** What finger or face unlocks; nothing where the player has to type. */
export async function scanForCredentials(): Promise<Credentials | undefined> {
  // Only a typed password can be kept, and what the phone holds may be another player's.
  if (devices.setFingerprintCredentialsAfterNextLogin()) return undefined;
  const hasExpired = Date.now() > (persistent.get<number>(FINGERPRINT_EXPIRATION_DATE_KEY) ?? Number.POSITIVE_INFINITY);
  if (!scanner.isEnabled() || hasExpired || !(await scanner.isFeatureAvailable())) return undefined;
  try {
    return await scanner.doScan();
  } catch (error) {
    if (error !== scanner.ERRORS.FINGERPRINT_CANCELLED) giveUpBiometrics();
    return undefined;
  }
}

/** What the phone keeps is of no use any more; the next sign-in offers to keep it anew. */
export function giveUpBiometrics() {
  scanner.setEnabled(false);
  persistent.set(FINGERPRINT_FIRST_TIME_KEY, true);
}

/** After a sign-in on a phone that has biometrics. Settles when the player has read all that it had to say. */
export async function settleBiometrics(credentials: Credentials) {
  try {
    if (devices.setFingerprintCredentialsAfterNextLogin()) await keep(credentials);
    else if (persistent.get(FINGERPRINT_FIRST_TIME_KEY) !== false) await offer(credentials);
    else if (scanner.isEnabled()) await extendExpiry();
  } catch (error) {
    await tell('AlertPopupView', failureText(error), texts.failureCallbackGenericTitle);
  }
}

async function offer(credentials: Credentials) {
  const answer = await new Promise<OfferAnswer>((answered) =>
    open({ popupClass: EnableFingerpringLoginPopupView, data: { type: scanner.getType() }, answered }),
  );
  if (answer === 'unasked') return;
  persistent.set(FINGERPRINT_FIRST_TIME_KEY, false);
  if (answer === 'enable') await keep(credentials);
  if (answer === 'cancel') {
    scanner.setEnabled(false);
    await devices.setFingerprintLoginOption(false);
  }
}

async function keep(credentials: Credentials) {
  devices.setFingerprintCredentialsAfterNextLogin(false);
  persistent.set(FINGERPRINT_FIRST_TIME_KEY, false);
  const { savingPasswordError, loginEnabled } = texts[scanner.getType()];
  const enrolment = await scanner.setUserCredentials(credentials).catch(() => undefined);
  if (enrolment === 'FINGERPRINT_CANCELLED') return;
  if (enrolment !== 'STORED') return tell('AlertPopupView', savingPasswordError, texts.failureCallbackGenericTitle);
  await devices.setFingerprintLoginOption(true);
  scanner.setEnabled(true);
  await extendExpiry();
  await tell('InfoPopupView', loginEnabled, texts.successCallbackGenericTitle, DONE);
}

/** Where the platform doesn't say for how long, the date stays as it is until the next sign-in. */
async function extendExpiry() {
  const configuration = await devices.getConfiguration().catch(() => undefined);
  const days = configuration?.body.reauthenticationInterval;
  if (typeof days === 'number') persistent.set(FINGERPRINT_EXPIRATION_DATE_KEY, Date.now() + days * DAY);
}

const tell = (popupClass: PopupRequest['popupClass'], body: string, header: string, icon?: string) =>
  new Promise<void>((closed) =>
    open({ popupClass, data: { header, body, ...(icon && { icon }) }, cancelCallback: () => closed() }),
  );

/** After whatever else the sign-in has brought up, such as new terms. */
const open = (request: PopupRequest) =>
  MessageBus.publish(MessageBus.EVENTS.OPEN_POPUP, { ...request, forceClose: false });
