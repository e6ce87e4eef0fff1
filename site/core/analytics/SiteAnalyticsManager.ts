/*
 * Adds the visit, the page views and the menu clicks to the sending and offline queue of
 * `AnalyticsManager`. `setup` comes first: it supplies the session and the device that later page
 * reports include, and subscribes to page changes. The services are loaded on the first send.
 */
import { MobileConfig } from 'site/config/MobileConfig';
import { afterStart } from 'site/core/utils/afterStart';
import { NavigationUtils } from 'site/core/utils/common/NavigationUtils';
import { getAppVersion, isMobilePlatform } from 'site/core/utils/common/platform';
import { MessageBus } from 'site/core/utils/messages/MessageBus';
import { phonePlugin } from 'site/core/utils/plugins/phone';
import { phoneReady } from 'site/core/utils/plugins/phoneReady';
import { persistent } from 'site/core/utils/storage/storage';
import { AnalyticsManager } from './AnalyticsManager';
import { pageNameOf } from './pageNames';

const LARGEST_CLIENT_ID = 2_147_483_647;

const menuLinksHrefItems: Record<string, string> = {
  '#retailLocator': 'store locator',
  '#player/contact': 'contact us',
  '#player/privacy': 'privacy policy',
  '#player/howtoplay': 'how to play',
  '#player/aboutthisapp': 'about this app',
  '#player/responsibleGaming': 'responsible gaming',
  '#player/tandc': 'terms and conditions',
};
const menuLinksIdItems: Record<string, string> = {
  playNowSlide: 'play now',
  winningNumberSlide: 'winning numbers',
  feedback: 'feedback',
  logout: 'log out',
  login: 'log in',
};

/** Where every screen reports what the player did: `execute('games-quick_pick', { game })`. */
class AppAnalytics extends AnalyticsManager {
  private session: { isAuthenticated(): boolean } | undefined;
  private device: object = {};
  private latestPage: string | undefined;

  /** Reports the visit, and from then on every page. */
  async setup(session: { isAuthenticated(): boolean }) {
    this.session = session;
    await phoneReady;
    this.device = describeDevice();
    // Set before subscribing, because 'setupPlugin' counts this page itself and a message about
    // the same page would count it again.
    this.latestPage = pageNameOf(NavigationUtils.getCurrentRoute());
    MessageBus.subscribe(MessageBus.EVENTS.ANALYTICS_TRACK_PAGE_VIEW, this, this.trackPageView);
    this.execute('setupPlugin', {
      ...noteVisit(),
      device: this.device,
      url: this.latestPage,
      appName: MobileConfig.appName,
      appVersion: getAppVersion(),
    });
  }

  /** The same page in a row counts once. */
  trackPageView(route = NavigationUtils.getCurrentRoute()) {
    const url = pageNameOf(route);
    if (url === this.latestPage) return;
    this.latestPage = url;
    const values = { url, login: Boolean(this.session?.isAuthenticated()), device: this.device };
    this.execute('trackPageView', values);
    this.execute('trackScreenView', values);
  }

  /** Takes the link's target and the id of its element. */
  trackMenuClick(href?: string, id?: string) {
    // The target decides first and the id only when the target is unknown: '#' with 'logout' gives
    // 'log out'. A link in neither table is not reported.
    const menuItem = menuLinksHrefItems[href ?? ''] ?? menuLinksIdItems[id ?? ''];
    if (menuItem) this.execute('navigation-menu_item', { menuItem });
  }
}

export const SiteAnalyticsManager = new AppAnalytics(async () => {
  // Reports made earlier wait here and lose nothing, since `send` awaits this list of services.
  await Promise.all([phoneReady, afterStart]);
  return (await import('./services')).connectServices();
});

const keyOf = (name: string) => `${MobileConfig.appName}-ganalytics-sam-${name}`;

function describeDevice() {
  if (isMobilePlatform()) return { ...phonePlugin('device') };
  const key = keyOf('clientId');
  // A browser has no device id, so a random one is drawn on the first visit and kept; a new one
  // each time would count every visit as a new visitor.
  const uuid = persistent.get<string>(key) ?? String(Math.round(Math.random() * LARGEST_CLIENT_ID));
  persistent.set(key, uuid);
  return { uuid, model: 'desktop' };
}

function noteVisit() {
  const key = keyOf('timeOfVisitTimestamp');
  const now = Date.now();
  // Has to be read before the new time is stored. On the first visit there is none, and the gap is
  // 0.
  const previous = persistent.get<number>(key) ?? now;
  persistent.set(key, now);
  const hoursBehind = MobileConfig.analytics.timeZoneOffset;
  // Shifting the instant makes the UTC text show local time: 14:05 UTC with 6 hours behind becomes
  // '08:05', and its minute '05'.
  const timeOfVisit = new Date(now - hoursBehind * 3_600_000).toISOString().slice(11, 16);
  return { timeOfVisit, minute: timeOfVisit.slice(3), timeBetweenVisits: Math.round((now - previous) / 1000) };
}
