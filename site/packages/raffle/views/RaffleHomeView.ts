/*
 * Fetches the raffle article from the content service when the page opens, turns its text into
 * markup and renders it with a title and a way back.
 */
import { MobileConfig } from 'site/config/MobileConfig';
import { HTMLContentUtils } from 'site/core/utils/common/HTMLContentUtils';
import { BaseView } from 'site/core/views/BaseView';
import { texts } from 'site/nls/i18n';
import { ExternalContentManagerFactory } from 'site/packages/cms/core/ExternalContentManagerFactory';
import RaffleHomeTmpl from '../templates/RaffleHomeTmpl.html';

const LAYOUT = ['class', 'width', 'cellspacing', 'cellpadding', 'border', 'align'];

/** The web site's article about the raffle. */
export class RaffleHomeView extends BaseView {
  /**
   * Only declared, so the class doesn't define the field and overwrite a value set during the base
   * constructor.
   */
  declare private content: string | undefined;

  override get viewName() {
    return 'static page-raffle';
  }

  /** After a failure the page shows what an earlier visit read. */
  override async handlePageChange() {
    const reading = ExternalContentManagerFactory.getContent(MobileConfig.cms.endPoints.rafflePage, true);
    // Settled instead of awaited directly, so that a failed read still lets the page change; the
    // failure is shown after that.
    const [read] = await Promise.allSettled([reading]);
    if (read.status === 'fulfilled') this.content = toArticle(read.value.first()?.get('portalText') ?? '');
    await this.changePage();
    if (read.status === 'rejected') this.showFailure(read.reason, '#');
  }

  override render() {
    this.renderPanels({ title: texts.Raffle.PAGE_TITLE, backUrl: '#menu/submenu/GamesPanelTmpl' });
    return this.renderTemplate(RaffleHomeTmpl, { content: this.content });
  }
}

function toArticle(text: string) {
  const { isEncodedHTML, decodeHTML, removeAttributes, nl2br, convertRelativeLinksToAbsolute } = HTMLContentUtils;
  // Encoded text is decoded first, since its attributes can't be found before. Other text keeps
  // its layout attributes and line breaks.
  const markup = isEncodedHTML(text) ? nl2br(removeAttributes(decodeHTML(text), LAYOUT)) : text;
  return convertRelativeLinksToAbsolute(markup, MobileConfig.cms.baseUrl);
}
