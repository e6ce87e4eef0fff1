import { MobileConfig } from 'site/config/MobileConfig';
import { dclick } from 'site/core/utils/common/guards';
import { NavigationUtils } from 'site/core/utils/common/NavigationUtils';
import { hasNetworkAccess } from 'site/core/utils/common/network';
import { MessageBus } from 'site/core/utils/messages/MessageBus';
import { silenceAlerts } from 'site/core/utils/messages/silenceAlerts';
import { Session } from 'site/core/utils/session/Session';
import type { ServiceError } from 'site/externalServices/qz/services/callService';
import { ExternalContentManagerFactory } from 'site/packages/cms/core/ExternalContentManagerFactory';

/** Who says that there is maintenance: the content site, or the platform by refusing calls. */
const MAINTENACE_MODE = { CMS: 'CMS', OVK: 'OVK' } as const;
type Source = keyof typeof MAINTENACE_MODE;

const MAINTENANCE = 'MAINTENANCE_MODE';
const { EVENTS } = MessageBus;
const usualPollingTime = () => MobileConfig.maintenanceModePollingTime;

let nextPoll: ReturnType<typeof setTimeout> | undefined;

/** While the lottery maintains its systems the player is signed out and finds one page only, until the source says it's over. */
export const SiteMaintenanceManager = {
  MAINTENACE_MODE,
  maintenancePageUrl: '#maintenance',
  startPage: '#',
  isMaintenanceMode: false,
  maintenanceModeType: MAINTENACE_MODE.CMS as Source,
  pollingSleepTime: usualPollingTime(),

  isMaintenanceModeInProgress: () =>
    SiteMaintenanceManager.isMaintenanceMode ||
    NavigationUtils.getCurrentRoute() === SiteMaintenanceManager.maintenancePageUrl,

  async checkCMSMaintenanceMode() {
    if (SiteMaintenanceManager.isMaintenanceModeInProgress()) return;
    if (await checks.CMS()) SiteMaintenanceManager._switchOnMaintenanceMode(MAINTENACE_MODE.CMS);
  },

  /** A service refuses calls. Where it alone is closed, the others would lead the player back, and it away again. */
  checkPlatform: dclick(async () => {
    if (SiteMaintenanceManager.isMaintenanceMode || !(await checks.OVK())) return;
    SiteMaintenanceManager._switchOnMaintenanceMode(MAINTENACE_MODE.OVK);
  }),

  /** Asks again and again until the maintenance is over. */
  async poll() {
    const isOn = await SiteMaintenanceManager._refresh();
    clearTimeout(nextPoll);
    if (isOn) nextPoll = setTimeout(SiteMaintenanceManager.poll, SiteMaintenanceManager.pollingSleepTime);
  },

  /** Without network nobody can say that the maintenance is over. */
  async _refresh(): Promise<boolean> {
    const isOn = hasNetworkAccess() && (await checks[SiteMaintenanceManager.maintenanceModeType]());
    if (!hasNetworkAccess()) return SiteMaintenanceManager.isMaintenanceMode;
    if (isOn) SiteMaintenanceManager._switchOnMaintenanceMode(SiteMaintenanceManager.maintenanceModeType);
    else SiteMaintenanceManager._switchOffMaintenanceMode();
    return isOn;
  },

  _switchOnMaintenanceMode(source: Source = MAINTENACE_MODE.OVK) {
    if (SiteMaintenanceManager.isMaintenanceMode) return;
    SiteMaintenanceManager.maintenanceModeType = source;
    SiteMaintenanceManager.isMaintenanceMode = true;
    silenceAlerts('maintenance', true);
    if (Session.isAuthenticated()) Session.logout();
    MessageBus.publish(EVENTS.FORCE_CURRENT_POPUP_TO_CLOSE);
    NavigationUtils.redirect(SiteMaintenanceManager.maintenancePageUrl, true);
  },

  _switchOffMaintenanceMode() {
    if (!SiteMaintenanceManager.isMaintenanceModeInProgress()) return;
    SiteMaintenanceManager.isMaintenanceMode = false;
    SiteMaintenanceManager.maintenanceModeType = MAINTENACE_MODE.CMS;
    SiteMaintenanceManager.pollingSleepTime = usualPollingTime();
    silenceAlerts('maintenance', false);
    MessageBus.publish(EVENTS.NETWORK_MAINTENANCE_MODE_OFF);
    NavigationUtils.replace(SiteMaintenanceManager.startPage);
  },
};

const checks: Record<Source, () => Promise<boolean>> = {
  /** The document counts whole, as it stands on the site now. */
  async CMS() {
    const { maitenanceModeContent } = MobileConfig.cms.endPoints;
    const fresh = { cache: false, localStoreCache: false, quiet: true };
    const content = await ExternalContentManagerFactory.getContent(maitenanceModeContent, false, fresh).catch(
      () => undefined,
    );
    const { status, pollingTimeInMilliseconds } = content?.first()?.attributes ?? {};
    const isOn = status === MAINTENANCE;
    if (isOn) {
      const time = Number.parseInt(pollingTimeInMilliseconds, 10);
      SiteMaintenanceManager.pollingSleepTime = time > 0 ? time : usualPollingTime();
    }
    return isOn;
  },

  /** Any call would do; the platform refuses them all. */
  async OVK() {
    const { services } = await import('site/externalServices/qz/utils/ExternalServiceManagerFactory');
    return services.getDrawInfo({ quiet: true }).then(
      () => false,
      (error: ServiceError) => error.code === MAINTENANCE,
    );
  },
};
