/*
 * Leads to the session limits page, whose view is loaded on demand, under the 'Edit' permission.
 */
import { BaseRouter } from 'site/core/routers/BaseRouter';

export class SessionLimitsRouter extends BaseRouter {
  override pages() {
    return {
      'player/session/editSessionLimits': () => import('./views/EditSessionLimitsView'),
    };
  }

  override get permission() {
    return 'Edit';
  }
}
