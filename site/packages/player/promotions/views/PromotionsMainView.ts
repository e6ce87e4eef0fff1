/*
 * Reads one document of current promotions and turns it into the blocks of an article page.
 * handlePageChange fills the page field and then leaves the display to changePage, which the class
 * inherits.
 */
import { MobileConfig } from 'site/config/MobileConfig';
import { HTMLContentUtils } from 'site/core/utils/common/HTMLContentUtils';
import { ErrorForPlayer } from 'site/core/utils/messages/ErrorForPlayer';
import { texts } from 'site/nls/i18n';
import { articleMarkup } from 'site/packages/player/utils/articleMarkup';
import { readDocument } from 'site/packages/player/utils/readDocument';
import { ArticleView } from 'site/packages/player/views/ArticleView';

/** What the lottery offers just now: each field of the document that holds markup is a promotion. */
export class PromotionsMainView extends ArticleView {
  override get viewName() {
    return 'promotions-sweepstakes';
  }

  override async handlePageChange() {
    const url = `${MobileConfig.serviceHostExact}/content/portal/services/session.getCurrentPromotions.json?game`;
    // Whatever the cause of the failure, the player gets the same text, and the method ends before
    // the page field is set.
    const record = await readDocument<Record<string, unknown>>({ url }).catch(() => {
      throw new ErrorForPlayer(texts.Promotions.LOADING_ERROR);
    });
    // Numbers, nested objects and strings without encoded markup are passed over. If nothing
    // remains, the page carries the message that no promotion is active.
    const blocks = Object.values(record)
      .filter((value) => typeof value === 'string' && HTMLContentUtils.isEncodedHTML(value))
      .map(articleMarkup);
    this.page = {
      title: texts.menuNavPromotionsSweepstakes,
      blocks,
      message: blocks.length ? undefined : texts.Promotions.NONE_ACTIVE,
      backUrl: '#menu/submenu/PlayerZoneTmpl',
    };
    // This comes last because the page field has to be filled by then.
    await this.changePage();
  }
}
