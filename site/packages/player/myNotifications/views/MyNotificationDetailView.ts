/*
 * Shows one notice from the inbox as an article, fetched by the id in the address.
 */
import { NavigationUtils } from 'site/core/utils/common/NavigationUtils';
import { services } from 'site/externalServices/qz/utils/ExternalServiceManagerFactory';
import { escapeHtml } from 'site/nls/format';
import { texts } from 'site/nls/i18n';
import { articleMarkup } from 'site/packages/player/utils/articleMarkup';
import { ArticleView } from 'site/packages/player/views/ArticleView';
import { INBOX } from '../utils/winnerNotice';

export class MyNotificationDetailView extends ArticleView {
  override get viewName() {
    return 'my-notifications-detail';
  }

  override get failureUrl() {
    return INBOX;
  }

  override async handlePageChange(detailId?: string) {
    // Without an id there is nothing to ask for, so the address is replaced by the inbox and no
    // request is made.
    if (!detailId) return NavigationUtils.replace(INBOX);
    const { model } = await services.getNotification(detailId);
    // The subject is plain text and is escaped for the heading, whereas the body is put through
    // articleMarkup.
    this.page = {
      title: texts.menuNavMyNotifications,
      heading: escapeHtml(model.get('subject')),
      subtitle: model.displayDate,
      blocks: [articleMarkup(model.get('body'))],
      backUrl: INBOX,
    };
    await this.changePage();
  }
}
