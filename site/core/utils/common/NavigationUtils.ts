import { history } from 'site/core/framework';
import { MessageBus } from 'site/core/utils/messages/MessageBus';

const HOME = '#';

/** Moves the player between routes, all written with their "#". */
export const NavigationUtils = {
  getCurrentRoute(): string {
    const { hash } = window.location;
    if (!hash.includes('undefined')) return hash || HOME;
    console.error(`Route is invalid: ${hash}`);
    return HOME;
  },

  isHomePage: () => NavigationUtils.getCurrentRoute() === HOME,

  /** A redirect to the current route runs it again, unless it is forced. Before the first route there is none to run. */
  redirect(target: string | undefined, force = false) {
    if (!target) return;
    if (force || target !== NavigationUtils.getCurrentRoute()) history.navigate(target, { trigger: true });
    else if (history.fragment !== undefined) history.loadUrl();
  },

  /** Takes the place of the current route, so that the way back doesn't lead to it again. */
  replace(target: string) {
    history.navigate(target, { trigger: true, replace: true });
  },

  permissionDeniedRedirect() {
    MessageBus.publish(MessageBus.EVENTS.NAVIGATION_PERMISSION_DENIED);
    NavigationUtils.replace(HOME);
  },
};
