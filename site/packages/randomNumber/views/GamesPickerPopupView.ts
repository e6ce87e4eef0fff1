/*
 * Lists games in a popup and hands the tapped one to the `confirmCallback` that its opener passed
 * in, then closes.
 */
import type { DomEvent, Fields } from 'site/core/framework';
import { BasePopupView } from 'site/core/views/BasePopupView';
import type { GameConfig } from 'site/game/common/GameConfig';
import GamesPickerPopupTmpl from '../templates/GamesPickerPopupTmpl.html';

export class GamesPickerPopupView extends BasePopupView {
  declare options: { games: GameConfig[]; chosen: GameConfig; confirmCallback(game: GameConfig): void } & Fields;

  override get popupType() {
    return 'white';
  }

  override events() {
    return { 'click [data-qz-selector=selectGame]': this.selectGame };
  }

  override getTemplate() {
    return GamesPickerPopupTmpl;
  }

  selectGame({ currentTarget }: DomEvent) {
    const { games, confirmCallback } = this.options;
    // `data-index` has to follow the order of `options.games`: the attribute is text, so "2"
    // becomes 2 and picks the third game.
    confirmCallback(games[Number(currentTarget.dataset.index)] as GameConfig);
    this.close();
  }
}
