import { BaseRouter } from 'site/core/routers/BaseRouter';

export class MessagesRouter extends BaseRouter {
  override routes() {
    return { 'player/messages(/:type)': 'showMessages', 'player/messages/:type/:id': 'showMessageWithType' };
  }

  override permissions() {
    return { 'player/messages(/:type)': 'Edit', 'player/messages/:type/:id': 'Edit' };
  }

  showMessages() {
    return this.show(() => import('./views/MessagesView'));
  }

  showMessageWithType() {
    return this.show(() => import('./views/MessageDetailView'));
  }
}
