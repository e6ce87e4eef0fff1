import { gateKeepers } from 'site/core/routers/gateKeepers';
import { NavigationUtils } from 'site/core/utils/common/NavigationUtils';
import { isAndroidPlatform } from 'site/core/utils/common/platform';
import { PopupViewManager } from 'site/core/utils/managers/PopupViewManager';
import { phonePlugin } from 'site/core/utils/plugins/phone';
import { isPaying } from 'site/core/utils/session/payment';

/** A press while the page still scrolls was meant for the scrolling. */
const SCROLL_CHECK = 150;

/** Android's own back button: it leaves the app where there is no way back. */
export function followHardwareBack(goBack: (press: Event) => unknown, isOverPage: () => boolean) {
  document.addEventListener('backbutton', (press) => {
    if (!isAndroidPlatform() || isPaying()) return;
    const { maintenance, network } = gateKeepers;
    const isAtTheEnd =
      (NavigationUtils.isHomePage() && !isOverPage()) ||
      maintenance.isMaintenanceModeInProgress() ||
      network.isNoNetworkConnectionModeInProgress();
    if (isAtTheEnd) {
      if (PopupViewManager.isPopupOpen()) PopupViewManager.forceCurrentPopupToClose({ cause: press });
      else phonePlugin('app')?.exit();
      return;
    }
    const { scrollY } = window;
    setTimeout(() => {
      if (window.scrollY === scrollY) goBack(press);
    }, SCROLL_CHECK);
  });
}
