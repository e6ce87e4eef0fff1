import type { Fields } from 'site/core/framework';
import { BaseView } from 'site/core/views/BaseView';
import './groupPlay.css';

/** Under the pages of group play. */
export class GroupPageView extends BaseView {
  override get className() {
    return 'stack';
  }

  override get viewName() {
    return 'groupPlay';
  }

  override get failureUrl() {
    return '#player/groupPlay';
  }

  /** For the pages on which the player is busy with one group. */
  protected renderPlainHeader(settings: Fields) {
    return this.renderPanels({ hideUserbar: true, showShoppingCart: false, ...settings });
  }
}
