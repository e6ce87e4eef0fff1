import { BaseRouter } from 'site/core/routers/BaseRouter';

export class EmbeddedContentRouter extends BaseRouter {
  override routes() {
    return { embedContent: 'showEmbeddedContent' };
  }

  showEmbeddedContent() {
    return this.show(() => import('./views/EmbeddedIFrameView'));
  }
}
