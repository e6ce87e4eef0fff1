/*
 * Starts the gallery: it maps addresses to screens, creates the shared header and begins listening
 * to the address.
 */
import 'site/core/mobileapp';
import { history } from 'site/core/framework';
import { BaseRouter } from 'site/core/routers/BaseRouter';
import { PopupViewManager } from 'site/core/utils/managers/PopupViewManager';
import { GalleryHeader } from './GalleryHeader';

/** The app's own screens, popups and widgets at work, each kind on a screen of its own. */
class WidgetsRouter extends BaseRouter {
  override routes() {
    // The part in parentheses is optional, so "tabs" and "tabs/past" both lead to the tabs screen.
    return { '': 'popups', catalog: 'catalog', 'tabs(/:tab)': 'tabs', parts: 'parts', sections: 'sections' };
  }

  popups() {
    // Importing inside the function loads a screen's code when its route is visited.
    return this.show(() => import('./PopupsView'));
  }
  catalog() {
    return this.show(() => import('./CatalogView'));
  }
  tabs() {
    return this.show(() => import('./TicketTabsView'));
  }
  parts() {
    return this.show(() => import('./PartsView'));
  }
  sections() {
    return this.show(() => import('./SectionsView'));
  }
}

PopupViewManager.registerEvents();
// The router must exist before history.start, which matches the current address against the known
// routes.
new WidgetsRouter({ panels: [new GalleryHeader({ el: '#header' })] });
history.start();
