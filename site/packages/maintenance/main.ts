/*
 * Connects the maintenance mode to the site while the module loads: it becomes a gate keeper of
 * the routes, and its page gets a route.
 */
import { loadAfterStart } from 'site/core/bootstrap/loadAfterStart';
import { BaseRouter } from 'site/core/routers/BaseRouter';
import { gateKeepers } from 'site/core/routers/gateKeepers';
import { MessageBus } from 'site/core/utils/messages/MessageBus';
import { SiteMaintenanceManager } from './utils/SiteMaintenanceManager';

const loadScreen = () => import('./views/MaintenanceView');

gateKeepers.maintenance = SiteMaintenanceManager;
// The message alone switches nothing on: `checkPlatform` first asks the platform itself.
MessageBus.subscribe(
  MessageBus.EVENTS.NETWORK_MAINTENANCE_MODE_ON,
  SiteMaintenanceManager,
  SiteMaintenanceManager.checkPlatform,
);
// Loaded ahead, so that the page is at hand when maintenance begins.
void loadAfterStart(loadScreen);

export class MaintenanceRouter extends BaseRouter {
  override routes() {
    return { maintenance: 'showMaintenance' };
  }

  showMaintenance() {
    return this.show(loadScreen);
  }
}
