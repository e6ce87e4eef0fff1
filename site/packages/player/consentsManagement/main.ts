/*
 * Routes the pages for consents, data requests, erasure and closure, each view imported when its
 * path is opened. Pages ask for the 'Edit' permission unless `permissions` names another for their
 * path.
 */
import { BaseRouter } from 'site/core/routers/BaseRouter';

const HOME = 'player/consentsManagement';
/**
 * Shared by two routes that differ just in the arguments they pass.
 */
const loadMainView = () => import('./views/MainView');

export class ConsentsManagement extends BaseRouter {
  override routes() {
    return {
      [HOME]: 'showMainView',
      [`${HOME}/requestData`]: 'showMainViewAndRequestData',
      [`${HOME}/eraseData`]: 'showEraseDataView',
      [`${HOME}/eraseData/summary`]: 'showEraseDataSummaryView',
      [`${HOME}/closeAccount`]: 'showCloseAccountView',
      [`${HOME}/closeAccount/summary`]: 'showCloseAccountSummaryView',
    };
  }

  override get permission() {
    return 'Edit';
  }

  /** The summaries are open to all: a closure ends the session. */
  override permissions() {
    return { [`${HOME}/eraseData/summary`]: 'View', [`${HOME}/closeAccount/summary`]: 'View' };
  }

  showMainView() {
    return this.show(loadMainView, []);
  }

  showMainViewAndRequestData() {
    // The argument reaches `handlePageChange` of the main view, which then starts the data request
    // as if its button had been clicked.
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
