/*
 * Shows one group of features, the player tools or the draw games, as a page reached from the side
 * menu. The name in the route picks a function from `subMenus`, and drawing calls it for the title
 * and the rows or games. Clicks, closing and the header come from `MenuView`.
 */
import type { EventCallback } from 'site/core/framework';
import { mobileapp } from 'site/core/mobileapp';
import { NavigationManager } from 'site/core/utils/managers/NavigationManager';
import type { TransitionOptions } from 'site/core/views/pageTransition';
import type { GameConfig } from 'site/game/common/GameConfig';
import { GameConfigurationManager } from 'site/game/common/utils/rules/GameConfigurationManager';
import { texts } from 'site/nls/i18n';
import { playerTools } from '../entries';
import MenuRowsTmpl from '../templates/MenuRowsTmpl.html';
import SubMenuTmpl from '../templates/SubMenuTmpl.html';
import { MenuView } from './MenuView';

/** By the name in the route. */
const subMenus = {
  // Functions, so that texts, games and configuration are read at each drawing and not once at
  // loading.
  PlayerZoneTmpl: () => ({ title: texts.menuNavPlayerTools, rows: MenuRowsTmpl({ entries: playerTools() }) }),
  GamesPanelTmpl: () => ({ title: texts.menuNavDrawGames, games: gamesToPlay() }),
};

/** One group of the side menu's features; it leads back there. */
export class SubMenuView extends MenuView {
  declare private name: keyof typeof subMenus;

  override get transitionOptions(): TransitionOptions {
    return { ...super.transitionOptions, direction: 'left' };
  }

  override events(): Record<string, EventCallback> {
    // The inherited handlers have to be spread in, or the menu links here would lose their
    // tracking and popups.
    return { ...super.events(), 'click .nav-back-btn': this.setBackTransition };
  }

  override async handlePageChange(name: string) {
    // The name comes from the address. Asking for own keys keeps out inherited ones such as
    // "toString", which `in` would accept. The name is stored before the page changes because
    // drawing reads it.
    if (!Object.hasOwn(subMenus, name)) return this.redirect('#menu');
    this.name = name as keyof typeof subMenus;
    await this.changePage();
  }

  override render() {
    this.renderMenuHeader();
    // The header was just given the page below the menu as its way back; from a submenu, back
    // means the side menu.
    NavigationManager.setBackButtonUrl('#menu');
    return this.renderTemplate(SubMenuTmpl, { entrance: this.entrance, ...subMenus[this.name]() });
  }

  /**
   * The submenu came in to the left, so the menu returns to the right. The router also keeps the
   * header in place for that direction.
   */
  setBackTransition() {
    mobileapp.direction = 'right';
  }
}

const gamesToPlay = () =>
  Object.values(GameConfigurationManager.getAllGames())
    .filter(({ showInCarouselWidget, isSnapquill }) => showInCarouselWidget && !isSnapquill)
    .map((game) => ({ ...game, address: addressOf(game) }));

/**
 * Two games have pages of their own; any other starts at its wizard, so "keno" gives
 * "#game/keno/wizard/0".
 */
function addressOf({ classname }: GameConfig) {
  if (classname === 'einstants') return '#game/einstants/home';
  return classname === 'brisktab' ? '#game/brisktab/catalog' : `#game/${classname}/wizard/0`;
}
