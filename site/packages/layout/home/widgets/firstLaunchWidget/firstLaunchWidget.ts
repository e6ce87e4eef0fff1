import { MobileConfig } from 'site/config/MobileConfig';
import { mobileapp } from 'site/core/mobileapp';
import { NavigationUtils } from 'site/core/utils/common/NavigationUtils';
import { MessageBus } from 'site/core/utils/messages/MessageBus';
import { perRun, persistent } from 'site/core/utils/storage/storage';
import { BaseWidget } from '../BaseWidget';

const EXPLAINED = 'firstLaunchShown';
const LED_ON = 'wasRedirectedOnce';

/** Shows nothing on the page: in the lottery's venues it explains the app once, and leads on to the instant games. */
class FirstLaunchWidget extends BaseWidget {
  override showLoading() {}

  override render() {
    const { venuo, showVenuoFirstLaunchInstructions } = MobileConfig;
    if (venuo && showVenuoFirstLaunchInstructions && !persistent.get(EXPLAINED)) explain();
    else if (venuo) leadOn();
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

function leadOn() {
  if (!MobileConfig.redirectToEIHome || perRun.get(LED_ON)) return;
  perRun.set(LED_ON, true);
  mobileapp.transition = 'fade';
  NavigationUtils.redirect('#game/einstants/home');
}

export const firstLaunchWidget = new FirstLaunchWidget();
