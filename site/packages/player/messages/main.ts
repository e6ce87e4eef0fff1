/*
 * Maps the inbox list, with an optional type, and a single message to views that are loaded on
 * demand.
 */
import { BaseRouter } from 'site/core/routers/BaseRouter';

export class MessagesRouter extends BaseRouter {
  override pages() {
    return {
      'player/messages(/:type)': () => import('./views/MessagesView'),
      'player/messages/:type/:id': () => import('./views/MessageDetailView'),
    };
  }

  override get permission() {
    return 'Edit';
  }
}
