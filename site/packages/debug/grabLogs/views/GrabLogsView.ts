import { DebugManager } from 'site/core/debugManager/DebugManager';
import { phonePlugin } from 'site/core/utils/plugins/phone';
import { phoneReady } from 'site/core/utils/plugins/phoneReady';
import { openShareSheet } from 'site/core/utils/plugins/shareSheet';
import { texts } from 'site/nls/i18n';
import { DebugPageView } from '../../views/DebugPageView';
import GrabLogsTmpl from '../templates/GrabLogsTmpl.html';

const VERBOSE = 'V';

/** Gets the recorded console lines and the phone's own log off the phone. */
export class GrabLogsView extends DebugPageView {
  override events() {
    return { 'click #btnGenerateConsole': this.generateConsoleLogs, 'click #btnGenerate': this.generate };
  }

  override async handlePageChange() {
    await this.changePage();
    await this.whileShown(phoneReady);
    if (!phonePlugin('device')) this.showAlert('The feature is available only on Device', 'ERROR', '#');
  }

  override render() {
    return this.renderPage(texts.grabLogs, GrabLogsTmpl);
  }

  async generateConsoleLogs() {
    try {
      const { completed, app } = await openShareSheet({ message: DebugManager.getLogs(), subject: 'Console logs' });
      console.log(`Share completed? ${completed}`);
      console.log(`Shared to app: ${app}`);
    } catch (error) {
      console.log(`Sharing failed with message: ${error}`);
    }
  }

  generate() {
    phonePlugin('logGrabber')?.store(
      VERBOSE,
      () => this.showDone('Log grab successful.', 'Success', () => this.redirect('#')),
      () => this.showAlert('An error occured when saving the log.', 'Error', '#'),
    );
  }
}
