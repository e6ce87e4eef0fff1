import { MessageBus } from 'site/core/utils/messages/MessageBus';
import { phonePlugin } from 'site/core/utils/plugins/phone';
import { phoneReady } from 'site/core/utils/plugins/phoneReady';
import { perRun } from 'site/core/utils/storage/storage';

const { EVENTS } = MessageBus;

/** What an address contains, and the topic that follows; the first match counts. */
const meanings: [part: RegExp, topic: string][] = [
  [/verifyregisteredemail/, EVENTS.ACTIVATE_ACCOUNT_EVENT],
  [/resetPassword/, EVENTS.RESET_PASSWORD_EVENT],
  [/androidpay/, EVENTS.ANDROID_PAY_EVENT],
  [/applepay\.html/, EVENTS.APPLE_PAY_EVENT],
  [/\?gift-code=/, EVENTS.RECEIVED_GIFT_EVENT],
  [/\?gift-rejection-code=/, EVENTS.CANCEL_RECEIVED_GIFT_EVENT],
  [/generateQRCode/, EVENTS.GENERATE_QRCODE],
  [/powerball|megamillions|pick3|pick4|lotto|keno/, EVENTS.LAUNCH_GAME_EVENT],
  [/einstants/, EVENTS.LAUNCH_EINSTANT_EVENT],
  [/group-details\.html/, EVENTS.GROUP_INVITATION_RECEIVED],
  [/registration\.html/, EVENTS.REGISTRATION_RAF_TOKEN],
  [/closeCashierApp/, EVENTS.CLOSE_CASHIER_APP],
];

/** The links that the phone's shell hands to the app instead of a browser. */
const universalLinks = [
  'resetPassword',
  'activateAccount',
  'gameDeeplink',
  'applepay',
  'androidpay',
  'receivedGift',
  'cancelReceivedGift',
  'einstantDeeplink',
  'groupInvitation',
  'registrationReferToken',
];

declare global {
  interface Window {
    /** Called by the phone's shell with an address of the app's own scheme. */
    handleOpenURL: typeof handleExternalUrl;
    /** Set by the phone's shell when an address started the app. */
    coldStartUrl?: string;
  }
}

const PENDING = 'externalUrl';

/** Follows an address that came from outside the app. */
export function handleExternalUrl(url?: string) {
  if (!url) return;
  const meaning = meanings.find(([part]) => part.test(url));
  if (meaning) MessageBus.publish(meaning[1], url);
  perRun.remove(PENDING);
}

/** The phone's shell may leave an address behind, as JSON or as it is, when it opens the app with one. */
export const followPendingUrl = () =>
  handleExternalUrl(perRun.get<string>(PENDING) ?? sessionStorage.getItem(PENDING) ?? undefined);

export async function followLinks() {
  window.handleOpenURL = handleExternalUrl;
  await phoneReady;
  for (const name of universalLinks)
    phonePlugin('universalLinks')?.subscribe(name, ({ url }) => handleExternalUrl(url));
}

/** After the first screen, which the address may replace. */
export function followColdStart() {
  setTimeout(() => {
    handleExternalUrl(window.coldStartUrl);
    window.coldStartUrl = undefined;
  });
}
