import { MobileConfig } from 'site/config/MobileConfig';
import { mobileapp } from 'site/core/mobileapp';
import { MessageBus } from 'site/core/utils/messages/MessageBus';

/** Players are asked once a run. */
export const isAgeToBeConfirmed = () => MobileConfig.secondChanceAgeVerificationEnabled && !mobileapp.ageVerified;

/** Whether the player may enter tickets. Where that takes the question, it replaces the open popup. */
export function confirmAge(): Promise<boolean> {
  if (!isAgeToBeConfirmed()) return Promise.resolve(true);
  return new Promise((resolve) => {
    MessageBus.publish(MessageBus.EVENTS.OPEN_POPUP, {
      popupClass: () => import('../views/AgeVerificationPopupView'),
      createElPopupSelector: '#ageVerificationPopup',
      onConfirm: () => resolve(true),
      onCancel: () => resolve(false),
    });
  });
}
