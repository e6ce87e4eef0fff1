import { awaitScript } from 'site/core/utils/loader/awaitScript';
import { MessageBus } from 'site/core/utils/messages/MessageBus';
import { Session } from 'site/core/utils/session/Session';
import { tellOfPayment } from 'site/core/utils/session/tellOfPayment';
import { AlertPopupView } from 'site/core/views/AlertPopupView';
import { AuthorizedDevicesServiceManager as devices } from 'site/externalServices/qz/services/v2/AuthorizedDevicesServiceManager';
import { texts } from 'site/nls/i18n';

type Step = () => unknown;

/** What follows a sign-in, one after another; a feature adds a step of its own. */
export const signInSteps: Step[] = [tellOfPayment, askForVerification, tellWinner];

/** A step that fails doesn't stop those after it. */
export async function runSignInSteps() {
  for (const step of signInSteps) {
    try {
      await step();
    } catch (error) {
      console.warn(`[sign-in] ${step.name} failed`, error);
    }
  }
}

/** Waits for other popups, such as the new terms; whoever declined those is no longer there. */
class VerifyEmailPopupView extends AlertPopupView {
  override async beforeOpen() {
    if (!Session.isAuthenticated()) return false;
    await Session.readAgain();
    if (!Session.accountEmailVerificationNeeded) this.cancelCallback();
    return Session.accountEmailVerificationNeeded;
  }
}

/** Goes on when the message is closed, whatever closes it. */
function askForVerification() {
  if (!Session.accountEmailVerificationNeeded) return undefined;
  return new Promise<void>((closed) => {
    MessageBus.publish(MessageBus.EVENTS.OPEN_POPUP, {
      popupClass: VerifyEmailPopupView,
      data: { icon: 'envelope', header: texts.verifyEmailTitle, body: texts.verifyEmailBody },
      cancelCallback: () => closed(),
    });
  });
}

async function tellWinner() {
  const { WinnerNotificationsManager } = await awaitScript(import('../tolvernClub/utils/WinnerNotificationsManager'));
  await WinnerNotificationsManager.handleWinnerNotifications();
}

/** Brings what the platform knows of this phone in line with it, and names the phone so that its owner knows it. */
export async function recordDevice(signsInByBiometrics: boolean) {
  const device = await devices.getDeviceData(true);
  if (device.isNew()) return;
  if (device.get('authenticationEnabled') && !signsInByBiometrics) await devices.setFingerprintLoginOption(false);
  if (!devices.hasNiceName()) {
    await devices.setNiceDeviceName(device, Session.personalInfoModel?.get('firstName') ?? undefined);
  }
}
