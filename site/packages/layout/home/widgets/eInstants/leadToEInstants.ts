import { MobileConfig } from 'site/config/MobileConfig';
import { mobileapp } from 'site/core/mobileapp';
import { NavigationUtils } from 'site/core/utils/common/NavigationUtils';
import { perRun } from 'site/core/utils/storage/storage';

export const EINSTANTS_HOME = '#game/einstants/home';

const LED_ON = 'wasRedirectedOnce';

/** Where the app is to open on the instant games, the first home page of a run leads on to them. */
export function leadToEInstantsOnce() {
  if (!MobileConfig.redirectToEIHome || perRun.get(LED_ON)) return;
  perRun.set(LED_ON, true);
  mobileapp.transition = 'fade';
  NavigationUtils.redirect(EINSTANTS_HOME);
}
