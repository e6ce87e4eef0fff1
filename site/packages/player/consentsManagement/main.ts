import { BaseRouter } from 'site/core/routers/BaseRouter';

const HOME = 'player/consentsManagement';
const loadMainView = () => import('./views/MainView');

const routes = {
  [HOME]: 'showMainView',
  [`${HOME}/requestData`]: 'showMainViewAndRequestData',
  [`${HOME}/eraseData`]: 'showEraseDataView',
  [`${HOME}/eraseData/summary`]: 'showEraseDataSummaryView',
  [`${HOME}/closeAccount`]: 'showCloseAccountView',
  [`${HOME}/closeAccount/summary`]: 'showCloseAccountSummaryView',
};

export class ConsentsManagement extends BaseRouter {
  override routes() {
    return routes;
  }

  /** The summaries are open to all: a closure ends the session. */
  override permissions() {
    const patterns = Object.keys(routes);
    return Object.fromEntries(patterns.map((pattern) => [pattern, pattern.endsWith('/summary') ? 'View' : 'Edit']));
  }

  showMainView() {
    return this.show(loadMainView, []);
  }

  showMainViewAndRequestData() {
    return this.show(loadMainView, ['requestData']);
  }

  showEraseDataView() {
    return this.show(() => import('./views/EraseDataView'));
  }

  showEraseDataSummaryView() {
    return this.show(() => import('./views/EraseDataSummaryView'));
  }

  showCloseAccountView() {
    return this.show(() => import('./views/CloseAccountView'));
  }

  showCloseAccountSummaryView() {
    return this.show(() => import('./views/CloseAccountSummaryView'));
  }
}
