/*
 * Draws the panels with navigation and below them a template that is given no values.
 */
import { BaseView } from 'site/core/views/BaseView';
import BleConfirmationTmpl from '../templates/BleConfirmationTmpl.html';

/** Only its address leads here. */
export class BleConfirmationView extends BaseView {
  override render() {
    return this.renderPanels({ showNav: true }).renderTemplate(BleConfirmationTmpl);
  }
}
