import { MobileConfig } from 'site/config/MobileConfig';
import { NavigationUtils } from 'site/core/utils/common/NavigationUtils';
import { hasNetworkAccess } from 'site/core/utils/common/network';
import { MessageBus } from 'site/core/utils/messages/MessageBus';
import { silenceAlerts } from 'site/core/utils/messages/silenceAlerts';
import { Session } from 'site/core/utils/session/Session';

const { EVENTS } = MessageBus;

let nextPoll: ReturnType<typeof setTimeout> | undefined;

/** Without network the pages that need one make room for a page that says so, until the network is back. */
export const NetworkConnectionManager = {
  noNetworkConnectionPageUrl: '#networkConnection',
  /** The page that needed the network, and comes with it: its page only stands in for that one. */
  awaitedPageUrl: '#',
  /** Where the way back leads: without network that page is as it was. */
  pageBefore: undefined as string | undefined,
  /** True while there is no network, whatever the name says. */
  hasNetworkAccess: false,
  /** Whether a loss of the network takes the player off the page; the last route decided that. */
  redirectCurrentRouter: false,

  redirectCurrentRouteOnOffline(redirect: boolean) {
    NetworkConnectionManager.redirectCurrentRouter = redirect;
  },

  isNoNetworkConnectionModeInProgress: () => NetworkConnectionManager.hasNetworkAccess || isOnItsPage(),

  /** Looks again and again until there is a network. */
  poll() {
    clearTimeout(nextPoll);
    if (!NetworkConnectionManager._refresh())
      nextPoll = setTimeout(NetworkConnectionManager.poll, MobileConfig.noNetworkConnectionModePollingTime);
  },

  _refresh(): boolean {
    const isConnected = MobileConfig.externalServiceManagerMockEnabled || hasNetworkAccess();
    if (isConnected) NetworkConnectionManager._switchOffNoNetworkConnectionMode();
    else NetworkConnectionManager._switchOnNoNetworkConnectionMode();
    return isConnected;
  },

  _switchOnNoNetworkConnectionMode() {
    NetworkConnectionManager.hasNetworkAccess = true;
    if (MobileConfig.disableAppWhenNoNetworkConnection && !MobileConfig.disableNoNetworkOnTestPage) {
      silenceAlerts('network', true);
      MessageBus.publish(EVENTS.FORCE_CURRENT_POPUP_TO_CLOSE);
    }
    const { redirectCurrentRouter, noNetworkConnectionPageUrl } = NetworkConnectionManager;
    if (redirectCurrentRouter && !isOnItsPage()) NavigationUtils.redirect(noNetworkConnectionPageUrl);
  },

  /** Whoever shows something that may have gone stale hears of it, even when the mode wasn't on. */
  _switchOffNoNetworkConnectionMode() {
    NetworkConnectionManager.hasNetworkAccess = false;
    // The next loss leaves the page alone again, with what the player typed there.
    NetworkConnectionManager.redirectCurrentRouter = false;
    NetworkConnectionManager.pageBefore = undefined;
    silenceAlerts('network', false);
    MessageBus.publish(EVENTS.NETWORK_NO_CONNECTION_MODE_OFF);
    MessageBus.publish(EVENTS.NETWORK_HAS_ACCESS, { hasAccess: true });
    if (isOnItsPage()) NavigationUtils.replace(NetworkConnectionManager.awaitedPageUrl);
    MessageBus.publish(EVENTS.DRAW_GAME_REFRESH_PAGE);
    if (Session.isAuthenticated()) MessageBus.publish(EVENTS.HEADER_UPDATE_SESSION_TIMER);
  },
};

const isOnItsPage = () => NavigationUtils.getCurrentRoute() === NetworkConnectionManager.noNetworkConnectionPageUrl;
