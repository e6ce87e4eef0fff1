/*
 * Shows the player's messages in tabs, one per channel, and leaves the e-mail tab out for guests.
 * The inherited tab handling calls for the tabs and then for the items of the active one.
 * renderItems turns that tab's id into the service's channel name, asks for the messages and draws
 * a row for each.
 */
import type { Elements } from 'site/core/framework';
import TabsPageTmpl from 'site/core/templates/TabsPageTmpl.html';
import { hasNetworkAccess } from 'site/core/utils/common/network';
import { NavigationManager } from 'site/core/utils/managers/NavigationManager';
import { MessageBus } from 'site/core/utils/messages/MessageBus';
import { Session } from 'site/core/utils/session/Session';
import { readInto } from 'site/core/views/readInto';
import { TabsView } from 'site/core/views/TabsView';
import type { MessageChannel } from 'site/externalServices/qz/models/NotificationsCollection';
import { services } from 'site/externalServices/qz/utils/ExternalServiceManagerFactory';
import { texts } from 'site/nls/i18n';
import { inboxRoute, messageTime } from '../inbox';
import MessagesTmpl from '../templates/MessagesTmpl.html';

/**
 * The keys serve as tab ids and as part of each message's address; the values are what the service
 * is asked for and the keys of the tab names in the texts.
 */
const CHANNELS: Record<string, MessageChannel> = {
  email: 'EMAIL_CHANNEL',
  portal: 'PLAYER_PORTAL_CHANNEL',
  push: 'PUSH_CHANNEL',
};

/** The messages that the lottery has sent to the player, a tab for each channel. */
export class MessagesView extends TabsView {
  override get viewName() {
    return 'myAccount';
  }

  override events() {
    return { 'click [data-qz-selector=message]': NavigationManager.reset };
  }

  /** The guest of a venue has no e-mail address. */
  screenTabs() {
    const isGuest = Session.anonymousVoucherLogin || Session.hasRegistrationLevelName('anonymous');
    return Object.entries(CHANNELS)
      .filter(([id]) => id !== 'email' || !isGuest)
      .map(([id, channel]) => ({ id, name: texts.messageChannels[channel] }));
  }

  /**
   * The tab of an earlier visit is forgotten first, so that the inherited handling starts from the
   * tabId of this address.
   */
  override handlePageChange(tabId?: string) {
    this.activeTab = undefined;
    return super.handlePageChange(tabId);
  }

  override render() {
    return this.renderPanels({ showNav: true })
      .renderTemplate(TabsPageTmpl, { title: texts.messagesTitle })
      .renderTabs();
  }

  renderItems(content: Elements) {
    if (!hasNetworkAccess()) MessageBus.publish(MessageBus.EVENTS.NETWORK_NO_CONNECTION_MODE_ON);
    // Kept before the request starts, so the rows link to the tab they were asked for even if
    // another becomes active meanwhile. The id has to be a key of CHANNELS.
    const tabId = this.activeTab!.id;
    return readInto(
      content,
      () => services.getMessages(CHANNELS[tabId]!),
      ({ model: messages }) => {
        const rows = messages.map((message) => ({
          address: inboxRoute(tabId, message.get('id') ?? ''),
          time: messageTime(message),
          subject: message.get('subject'),
        }));
        content.html(this.compileTemplate(MessagesTmpl, { rows }));
      },
    );
  }
}
