/*
 * Fetches the claim instructions for one promotion from the content service and shows them as an
 * article. The way back and the way out after a failure both lead to the inbox.
 */
import { MobileConfig } from 'site/config/MobileConfig';
import { HTMLContentUtils } from 'site/core/utils/common/HTMLContentUtils';
import { ErrorForPlayer } from 'site/core/utils/messages/ErrorForPlayer';
import { texts } from 'site/nls/i18n';
import { ExternalContentManagerFactory } from 'site/packages/cms/core/ExternalContentManagerFactory';
import { articleMarkup } from 'site/packages/player/utils/articleMarkup';
import { ArticleView } from 'site/packages/player/views/ArticleView';
import { INBOX } from '../utils/winnerNotice';

export class MyNotificationClaimInstructionView extends ArticleView {
  override get viewName() {
    return 'my-notifications-detail';
  }

  override get failureUrl() {
    return INBOX;
  }

  override async handlePageChange(gameName = '') {
    const { url } = MobileConfig.cms.endPoints.myNotificationClaimInstructions;
    const address = `${url}?gameName=${encodeURIComponent(gameName)}`;
    // A failed request is treated like an answer without a page: both end in the one error below,
    // so the player reads the generic message in either case.
    const content = await ExternalContentManagerFactory.getContent(address).catch(() => undefined);
    const claimPage = content?.first()?.get('claimPage');
    if (typeof claimPage !== 'string' || !claimPage) throw new ErrorForPlayer(texts.failureCallbackGenericMessage);
    // Parts of this page may be encoded twice.
    const source = HTMLContentUtils.toMarkup(claimPage).replace(
      /&(?:amp|lt|gt|quot|#x27|#39);/g,
      HTMLContentUtils.decodeHTML,
    );
    // Set before changePage, because the article is drawn from it. The markup goes through
    // articleMarkup after the second decoding, so that it works on the final text.
    this.page = { title: texts.menuNawWinnerNotification, blocks: [articleMarkup(source)], backUrl: INBOX };
    await this.changePage();
  }
}
