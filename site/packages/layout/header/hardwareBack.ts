import { gateKeepers } from 'site/core/routers/gateKeepers';
import { NavigationUtils } from 'site/core/utils/common/NavigationUtils';
import { isAndroidPlatform } from 'site/core/utils/common/platform';
import { isLoading } from 'site/core/utils/loader/Loader';
import { PopupViewManager } from 'site/core/utils/managers/PopupViewManager';
import { phonePlugin } from 'site/core/utils/plugins/phone';
import { isPaying } from 'site/core/utils/session/payment';

/** A press while the page still scrolls was meant for the scrolling. */
const SCROLL_CHECK = 150;

/** Android's own back button: it leaves the app where there is no way back. */
export function followHardwareBack(goBack: (press: Event) => unknown, isOverPage: () => boolean) {
  document.addEventListener('backbutton', (press) => {
    if (!isAndroidPlatform() || isPaying()) return;
    const tip = document.querySelector<HTMLDialogElement>('#featureTour');
    if (tip) return tip.close();
    const { maintenance, network } = gateKeepers;
    const route = NavigationUtils.getCurrentRoute();
    // It stands in for a page, and so does its way back.
    if (route === network.noNetworkConnectionPageUrl && network.awaitedPageUrl !== '#') return window.history.back();
    const isAtTheEnd =
      route === network.noNetworkConnectionPageUrl ||
      (NavigationUtils.isHomePage() && !isOverPage()) ||
      maintenance.isMaintenanceModeInProgress();
    if (isAtTheEnd) {
      if (PopupViewManager.isPopupOpen()) PopupViewManager.forceCurrentPopupToClose({ cause: press });
      else if (!isLoading()) phonePlugin('app')?.exit();
      return;
    }
    const { scrollY } = window;
    setTimeout(() => {
      if (window.scrollY === scrollY) goBack(press);
    }, SCROLL_CHECK);
  });
}
