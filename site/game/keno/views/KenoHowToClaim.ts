/*
 * Shows the page on claiming prizes, whose text comes from the content service. The text is read
 * and passed through cleanHtml before the page changes, and render puts it into the template.
 */
import { MobileConfig } from 'site/config/MobileConfig';
import { cleanHtml } from 'site/core/utils/common/cleanHtml';
import { HTMLContentUtils } from 'site/core/utils/common/HTMLContentUtils';
import { BaseView } from 'site/core/views/BaseView';
import { texts } from 'site/nls/i18n';
import { ExternalContentManagerFactory } from 'site/packages/cms/core/ExternalContentManagerFactory';
import KenoHowToClaimTmpl from '../templates/KenoHowToClaimTmpl.html';

const HOME = '#game/keno/home';

export class KenoHowToClaim extends BaseView {
  /** As clean markup. */
  declare private content: string;

  override get viewName() {
    return 'static';
  }

  override get className() {
    return 'stack keno';
  }

  override async handlePageChange() {
    // A failed read becomes undefined, so the page still opens, without text, and the alert below
    // can tell the player. A reply that merely has no items gives an empty page and no alert.
    const items = await ExternalContentManagerFactory.getContent(MobileConfig.cms.endPoints.kenoHowToClaim).catch(
      () => undefined,
    );
    this.content = cleanHtml(HTMLContentUtils.toMarkup(items?.first()?.get('content') ?? ''));
    await this.changePage();
    if (!items) this.showAlert(texts.failureCallbackGenericMessage, texts.failureCallbackGenericTitle, HOME);
  }

  override render() {
    this.renderPanels({ title: texts.howToClaim, backUrl: HOME, hideShoppingCartButton: true });
    return this.renderTemplate(KenoHowToClaimTmpl, { content: this.content });
  }
}
