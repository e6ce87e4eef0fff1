/*
 * Sets up the menu's routes and, as soon as the module loads, the listening for keno notices and
 * the early loading of both views.
 */
import { loadAfterStart } from 'site/core/bootstrap/loadAfterStart';
import { mobileapp } from 'site/core/mobileapp';
import { BaseRouter } from 'site/core/routers/BaseRouter';
import { followKenoNotices } from './kenoNotice';

const loadMenu = () => import('./views/MenuView');
const loadSubMenu = () => import('./views/SubMenuView');

// Runs before any view exists, so a drawing announced while the menu is closed is still known when
// it opens.
followKenoNotices();
void loadAfterStart(loadMenu);
void loadAfterStart(loadSubMenu);

export class MenuRouter extends BaseRouter {
  override routes() {
    return { menu: 'showMenu', 'menu/submenu/:name': 'showSubMenu' };
  }

  override network() {
    return { menu: 'offline' as const, 'menu/submenu/:name': 'offline' as const };
  }

  showMenu() {
    // Sideways moves are those between the menu and its submenus; coming down over a page, the
    // menu takes the header along.
    if (mobileapp.direction === 'left' || mobileapp.direction === 'right') keepHeaderInPlace();
    return this.show(loadMenu);
  }

  showSubMenu() {
    keepHeaderInPlace();
    return this.show(loadSubMenu);
  }
}

/** Only what is below the header moves. */
function keepHeaderInPlace() {
  mobileapp.offset = document.querySelector('#defaultHeader')?.clientHeight;
}
