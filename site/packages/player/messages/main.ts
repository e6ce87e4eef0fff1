import { BaseRouter } from 'site/core/routers/BaseRouter';

export class MessagesRouter extends BaseRouter {
  override routes() {
    return { 'player/messages(/:type)': 'showMessages', 'player/messages/:type/:id': 'showMessageWithType' };
  }

  override get permission() {
    return 'Edit';
  }

  showMessages() {
    return this.show(() => import('./views/MessagesView'));
  }

  showMessageWithType() {
    return this.show(() => import('./views/MessageDetailView'));
  }
}
