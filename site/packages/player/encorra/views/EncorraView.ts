import { BaseView } from 'site/core/views/BaseView';
import { texts } from 'site/nls/i18n';
import picture from '../images/encorra.svg';
import EncorraTmpl from '../templates/EncorraTmpl.html';

/** Explains how a retailer plays a ticket again. The same for every game; the way back leads to the game's own page. */
export class EncorraView extends BaseView {
  declare private gameName: string;

  override get viewName() {
    return 'encorra';
  }

  override async handlePageChange(gameName = '') {
    this.gameName = gameName;
    await this.changePage();
  }

  override render() {
    const backUrl = `#player/howtoplay/${encodeURIComponent(this.gameName)}`;
    return this.renderPanels({ title: texts.encorra, backUrl }).renderTemplate(EncorraTmpl, { picture });
  }
}
