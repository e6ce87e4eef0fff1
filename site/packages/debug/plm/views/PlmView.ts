/*
 * Keeps a switch and a status button in step with PlmService. Showing the page and a switch that
 * failed both end in drawState, which asks the service itself how it stands. Actions run through
 * carryOut, and its result tells switchService whether the switch has to be set back.
 */
import { whileWaiting } from 'site/core/utils/loader/Loader';
import { format } from 'site/nls/format';
import { texts } from 'site/nls/i18n';
import { DebugPageView } from '../../views/DebugPageView';
import PlmTmpl from '../templates/PlmTmpl.html';
import { PlmService } from '../utils/PlmService';

/** Starts, stops and asks the player location module. */
export class PlmView extends DebugPageView {
  override get header() {
    return { showNav: true };
  }

  override events() {
    return { 'change #plmBtn': this.switchService, 'click #btnGetStatus': this.showStatus };
  }

  override async handlePageChange() {
    await this.changePage();
    await this.carryOut(() => this.drawState(false), this.$('#plmBtn'));
  }

  override render() {
    return this.renderPage('Player Location Module', PlmTmpl);
  }

  async switchService() {
    // The browser has already moved the switch by the time of the change event, so this is the
    // wanted state.
    const isWanted = this.isChecked('plmBtn');
    const hasSwitched = await this.carryOut(
      () => whileWaiting(isWanted ? this.start() : this.stop()),
      this.$('#plmBtn'),
    );
    // If starting fails and the status can't be had either, isWanted is true and the switch falls
    // back to false, that is, off.
    if (!hasSwitched) await this.drawState(!isWanted);
  }

  showStatus() {
    void this.carryOut(async () => {
      const status = await PlmService.getStatus();
      console.log('PLM getStatus: ', status);
      const record = format('<pre class="debug-json">{0}</pre>', JSON.stringify(status.response, null, 1));
      this.showDone(record, texts.plm.alertTitle);
    });
  }

  private async start() {
    console.log('PLM start: ', await PlmService.start());
    this.showDone(texts.plm.serviceStarted, texts.plm.alertTitle);
  }

  private async stop() {
    await PlmService.stop();
    console.log('PLM stop: ');
    this.showDone(texts.plm.serviceStopped, texts.plm.alertTitle);
  }

  /** Sets the switch to whether the service runs, or to what is presumed where it can't be asked. */
  private async drawState(presumed: boolean) {
    // A failure here becomes undefined, so drawing the switch doesn't fail along with the query.
    const status = await PlmService.getStatus().catch(() => undefined);
    this.$('#plmBtn').prop('checked', status ? status.response.isRunning === true : presumed);
  }
}
