import { BaseRouter } from 'site/core/routers/BaseRouter';

export class EmbeddedContentRouter extends BaseRouter {
  override routes() {
    return { embedContent: 'showEmbeddedContent' };
  }

  override permissions() {
    return { embedContent: 'View' };
  }

  showEmbeddedContent() {
    return this.show(() => import('./views/EmbeddedIFrameView'));
  }
}
