/*
 * Shows a static maintenance page with navigation. Once the page change is done, polling starts
 * through SiteMaintenanceManager; its promise is deliberately not awaited, so the page change
 * doesn't wait for it.
 */
import { BaseView } from 'site/core/views/BaseView';
import { texts } from 'site/nls/i18n';
import picture from 'site/skin/images/maintenance.svg?inline';
import MaintenanceTmpl from '../templates/MaintenanceTmpl.html';
import { SiteMaintenanceManager } from '../utils/SiteMaintenanceManager';

export class MaintenanceView extends BaseView {
  override get viewName() {
    return 'static';
  }

  override async handlePageChange() {
    await this.changePage();
    void SiteMaintenanceManager.poll();
  }

  override render() {
    this.renderPanels({ showNav: true });
    this.$el.html(MaintenanceTmpl({ texts, picture }));
    return this;
  }
}
