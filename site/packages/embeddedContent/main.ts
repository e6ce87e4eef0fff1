import { BaseRouter } from 'site/core/routers/BaseRouter';
import { NavigationUtils } from 'site/core/utils/common/NavigationUtils';

export class EmbeddedContentRouter extends BaseRouter {
  override routes() {
    return { embedContent: 'showEmbeddedContent' };
  }

  /** The frame's address comes from a screen that is built on it; by itself it would be blank. */
  showEmbeddedContent() {
    NavigationUtils.replace('#');
  }
}
