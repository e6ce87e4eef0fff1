import { MobileConfig } from 'site/config/MobileConfig';
import { MessageBus } from 'site/core/utils/messages/MessageBus';
import { persistent } from 'site/core/utils/storage/storage';
import { welcomeBack } from 'site/packages/venuo/anonymousVouchers/utils/greetGuest';
import { BaseWidget } from '../BaseWidget';
import { leadToEInstantsOnce } from '../eInstants/leadToEInstants';

const EXPLAINED = 'firstLaunchShown';

/** Shows nothing on the page: in a venue it explains the app once, leads on to the instant games, and greets a guest again. */
class FirstLaunchWidget extends BaseWidget {
  override showLoading() {}

  override render() {
    const { venuo, showVenuoFirstLaunchInstructions } = MobileConfig;
    if (venuo && showVenuoFirstLaunchInstructions && !persistent.get(EXPLAINED)) explain();
    else if (venuo) goOn();
    return this;
  }
}

function goOn() {
  leadToEInstantsOnce();
  void welcomeBack();
}

function explain() {
  persistent.set(EXPLAINED, true);
  MessageBus.publish(MessageBus.EVENTS.OPEN_POPUP, {
    popupClass: () => import('./FirstLaunchPopupView'),
    createElPopupSelector: '#firstLaunchPopup',
  });
}

export const firstLaunchWidget = new FirstLaunchWidget();
