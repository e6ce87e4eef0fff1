import type { DomEvent } from 'site/core/framework';
import { ErrorForPlayer } from 'site/core/utils/messages/ErrorForPlayer';
import { BaseView } from 'site/core/views/BaseView';
import { InfinityScrollWidget } from 'site/core/widgets/InfinityScrollWidget';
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

  override async handlePageChange(gameName: string) {
    const game = GameConfigurationManager.getGameConfiguration(gameName);
    if (!game?.apiName) throw new ErrorForPlayer(texts.unableToLoadContent);
    this.list?.destroy();
    const listed: ListedDraws = { game, draws: [] };
    this.listed = listed;
    await this.changePage();
    this.show(listed);
  }

  /** By itself: the rows stay until a newer one is there, and for whoever has gone to one of them. */
  protected async renew() {
    const { game, draws } = this.listed;
    const listed: ListedDraws = { game, draws: [] };
    const newest = await this.whileShown(this.readPage(listed).catch(() => []));
    const isAtRow = window.scrollY || this.$('[data-qz-selector=drawList]').find(':focus').length;
    if (!newest.length || isAtRow || newest[0]?.get('id') === draws[0]?.get('id')) return;
    this.listed = listed;
    this.show(listed, newest);
  }

  private show(listed: ListedDraws, newest?: DrawInfoModel[]) {
    let known = newest;
    this.list?.destroy();
    latest = listed;
    this.list = new InfinityScrollWidget({
      el: this.$('[data-qz-selector=drawList]'),
      getDisplayItemsCallbackFN: () => {
        const page = known ?? this.fetchWinningResults(listed);
        known = undefined;
        return page;
      },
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

  private async readPage(listed: ListedDraws): Promise<DrawInfoModel[]> {
    const game = { apiName: listed.game.apiName ?? '' };
    const { model } = await DrawGamesServiceManager.getDrawHistory(game, listed.nextPageUrl, this.searchStr);
    listed.nextPageUrl = model.draws.length ? model.nextPageUrl : '';
    // A draw that has closed since the last page moves all others on, and its last ones into this page.
    const known = new Set(listed.draws.map((draw) => draw.get('id')));
    return model.draws
      .filter((draw) => !known.has(draw.get('id')))
      .sort((a, b) => Number(b.getCloseTime()) - Number(a.getCloseTime()));
  }

  /** A failure is told, and ends the list. */
  private async fetchWinningResults(listed: ListedDraws): Promise<DrawInfoModel[]> {
    try {
      const draws = await this.whileShown(this.readPage(listed));
      if (!draws.length && !listed.draws.length && listed === this.listed)
        this.showAlert(texts.noWinsDraw, texts.failureCallbackGenericTitle, this.backUrl);
      return draws;
    } catch (error) {
      listed.nextPageUrl = '';
      if (listed === this.listed) this.showFailure(error, '#');
      return [];
    }
  }
}
