import { MobileConfig } from 'site/config/MobileConfig';
import { SiteAnalyticsManager } from 'site/core/analytics/SiteAnalyticsManager';
import { getAppVersion } from 'site/core/utils/common/platform';
import { MessageBus } from 'site/core/utils/messages/MessageBus';
import { persistent } from 'site/core/utils/storage/storage';

const KEY = 'appRateFeatureData';

interface Tally {
  version: string;
  count: number;
  isAsked?: boolean;
}

/** Asks for a rating in the store, once for each version of the app. */
export const AppRatingManager = {
  /** Counts one scan. When the question is due, it waits until no other popup is open. */
  showAppRatePopup() {
    SiteAnalyticsManager.execute('rateapp-winningTicket');
    const version = getAppVersion();
    const kept = persistent.get<Tally>(KEY);
    const tally = kept?.version === version ? kept : { version, count: 0 };
    if (tally.isAsked) return;
    const count = tally.count + 1;
    const isDue = count >= MobileConfig.appRatePopupWinsValue;
    persistent.set(KEY, { version, count: isDue ? 0 : count, isAsked: isDue });
    if (!isDue) return;
    MessageBus.publish(MessageBus.EVENTS.OPEN_POPUP, {
      popupClass: () => import('../views/AppRatePopupView'),
      createElPopupSelector: '#appRatePopup',
      forceClose: false,
      onRemindLater: () => persistent.remove(KEY),
    });
  },
};
