import type { DomEvent } from 'site/core/framework';
import { ErrorForPlayer } from 'site/core/utils/messages/ErrorForPlayer';
import { MessageBus } from 'site/core/utils/messages/MessageBus';
import { BaseView } from 'site/core/views/BaseView';
import { InfinityScrollWidget } from 'site/core/widgets/InfinityScrollWidget';
import type { DrawInfoCollection } from 'site/externalServices/qz/models/DrawInfoCollection';
import type { DrawInfoModel } from 'site/externalServices/qz/models/DrawInfoModel';
import { DrawGamesServiceManager } from 'site/externalServices/qz/services/v1/DrawGamesServiceManager';
import type { GameConfig } from 'site/game/common/GameConfig';
import WinningNumbersListTmpl from 'site/game/common/templates/WinningNumbersListTmpl.html';
import { GameConfigurationManager } from 'site/game/common/utils/rules/GameConfigurationManager';
import { texts } from 'site/nls/i18n';

/** What a visit of a list has read, which its page of details goes on with. */
export interface ListedDraws {
  game: GameConfig;
  /** Newest first, as the rows stand. */
  draws: DrawInfoModel[];
  /** Nothing before the first page, the empty text after the last. */
  nextPageUrl?: string;
  /** The place of the draw that the player chose. */
  selected?: number;
}

let latest: ListedDraws | undefined;

/** The list in which the player chose a draw of this game, if that was the latest thing they did in one. */
export const getChosenDraws = (gameName: string) =>
  latest?.selected !== undefined && latest.game === GameConfigurationManager.getGameConfiguration(gameName)
    ? (latest as Required<ListedDraws>)
    : undefined;

/** The closed draws of one game, a page at a time as the player scrolls. Its template has a list marked "drawList". */
export abstract class DrawListView extends BaseView {
  declare private listed: ListedDraws;
  declare private list: InfinityScrollWidget<DrawInfoModel> | undefined;

  abstract entryOf(draw: DrawInfoModel): string;
  abstract get detailsUrl(): string;
  abstract get backUrl(): string;

  /** What the first page asks besides, as "&betType=Straight". */
  get searchStr() {
    return '';
  }

  get game() {
    return this.listed.game;
  }

  override get className() {
    return 'stack';
  }

  override events(): Record<string, (event: DomEvent) => unknown> {
    return { 'click [data-qz-selector=getMore]': this.getMore };
  }

  override messageBusEventHandlers() {
    return { [MessageBus.EVENTS.DRAW_HAS_CLOSED]: this.followDraws };
  }

  override async handlePageChange(gameName: string) {
    const game = GameConfigurationManager.getGameConfiguration(gameName);
    if (!game?.apiName) throw new ErrorForPlayer(texts.unableToLoadContent);
    this.list?.destroy();
    const listed: ListedDraws = { game, draws: [] };
    this.listed = listed;
    await this.changePage();
    this.show(listed);
  }

  /** The rows stay until there is news of this game, and for whoever has gone on to one of them. */
  protected async followDraws(draws: DrawInfoCollection) {
    const { game, draws: shown } = this.listed;
    const newest = draws.getLatestClosedDraw(game.apiName);
    const isAtRow = () => window.scrollY > 0 || this.$('[data-qz-selector=getMore]:focus').length > 0;
    if (!newest || !shown[0] || this.entryOf(newest) === this.entryOf(shown[0]) || isAtRow()) return;
    const listed: ListedDraws = { game, draws: [] };
    const firstPage = await this.whileShown(this.readPage(listed).catch(() => []));
    if (firstPage.length && !isAtRow()) this.show(listed, firstPage);
  }

  private show(listed: ListedDraws, firstPage?: DrawInfoModel[]) {
    this.listed = listed;
    latest = listed;
    this.list = new InfinityScrollWidget({
      el: this.$('[data-qz-selector=drawList]'),
      getDisplayItemsCallbackFN: () => (!listed.draws.length && firstPage) || this.fetchWinningResults(listed),
      hasNextPageCallbackFN: () => listed.nextPageUrl !== '',
      itemRenderCallbackFN: (draw) => {
        const index = listed.draws.push(draw) - 1;
        return this.compileTemplate(WinningNumbersListTmpl, { index, url: this.detailsUrl, entry: this.entryOf(draw) });
      },
    });
    void this.list.renderItems();
  }

  override updateTitle() {
    document.title = `${this.game.displayName} ${texts.winningNumbersTitle}`;
  }

  override onViewRemove() {
    super.onViewRemove();
    this.list?.destroy();
  }

  /** The link itself leads on. */
  getMore({ currentTarget }: DomEvent) {
    this.listed.selected = Number(currentTarget.dataset.drawIndex);
  }

  /** The platform counts pages from the newest draw: whatever has closed since the last page was read moves all others on. */
  private async readPage(listed: ListedDraws): Promise<DrawInfoModel[]> {
    const game = { apiName: listed.game.apiName ?? '' };
    const { model } = await DrawGamesServiceManager.getDrawHistory(game, listed.nextPageUrl, this.searchStr);
    listed.nextPageUrl = model.draws.length ? model.nextPageUrl : '';
    const oldest = Number(listed.draws.at(-1)?.getCloseTime() ?? Number.POSITIVE_INFINITY);
    return model.draws
      .filter((draw) => !(Number(draw.getCloseTime()) >= oldest))
      .sort((a, b) => Number(b.getCloseTime()) - Number(a.getCloseTime()));
  }

  /** A failure is told, and ends the list. Nobody is led away from rows that are there. */
  private async fetchWinningResults(listed: ListedDraws): Promise<DrawInfoModel[]> {
    try {
      const draws = await this.whileShown(this.readPage(listed));
      if (!draws.length && !listed.draws.length && listed === this.listed)
        this.showAlert(texts.noWinsDraw, texts.failureCallbackGenericTitle, this.backUrl);
      return draws;
    } catch (error) {
      listed.nextPageUrl = '';
      if (listed === this.listed) this.showFailure(error, listed.draws.length ? undefined : '#');
      return [];
    }
  }
}
