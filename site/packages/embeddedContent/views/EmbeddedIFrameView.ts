import { BaseView } from 'site/core/views/BaseView';
import FrameTmpl from '../templates/FrameTmpl.html';
import { awaitFrame } from './awaitFrame';
import './embedded.css';

export interface FrameParams {
  /** How the frame's surroundings scroll. */
  overflow?: string;
}

/** Shows a web page below the header. Screens built on it draw the header and hand over address and title. */
export class EmbeddedIFrameView extends BaseView {
  override get viewName() {
    return 'embeddedContent';
  }

  override render(url?: string, title?: string | null, params?: FrameParams) {
    this.renderTemplate(FrameTmpl, { url, title, ...this.getParams(params) });
    awaitFrame(this.$el);
    return this;
  }

  getParams(params?: FrameParams) {
    return { overflow: 'auto', ...params };
  }
}
