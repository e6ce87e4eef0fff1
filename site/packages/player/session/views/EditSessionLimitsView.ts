/*
 * Draws the page and places the lists of limits in it. The template comes first, because the lists
 * are bound to an element that is looked up in it.
 */
import { BaseView } from 'site/core/views/BaseView';
import EditSessionLimitsTmpl from '../templates/EditSessionLimitsTmpl.html';
import { SessionLimitListsView } from './SessionLimitListsView';
import 'site/packages/player/manageLimits/views/limits.css';

/** The session limits as a page of their own. */
export class EditSessionLimitsView extends BaseView {
  override get viewName() {
    return 'myAccount';
  }

  override render() {
    this.renderPanels({ showNav: true }).renderTemplate(EditSessionLimitsTmpl);
    this.addPart(new SessionLimitListsView({ el: this.$('[data-qz-selector=sessionLimits]')[0] })).render();
    return this;
  }
}
