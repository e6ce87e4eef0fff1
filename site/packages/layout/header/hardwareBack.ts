import { mobileapp } from 'site/core/mobileapp';
import { gateKeepers } from 'site/core/routers/gateKeepers';
import { NavigationUtils } from 'site/core/utils/common/NavigationUtils';
import { isAndroidPlatform } from 'site/core/utils/common/platform';
import { isLoading } from 'site/core/utils/loader/Loader';
import { PopupViewManager } from 'site/core/utils/managers/PopupViewManager';
import { phonePlugin } from 'site/core/utils/plugins/phone';
import { isPaying } from 'site/core/utils/session/payment';
import { pageVisit } from 'site/core/views/pageVisit';

/** A press while the page still scrolls was meant for the scrolling. */
const SCROLL_CHECK = 150;
const HOME = '#';

/** Android's own back button: it leaves the app at home, with nothing over it, and where there is no other page. */
export function followHardwareBack(goBack: (press: Event) => unknown, isOverPage: () => boolean) {
  document.addEventListener('backbutton', (press) => {
    if (!isAndroidPlatform() || isPaying()) return;
    const dialog = dialogOnTop();
    if (dialog) return dialog.close();
    const shown = pageVisit.address();
    // The next page is still on its way. Where that is a way back, another press means the same.
    if (shown && !pageVisit.isStaying() && !mobileapp.backbutton && !PopupViewManager.isPopupOpen())
      return NavigationUtils.replace(shown);
    const { maintenance, network } = gateKeepers;
    const isOffline = NavigationUtils.getCurrentRoute() === network.noNetworkConnectionPageUrl;
    if (isOffline && !PopupViewManager.isPopupOpen() && (network.pageBefore || network.awaitedPageUrl !== HOME))
      return NavigationUtils.replace(network.pageBefore ?? HOME);
    const isAtTheEnd =
      isOffline || (NavigationUtils.isHomePage() && !isOverPage()) || maintenance.isMaintenanceModeInProgress();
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

/** Tips, filters and large photos lie over everything, but are no popups. */
function dialogOnTop() {
  const dialog = [...document.querySelectorAll<HTMLDialogElement>('dialog[open]')].at(-1);
  const popup = PopupViewManager.getCurrentPopup()?.el;
  return popup && (dialog?.contains(popup) || popup.contains(dialog ?? null)) ? undefined : dialog;
}
