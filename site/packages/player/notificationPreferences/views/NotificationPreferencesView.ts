/*
 * Builds the account page with its two tabs and reads what the open tab needs. renderItems passes
 * the read to readInto, together with a function that builds the tab's widget from the result, so
 * a widget starts with its data complete. The page keeps none of that data; changing and saving it
 * is the widgets' work.
 */
import type { Elements } from 'site/core/framework';
import TabsPageTmpl from 'site/core/templates/TabsPageTmpl.html';
import { readInto } from 'site/core/views/readInto';
import { TabsView } from 'site/core/views/TabsView';
import { ConsentsServiceManager } from 'site/externalServices/qz/services/v2/ConsentsServiceManager';
import { texts } from 'site/nls/i18n';
import { readCommunicationPreferences } from '../utils/communicationPreferences';
import { readEventPreferences } from '../utils/eventPreferences';
import { AdvancedNotificationTab } from '../widgets/AdvancedNotificationTab';
import { MessagePreferencesTab } from '../widgets/MessagePreferencesTab';
import './preferences.css';

/** How the lottery reaches the player: in general, and event by event. Each tab is read afresh whenever it is chosen. */
export class NotificationPreferencesView extends TabsView {
  override get viewName() {
    return 'myAccount';
  }

  override get bodyClass() {
    return 'notification-preferences';
  }

  screenTabs() {
    return [
      { id: 'messages', name: texts.messagePreferences },
      { id: 'advanced', name: texts.advancedNotificationSettings },
    ];
  }

  override handlePageChange() {
    return super.handlePageChange('messages');
  }

  override render() {
    return this.renderPanels({ showNav: true, showShoppingCart: true, hideBackButton: true, backUrl: '#' })
      .renderTemplate(TabsPageTmpl, { title: texts.myNotificationsPreference })
      .renderTabs();
  }

  renderItems(content: Elements) {
    const el = content[0];
    // The spread puts phone, preferences and stored into the tab's options, where a save later
    // replaces the last two.
    if (this.activeTab?.id === 'advanced')
      return readInto(content, readEventPreferences, (read) => new AdvancedNotificationTab({ el, ...read }).render());
    // Both reads run at once and a failure of either fails the pair, since the switches on this
    // tab depend on the consents as well as on the preferences.
    return readInto(
      content,
      () => Promise.all([readCommunicationPreferences(), ConsentsServiceManager.getPlayerFullConsents()]),
      ([preferences, { model: consents }]) => new MessagePreferencesTab({ el, preferences, consents }).render(),
    );
  }
}
