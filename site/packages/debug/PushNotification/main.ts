/*
 * Maps the debug address for push messages to a view imported on demand.
 */
import { BaseRouter } from 'site/core/routers/BaseRouter';

export class PushNotificationDebugRouter extends BaseRouter {
  override pages() {
    return { 'debug/pushnotifications': () => import('./views/PushNotificationsDebugView') };
  }
}
