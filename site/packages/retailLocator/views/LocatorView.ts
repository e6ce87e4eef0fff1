/*
 * Gives the locator's screens two shared behaviours: directions links open outside the app, and
 * the stored way back is dropped on leaving the locator. A subclass with its own `events` or
 * `onViewRemove` has to include these.
 */
import type { DomEvent } from 'site/core/framework';
import { NavigationUtils } from 'site/core/utils/common/NavigationUtils';
import { BaseView } from 'site/core/views/BaseView';
import { RetailLocatorUtils } from '../utils/RetailLocatorUtils';
import { visit } from '../utils/visit';
import '../retailLocator.css';

/** Under each screen of the locator. */
export class LocatorView extends BaseView {
  override events() {
    return { 'click [data-qz=directions]': this.openDirections };
  }

  override onViewRemove() {
    super.onViewRemove();
    // Moving between two locator screens keeps `backUrl`, as the route still has the prefix.
    if (!NavigationUtils.getCurrentRoute().startsWith('#retailLocator/')) delete visit.backUrl;
  }

  private openDirections(event: DomEvent) {
    event.preventDefault();
    RetailLocatorUtils.openOutside((event.currentTarget as HTMLAnchorElement).href, '_system');
  }
}
