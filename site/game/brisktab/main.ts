/*
 * Gives the router Brisktab's one page, whose view is imported on demand.
 */
import { GameRouter } from 'site/game/common/GameRouter';

export class BrisktabAppRouter extends GameRouter {
  override get classname() {
    return 'brisktab';
  }

  override pages() {
    return {
      'game/brisktab/catalog': () => import('./views/BrisktabCatalogView'),
    };
  }
}
