import { BaseRouter } from 'site/core/routers/BaseRouter';

export class PurchaseTriggersRouter extends BaseRouter {
  override routes() {
    return { 'player/purchasetriggers(/:tab)': 'showTriggers' };
  }

  override get permission() {
    return 'Logged';
  }

  /** The page opens on the tab that was chosen last, whichever the address names. */
  showTriggers() {
    return this.show(() => import('./views/PurchaseTriggersView'), []);
  }
}
