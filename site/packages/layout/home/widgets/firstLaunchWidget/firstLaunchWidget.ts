import { MobileConfig } from 'site/config/MobileConfig';
import { MessageBus } from 'site/core/utils/messages/MessageBus';
import { persistent } from 'site/core/utils/storage/storage';
import { BaseWidget } from '../BaseWidget';
import { leadToEInstantsOnce } from '../eInstants/leadToEInstants';

const EXPLAINED = 'firstLaunchShown';

/** Shows nothing on the page: in the lottery's venues it explains the app once, and leads on to the instant games. */
class FirstLaunchWidget extends BaseWidget {
  override showLoading() {}

  override render() {
    const { venuo, showVenuoFirstLaunchInstructions } = MobileConfig;
    if (venuo && showVenuoFirstLaunchInstructions && !persistent.get(EXPLAINED)) explain();
    else if (venuo) leadToEInstantsOnce();
    return this;
  }
}

function explain() {
  persistent.set(EXPLAINED, true);
  MessageBus.publish(MessageBus.EVENTS.OPEN_POPUP, {
    popupClass: () => import('./FirstLaunchPopupView'),
    createElPopupSelector: '#firstLaunchPopup',
  });
}

export const firstLaunchWidget = new FirstLaunchWidget();
