/*
 * Tells the player that the network is gone and polls for it once the page is up; when it is back,
 * the manager replaces this page with the awaited one. The reload button leads to that same page.
 */
import { MobileConfig } from 'site/config/MobileConfig';
import { BaseView } from 'site/core/views/BaseView';
import { texts } from 'site/nls/i18n';
import picture from 'site/skin/images/no-connection.svg?inline';
import NetworkConnectionTmpl from '../templates/NetworkConnectionTmpl.html';
import { NetworkConnectionManager } from '../utils/NetworkConnectionManager';

export class NetworkConnectionView extends BaseView {
  override get viewName() {
    return 'NetworkConnectionView';
  }

  override get bodyClass() {
    const hasHeader = !MobileConfig.disableAppWhenNoNetworkConnection;
    return `page-no-connection${hasHeader ? ' page-no-connection-with-header' : ''}`;
  }

  override events() {
    return { 'click #reload': 'reload' };
  }

  /** It belongs to the page that comes with the network. */
  protected override takeWayBack() {}

  override async handlePageChange() {
    await this.changePage();
    // The poll may find a network at once and leave this page, so the page change is finished
    // first.
    NetworkConnectionManager.poll();
  }

  override render() {
    this.renderPanels({ showNav: true });
    this.$el.html(NetworkConnectionTmpl({ texts, picture }));
    return this;
  }

  reload() {
    // The flag is true while the network is missing, so a click does nothing until then.
    if (!NetworkConnectionManager.hasNetworkAccess) this.redirect(NetworkConnectionManager.awaitedPageUrl);
  }
}
