/*
 * Loads a game's banner and its additional markup side by side, and changes the page only when
 * both are there. Subclasses name the game and the banner's document, and may override `readMore`.
 * A failure shows an alert with the route to step 0 of the game's wizard.
 */
import type { ContentDocument } from 'site/config/documents';
import { MobileConfig } from 'site/config/MobileConfig';
import { HTMLContentUtils } from 'site/core/utils/common/HTMLContentUtils';
import { BaseView } from 'site/core/views/BaseView';
import type { GameConfig } from 'site/game/common/GameConfig';
import GameNewsTmpl from 'site/game/common/templates/GameNewsTmpl.html';
import { texts } from 'site/nls/i18n';
import { ExternalContentManagerFactory } from 'site/packages/cms/core/ExternalContentManagerFactory';

/** "What's new?" of a game: the banner that the lottery publishes for it, and whatever the game adds below. */
export abstract class GameNewsView extends BaseView {
  declare private bannerHTML: string;
  declare private more: string;

  abstract get game(): GameConfig;
  abstract get bannerDocument(): ContentDocument;

  override get className() {
    return 'stack';
  }

  override async handlePageChange() {
    // `render` reads both fields, so they must be set before `changePage`. If either load fails,
    // neither field is assigned and the page isn't changed.
    [this.bannerHTML, this.more] = await Promise.all([this.readBanner(), this.readMore()]);
    await this.changePage();
  }

  /** As markup. */
  async readMore() {
    return '';
  }

  override render() {
    this.renderPanels({ title: texts.whatsNew, backUrl: this.getBackButtonURL() });
    return this.renderTemplate(GameNewsTmpl, { game: this.game, banner: this.bannerHTML, more: this.more });
  }

  /** Without its news the page doesn't come: the player goes back to the game. */
  override showFailure() {
    this.showAlert(texts.failureCallbackGenericMessage, texts.failureCallbackGenericTitle, this.getBackButtonURL());
  }

  getBackButtonURL() {
    return `#game/${this.game.classname}/wizard/0`;
  }

  private async readBanner() {
    const content = await ExternalContentManagerFactory.getContent(this.bannerDocument, true);
    const encoded = content.first()?.get('htmlText');
    // A missing document or text gives an empty banner, not a failure.
    if (typeof encoded !== 'string') return '';
    // Decoding comes first, because links in encoded markup can't be recognized. Relative ones
    // would otherwise resolve against this site instead of the content server.
    const markup = HTMLContentUtils.decodeHTML(encoded);
    return HTMLContentUtils.convertRelativeLinksToAbsolute(markup, MobileConfig.cms.baseUrl);
  }
}
