/*
 * Gives the rewards pages a common class name and view name, and one way to draw a template with a
 * link back to the rewards' home.
 */
import type { Fields } from 'site/core/framework';
import { BaseView } from 'site/core/views/BaseView';
import type { Template } from 'site/core/views/CommonBaseView';
import './rewards.css';

/** Under the pages to which the rewards' home leads. */
export class RewardsPageView extends BaseView {
  override get className() {
    return 'stack';
  }

  override get viewName() {
    return 'myAccount';
  }

  protected drawPage(template: Template, data?: Fields) {
    return this.renderPanels({ backUrl: '#player/rewards' }).renderTemplate(template, data);
  }
}
