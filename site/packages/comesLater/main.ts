import { loadAfterStart } from 'site/core/bootstrap/loadAfterStart';
import { BaseRouter } from 'site/core/routers/BaseRouter';

const loadScreen = () => import('./views/ComesLaterView');

loadAfterStart(loadScreen);

const forAll = (...patterns: string[]) => Object.fromEntries(patterns.map((pattern) => [pattern, 'View']));

/** Pages that aren't built yet, by their package. A row goes when the package's own router knows all its routes. */
const places: Record<string, Record<string, string>> = {
  'venuo/userVouchers': forAll('userVouchersView'),
};

/** Says on each of these pages that it opens later. */
export class ComesLaterRouter extends BaseRouter {
  override permissions() {
    return Object.assign({}, ...Object.values(places));
  }

  standInFor(folder: string) {
    for (const pattern of Object.keys(places[folder] ?? {})) this.route(pattern, 'showComesLater');
  }

  showComesLater() {
    return this.show(loadScreen);
  }
}
