import type { ContentDocument } from 'site/config/documents';
import { cleanHtml } from 'site/core/utils/common/cleanHtml';
import { getGamePageUrl } from 'site/core/utils/common/gamePages';
import { HTMLContentUtils } from 'site/core/utils/common/HTMLContentUtils';
import { openInDeviceBrowser } from 'site/core/utils/common/platform';
import { ErrorForPlayer } from 'site/core/utils/messages/ErrorForPlayer';
import { BaseView } from 'site/core/views/BaseView';
import type { GameConfig } from 'site/game/common/GameConfig';
import { GameConfigurationManager } from 'site/game/common/utils/rules/GameConfigurationManager';
import { texts } from 'site/nls/i18n';
import { ExternalContentManagerFactory } from 'site/packages/cms/core/ExternalContentManagerFactory';

/** A page of one game's rules, which the game's package or a content document tells. */
export abstract class GameRulesView extends BaseView {
  declare game: GameConfig;

  override get viewName() {
    return 'static';
  }

  /** Loads what the page shows of `game`. */
  abstract load(): Promise<void>;

  override async handlePageChange(gameName: string) {
    const game = GameConfigurationManager.getGameConfiguration(gameName);
    if (!game) throw new ErrorForPlayer(texts.unableToLoadContent);
    this.game = game;
    await this.load();
    await this.changePage();
  }

  get gamePageUrl() {
    return getGamePageUrl(this.game.classname, this.game);
  }

  /** As markup. */
  get gameTitle() {
    return this.game.i18n?.subHeaderTitle ?? this.game.displayName;
  }

  /** The game's document in a folder of content: HTML, or whatever else the folder holds. */
  async loadContent(folder: ContentDocument): Promise<unknown> {
    const document = await ExternalContentManagerFactory.getContent(`${folder.url}${this.game.classname}.json`);
    const content = document.first()?.get('content');
    return typeof content === 'string' ? cleanHtml(HTMLContentUtils.toMarkup(content, true)) : content;
  }

  openDocument(address: string | undefined) {
    if (address) openInDeviceBrowser(address);
  }
}
