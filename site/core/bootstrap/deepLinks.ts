import { GlobalMessageNotifier } from 'site/core/utils/messages/GlobalMessageNotifier';
import { MessageBus } from 'site/core/utils/messages/MessageBus';
import { phonePlugin } from 'site/core/utils/plugins/phone';
import { phoneReady } from 'site/core/utils/plugins/phoneReady';
import { isPaying } from 'site/core/utils/session/payment';
import { Session } from 'site/core/utils/session/Session';
import { perRun } from 'site/core/utils/storage/storage';
import type { ExternalUrlManager } from 'site/packages/player/deepLinks/ExternalUrlManager';

const { EVENTS } = MessageBus;

type Handler = keyof typeof ExternalUrlManager;

/** What an address contains, the topic that follows, and who hears it; the first match counts. */
const meanings: [part: RegExp, topic: string, handler: Handler][] = [
  [/verifyregisteredemail/, EVENTS.ACTIVATE_ACCOUNT_EVENT, 'activateAccount'],
  [/resetPassword/, EVENTS.RESET_PASSWORD_EVENT, 'resetPassword'],
  [/androidpay/, EVENTS.ANDROID_PAY_EVENT, 'androidPayEvent'],
  [/applepay\.html/, EVENTS.APPLE_PAY_EVENT, 'applePayEvent'],
  [/\?gift-code=/, EVENTS.RECEIVED_GIFT_EVENT, 'receivedGift'],
  [/\?gift-rejection-code=/, EVENTS.CANCEL_RECEIVED_GIFT_EVENT, 'cancelReceivedGift'],
  [/generateQRCode/, EVENTS.GENERATE_QRCODE, 'generateQRCode'],
  [/powerball|megamillions|pick3|pick4|lotto|keno/, EVENTS.LAUNCH_GAME_EVENT, 'launchGame'],
  [/einstants/, EVENTS.LAUNCH_EINSTANT_EVENT, 'openRevealDetailsPage'],
  [/group-details\.html/, EVENTS.GROUP_INVITATION_RECEIVED, 'groupInvitationEvent'],
  [/registration\.html/, EVENTS.REGISTRATION_RAF_TOKEN, 'openRegistration'],
  [/closeCashierApp/, EVENTS.CLOSE_CASHIER_APP, 'closeCashierApp'],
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

/** Follows an address that came from outside the app, but not away from a payment, whose receipt comes once. */
export function handleExternalUrl(url?: string) {
  if (!url || isPaying()) return;
  const meaning = meanings.find(([part]) => part.test(url));
  if (meaning) MessageBus.publish(meaning[1], url);
  perRun.remove(PENDING);
}

/** The phone's shell may leave an address behind, as JSON or as it is, when it opens the app with one. */
export const followPendingUrl = () => handleExternalUrl(perRun.get<string>(PENDING) ?? perRun.getText(PENDING));

export async function followLinks() {
  for (const [, topic, handler] of meanings)
    MessageBus.subscribe(topic, undefined, (url: string) => follow(handler, url));
  window.handleOpenURL = handleExternalUrl;
  await phoneReady;
  for (const name of universalLinks)
    phonePlugin('universalLinks')?.subscribe(name, ({ url }) => handleExternalUrl(url));
}

/** The handlers load with the first link. One that started the app waits until a player who stayed signed in is known. */
async function follow(handler: Handler, url: string) {
  try {
    const { ExternalUrlManager } = await import('site/packages/player/deepLinks/ExternalUrlManager');
    await Session.renewal?.catch(() => undefined);
    // What it opens would lie under the popup.
    MessageBus.publish(EVENTS.FORCE_CURRENT_POPUP_TO_CLOSE);
    await ExternalUrlManager[handler](url);
  } catch (error) {
    GlobalMessageNotifier.showFailure(error);
  }
}

/** After the first screen, which the address may replace. */
export function followColdStart() {
  setTimeout(() => {
    handleExternalUrl(window.coldStartUrl);
    window.coldStartUrl = undefined;
  });
}
