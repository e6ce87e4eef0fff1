/*
 * Shows how one game is played. `load` gathers the markup from the game's own page or a content
 * document, and `render` sets it into the template under a title. Clicks on marked links come to
 * `followLink`, which goes to another page or opens the document that `documents` finds for the
 * mark.
 */
import { MobileConfig } from 'site/config/MobileConfig';
import type { DomEvent } from 'site/core/framework';
import { cleanHtml } from 'site/core/utils/common/cleanHtml';
import { NavigationManager } from 'site/core/utils/managers/NavigationManager';
import type { GameConfig } from 'site/game/common/GameConfig';
import { rulesDocument } from 'site/game/common/rulesDocument';
import { texts } from 'site/nls/i18n';
import HowToPlayTmpl from '../templates/HowToPlayTmpl.html';
import SlidesTmpl from '../templates/SlidesTmpl.html';
import { GameRulesView } from './GameRulesView';

/** What the marked links of a page open. */
const documents: Record<string, (game: GameConfig) => string | undefined> = {
  gameRules: (game) => game.urlGameRules,
  gameRulesAddeneum: (game) => game.urlGameRulesAddeneum,
  gameRulesAddeneum2: (game) => game.urlGameRulesAddeneum2,
  gameRulesAddeneum3: (game) => game.urlGameRulesAddeneum3,
  promotionRules: (game) => game.urlPromotionRules,
  jadeorbRules: (game) => game.urlJadeorbRules,
  'emberix-faq': () => rulesDocument('Emberix_InfoSheet'),
};

export class HowToPlayView extends GameRulesView {
  declare private content: string;

  override get bodyClass() {
    return 'page-howToPlay';
  }

  override events() {
    return { 'click a[data-qz-selector]': this.followLink };
  }

  override async load() {
    const page = await this.game.howToPlayPage?.();
    // The content document is fetched only for a game without a page of its own; null or undefined
    // content becomes empty text there.
    this.content = page
      ? page.default()
      : toMarkup(await this.loadContent(MobileConfig.cms.endPoints.howToPlayContent));
    // Comes after the assignment above, so the links follow the text; a game without links adds an
    // empty string.
    this.content += (await this.game.rulesLinks?.())?.default() ?? '';
  }

  override render() {
    const { game, content, gameTitle: name } = this;
    const { HOW_TO_PLAY_TITLE, howToPlayTitle } = game.i18n ?? {};
    // `howToPlayTitle` counts only for a game with double play. A game that has it without double
    // play, and has no `HOW_TO_PLAY_TITLE`, is headed by its plain name.
    const title = HOW_TO_PLAY_TITLE ?? (game.hasDoublePlay ? howToPlayTitle : undefined) ?? name;
    this.renderPanels({ title: texts.howToPlay, backUrl: this.gamePageUrl });
    return this.renderTemplate(HowToPlayTmpl, { game, content, name, title });
  }

  private followLink(event: DomEvent) {
    event.preventDefault();
    const { classname } = this.game;
    // A link whose mark is empty or not in `documents` passes undefined to `openDocument`, which
    // then does nothing.
    const mark = event.currentTarget.dataset.qzSelector ?? '';
    if (mark === 'encorra') this.redirect(`#player/encorra/${classname}`);
    else if (mark === 'snapquill') this.redirect('#game/snapquill/home');
    else if (mark === 'oddsAndPrizes') {
      NavigationManager.leaveBackButtonUrl(`#player/howtoplay/${classname}`);
      this.redirect(`#player/oddsAndPrizes/${classname}`);
    } else this.openDocument(documents[mark]?.(this.game));
  }
}

/** Some documents hold slides instead of a text. */
const toMarkup = (content: unknown) =>
  Array.isArray(content) ? cleanHtml(SlidesTmpl({ slides: content })) : String(content ?? '');
