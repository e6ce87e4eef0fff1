import { GameRouter } from 'site/game/common/GameRouter';

export class BrisktabAppRouter extends GameRouter {
  override get classname() {
    return 'brisktab';
  }

  override routes() {
    return { 'game/brisktab/catalog': 'showCatalog' };
  }

  showCatalog() {
    return this.show(() => import('./views/BrisktabCatalogView'));
  }
}
