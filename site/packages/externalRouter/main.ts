import { loadAfterStart } from 'site/core/bootstrap/loadAfterStart';
import { BaseRouter } from 'site/core/routers/BaseRouter';

const loadDialog = () => import('./views/DialogView');

void loadAfterStart(loadDialog);

/** Asks before the player leaves for another place than the app. */
export class ExternalRouter extends BaseRouter {
  /** Takes the address, or what to do instead. The app's own address stays as it is. */
  goToExternalUrl(target: string | (() => unknown)) {
    return this.show(loadDialog, [target]);
  }
}
