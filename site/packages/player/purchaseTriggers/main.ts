import { BaseRouter } from 'site/core/routers/BaseRouter';

const TRIGGERS = 'player/purchasetriggers(/:tab)';

export class PurchaseTriggersRouter extends BaseRouter {
  override routes() {
    return { [TRIGGERS]: 'showTriggers' };
  }

  override permissions() {
    return { [TRIGGERS]: 'View' };
  }

  /** The page opens on the tab that was chosen last, whichever the address names. */
  showTriggers() {
    return this.show(() => import('./views/PurchaseTriggersView'), []);
  }
}
