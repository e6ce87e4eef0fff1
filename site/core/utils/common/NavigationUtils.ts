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

  /** Leads on from a page that has nothing more to show: the next one takes its place, as `replace` does. */
  leaveFor(target: string | undefined) {
    if (!target) return;
    // The browser's own way back has left the page already, and another stands in its place.
    const isGone = history.fragment !== undefined && history.getFragment() !== history.fragment;
    if (isGone || target === NavigationUtils.getCurrentRoute()) NavigationUtils.redirect(target);
    else NavigationUtils.replace(target);
  },

  permissionDeniedRedirect() {
    MessageBus.publish(MessageBus.EVENTS.NAVIGATION_PERMISSION_DENIED);
    NavigationUtils.replace(HOME);
  },
};
