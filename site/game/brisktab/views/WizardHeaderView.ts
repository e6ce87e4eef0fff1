import { BaseSubView } from 'site/core/views/BaseSubView';
import { texts } from 'site/nls/i18n';
import { brisktab } from '../config';
import WizardHeaderTmpl from '../templates/WizardHeaderTmpl.html';
import { brisktabJackpot } from '../utils/brisktabJackpot';

/** The jackpot under the family's logo, read again and again for as long as it is shown. */
export class WizardHeaderView extends BaseSubView {
  declare private timer: ReturnType<typeof setInterval>;

  override initialize() {
    this.timer = setInterval(() => this.refresh(), brisktab.updateDelay);
  }

  /** What is being read, for whichever header, is drawn once it has come. */
  override render() {
    const { reading } = brisktabJackpot;
    void reading?.then(() => this.el.isConnected && this.render());
    const jackpot = brisktabJackpot.written(texts.dateFormats.winningNumbersDateFormatBrisktabCatalog);
    return this.renderTemplate(WizardHeaderTmpl, { game: brisktab, isAwaited: reading !== undefined, ...jackpot });
  }

  override remove() {
    clearInterval(this.timer);
    return super.remove();
  }

  /** After a failure the next read tries again; the time says how old the amount is. */
  refresh() {
    void brisktabJackpot.read();
    return this.render();
  }
}
