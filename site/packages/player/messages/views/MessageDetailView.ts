/*
 * Shows one message and controls where its links lead. The route's tab and message id are stored
 * before drawing, since `render` needs the tab for the way back and the id for the request. The
 * panels appear first and the message follows once it is read. Clicks on links in it are caught by
 * `openLink`, which opens web addresses in an overlay.
 */
import type { DomEvent } from 'site/core/framework';
import { openInDeviceBrowser } from 'site/core/utils/common/platform';
import { BrowserOverlayPlugin } from 'site/core/utils/plugins/BrowserOverlayPlugin';
import { BaseView } from 'site/core/views/BaseView';
import { readInto } from 'site/core/views/readInto';
import { services } from 'site/externalServices/qz/utils/ExternalServiceManagerFactory';
import { texts } from 'site/nls/i18n';
import { inboxRoute, messageTime } from '../inbox';
import MessageDetailTmpl from '../templates/MessageDetailTmpl.html';
import './message.css';

/** Marks the links of the lottery's other app. */
const OTHER_APP = 'zembapp';

export class MessageDetailView extends BaseView {
  declare private tabId: string;
  declare private messageId: string;

  override get viewName() {
    return 'my-message';
  }

  override events() {
    return { 'click a, area': this.openLink };
  }

  override handlePageChange(tabId: string, messageId: string) {
    this.tabId = tabId;
    this.messageId = messageId;
    return this.changePage();
  }

  override render() {
    this.renderPanels({
      title: texts.preferences.messageDetail,
      backUrl: inboxRoute(this.tabId),
      showShoppingCart: false,
      hideUserbar: true,
    });
    void readInto(
      this.$el,
      () => services.getNotification(this.messageId),
      ({ model: message }) =>
        this.renderTemplate(MessageDetailTmpl, {
          ...message.attributes,
          time: messageTime(message),
          body: message.getStrippedBody(),
        }),
    );
    return this;
  }

  /** A message can lead to a web page, and nowhere inside the app. */
  openLink(event: DomEvent) {
    // Cancelled before any check, so a link that is turned down below doesn't navigate by itself.
    event.preventDefault();
    const address = event.currentTarget.getAttribute('href') ?? '';
    if (address.indexOf(OTHER_APP) > 0)
      return this.showAlert(texts.zembLinksBrowserOnly, texts.failureCallbackGenericTitle);
    // Drops what isn't a web address, including a link without `href`, which was read as an empty
    // string.
    if (!address.startsWith('http')) return;
    // If the overlay isn't available, the device's browser takes the address. Closing the overlay
    // leads to the inbox without a type, not back to this message.
    void BrowserOverlayPlugin.open(address, (news) => {
      if (news === 'notavailable') openInDeviceBrowser(address);
      if (news === 'closed') this.redirect(inboxRoute());
    });
  }
}
