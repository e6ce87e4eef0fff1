/*
 * Sends a player's visits under `player/managepersonalinfo` to the view that serves them. Fixed
 * paths come from a table, while the edit pages get their routes from a list of names at start and
 * share one view, which is told the page's name and the optional action. Views are imported when
 * their route is taken, so their code isn't loaded along with the router.
 */
import { BaseRouter, type StartOptions } from 'site/core/routers/BaseRouter';
import { NavigationUtils } from 'site/core/utils/common/NavigationUtils';

/**
 * Both the routes and `EditPageName` come from this list. A name added here also needs an entry in
 * `editPages`, whose type asks for one per name.
 */
const PAGES = ['personalInformations', 'dob', 'mailaddress', 'address', 'contacts'] as const;
export type EditPageName = (typeof PAGES)[number];

const routes = {
  'player/managepersonalinfo': 'showMyAccount',
  'player/myinfo': 'showMyAccount',
  'player/managepersonalinfo/messagePreferences': 'showMessagePreferences',
  'player/managepersonalinfo/notificationPreferences': 'showNotificationPreferences',
  'player/managepersonalinfo/mobile(/*route)': 'showMobilePreferences',
};
/**
 * The brackets make the last part optional: `player/managepersonalinfo/dob` opens the page with
 * `action` undefined.
 */
const routeOf = (page: EditPageName) => `player/managepersonalinfo/${page}(/:action)`;

export class ManagePersonalInfoRouter extends BaseRouter {
  override initialize(options: StartOptions) {
    super.initialize(options);
    for (const page of PAGES) this.route(routeOf(page), page, (action?: string) => this.showEditPage(page, action));
  }

  override routes() {
    return routes;
  }

  /** Every page here is a player's own. */
  override get permission() {
    return 'Edit';
  }

  showMyAccount() {
    NavigationUtils.replace('#myAccount');
  }

  showMessagePreferences() {
    return this.show(() => import('./views/MessagePreferencesView'));
  }

  showNotificationPreferences() {
    return this.show(() => import('./views/NotificationPreferencesView'));
  }

  showMobilePreferences() {
    return this.show(() => import('./views/MobilePreferencesView'));
  }

  showEditPage(page: EditPageName, action?: string) {
    return this.show(() => import('./views/EditPersonalInfoView'), [page, action]);
  }
}
