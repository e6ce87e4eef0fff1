import { activateAccount, openRegistration, resetPassword } from './accountLinks';
import { generateQRCode, launchGame, openRevealDetailsPage } from './gameLinks';
import { cancelReceivedGift, groupInvitationEvent, receivedGift } from './giftAndGroupLinks';
import { androidPayEvent, applePayEvent, closeCashierApp } from './paymentLinks';

/** What each kind of link from outside does. A handler gets the whole address; what it throws is told to the player. */
export const ExternalUrlManager = {
  activateAccount,
  resetPassword,
  androidPayEvent,
  applePayEvent,
  receivedGift,
  cancelReceivedGift,
  generateQRCode,
  launchGame,
  openRevealDetailsPage,
  groupInvitationEvent,
  openRegistration,
  closeCashierApp,
} satisfies Record<string, (url: string) => unknown>;
