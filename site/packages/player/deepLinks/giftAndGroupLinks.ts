import { NavigationUtils } from 'site/core/utils/common/NavigationUtils';
import { GlobalMessageNotifier } from 'site/core/utils/messages/GlobalMessageNotifier';
import { MessageBus } from 'site/core/utils/messages/MessageBus';
import { Session } from 'site/core/utils/session/Session';
import { GroupPlayServiceManager } from 'site/externalServices/qz/services/v2/GroupPlayServiceManager';
import { YondleVoucherServiceManager } from 'site/externalServices/qz/services/v2/YondleVoucherServiceManager';
import { texts } from 'site/nls/i18n';
import { invalidLink, valuesOf } from './readLink';

/** Gifts are for full accounts; anybody else would be turned away there. */
const afterGift = () => (Session.hasRegistrationLevelName('full') ? '#yondles' : undefined);

/** Makes the gift the player's, who finds it waiting for an answer among the others. */
export function receivedGift(url: string) {
  const code = valuesOf(url)['gift-code'];
  if (!code) return;
  return asPlayer(async () => {
    try {
      await YondleVoucherServiceManager.assignVoucher(code);
      NavigationUtils.redirect('#yondles');
    } catch (error) {
      GlobalMessageNotifier.showFailure(error, afterGift());
    }
  });
}

export async function cancelReceivedGift(url: string) {
  const code = valuesOf(url)['gift-rejection-code'];
  if (!code) return;
  try {
    await YondleVoucherServiceManager.rejectVoucher(code);
    GlobalMessageNotifier.showInfo(texts.giftRejected, texts.successCallbackGenericTitle, afterGift());
  } catch (error) {
    GlobalMessageNotifier.showFailure(error, afterGift());
  }
}

export async function groupInvitationEvent(url: string) {
  const { groupId } = valuesOf(url);
  if (!groupId) throw invalidLink();
  try {
    await GroupPlayServiceManager.getGroupDetails(groupId);
  } catch {
    return GlobalMessageNotifier.showAlert(texts.failureCallbackGenericMessage, texts.failureCallbackGenericTitle);
  }
  asPlayer(() => NavigationUtils.redirect('#player/groupPlay'));
}

/** A visitor signs in first. The work goes with that one popup, so no later sign-in inherits it. */
function asPlayer(work: () => unknown) {
  if (Session.isAuthenticated()) return work();
  MessageBus.publish(MessageBus.EVENTS.OPEN_LOGIN_POPUP, {
    loginSuccessfulUrl: undefined,
    createElTemplateParams: { displayPopupWhenLoginComplete: work },
  });
}
