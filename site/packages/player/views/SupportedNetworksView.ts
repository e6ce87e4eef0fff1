/*
 * Runs guardChosenNumbers, then draws the panels and a template that takes no data; the body class
 * and the panel options both ask for a header without the user bar.
 */
import { BaseView } from 'site/core/views/BaseView';
import { guardChosenNumbers } from 'site/core/views/guardChosenNumbers';
import { texts } from 'site/nls/i18n';
import SupportedNetworksTmpl from '../templates/SupportedNetworksTmpl.html';

export class SupportedNetworksView extends BaseView {
  override get bodyClass() {
    return 'header-no-userbar';
  }

  override render() {
    guardChosenNumbers();
    this.renderPanels({ title: texts.privacyPolicy, showNav: true, hideUserbar: true });
    return this.renderTemplate(SupportedNetworksTmpl);
  }
}
