/*
 * Runs a tester's session with one scanner kit. The route names the kit, `handlePageChange` starts
 * it before the page is drawn, and a scan then either sets the baseline in `expectedResults` or is
 * compared with it and counted. Kit failures are put into words by `inWords` and thrown on to
 * `carryOut` or the page change. Recording of the console goes through `DebugManager` and is
 * independent of the scans.
 */
import { DebugManager } from 'site/core/debugManager/DebugManager';
import ToastTmpl from 'site/core/templates/ToastTmpl.html';
import { getAppVersion } from 'site/core/utils/common/platform';
import { NavigationManager } from 'site/core/utils/managers/NavigationManager';
import { ErrorForPlayer, failWith } from 'site/core/utils/messages/ErrorForPlayer';
import { GlobalMessageNotifier } from 'site/core/utils/messages/GlobalMessageNotifier';
import { phonePlugin } from 'site/core/utils/plugins/phone';
import { openShareSheet } from 'site/core/utils/plugins/shareSheet';
import { BaseView } from 'site/core/views/BaseView';
import { format } from 'site/nls/format';
import { texts } from 'site/nls/i18n';
import type { BaseBarcodeScannerPlugin, Read } from '../sdk/BaseBarcodeScannerPlugin';
import SdkTmpl from '../templates/SdkTmpl.html';
import { BarcodeScannerSdkManager, type ScanTest } from '../utils/BarcodeScannerSdkManager';
import { header } from './header';

const NOTICE_TIME = 10_000;

const log = (text: string) => console.log(`[SdkView] ${text}`);

/** Tries one kit: a first scan sets the barcode to expect, and every further one counts as good or bad. */
export class SdkView extends BaseView {
  /**
   * Set only once the kit has started; a failed start leaves the field as it was.
   */
  declare private sdk: BaseBarcodeScannerPlugin;
  /** Only Exit drops it, so one test can go on with the next kit. */
  private expectedResults?: ScanTest;
  /**
   * The pending removal of the last image notice.
   */
  private toastTimeoutId?: ReturnType<typeof setTimeout>;

  override get viewName() {
    return 'static';
  }

  override events() {
    return {
      'click [data-qz-selector=setTestBtn]': this.setTest,
      'click [data-qz-selector=scanBtn]': () => this.carryOut(() => this.scan()),
      'click [data-qz-selector=toggleLogsBtn]': this.toggleLogs,
      'click [data-qz-selector=getLogsBtn]': () => this.carryOut(() => this.getLogs()),
      'click [data-qz-selector=getImageBtn]': () => this.carryOut(() => this.getLastImage()),
      'click [data-qz-selector=cancelBtn]': this.exit,
    };
  }

  override async handlePageChange(sdkName: string) {
    // Throws for an id that no kit has, before anything of the page is changed.
    const sdk = BarcodeScannerSdkManager.getSdk(sdkName);
    await sdk.initializePlugin().catch((failure) => {
      throw inWords(sdk, failure);
    });
    this.sdk = sdk;
    NavigationManager.setCancelButtonUrl(`#barcodeScannerTestApp/sdk/${sdk.id}`);
    DebugManager.clear();
    await this.changePage();
  }

  override render() {
    this.renderPanels(header);
    this.renderTemplate(SdkTmpl, { sdk: this.sdk, test: this.expectedResults, version: getAppVersion() });
    // Must follow the template, which draws the button anew without regard to a running recording.
    this.showRecording();
    return this;
  }

  private async setTest() {
    const question = {
      header: 'Set a new test?',
      body: 'You have an active test. Do you want to remove it and create a new one?',
    };
    if (this.expectedResults && !(await this.askToConfirm(question))) return;
    // Only the scan runs inside `carryOut`; the question is answered before it.
    await this.carryOut(() => this.scanAndSetBaselineBarcode());
  }

  private async scanAndSetBaselineBarcode() {
    log('scanAndSetBaselineBarcode');
    const read = await this.whileShown(this.sdk.scan()).catch((failure) => {
      throw inWords(this.sdk, failure);
    });
    // Replaced only after a good read, so a cancelled or failed scan keeps the old test and its
    // counts.
    this.expectedResults = BarcodeScannerSdkManager.setNewTest(read);
    this.render();
  }

  private async scan() {
    log('scan');
    // Held from before the scan, so the result counts for the test that was active when it began.
    const test = this.expectedResults;
    const read = await this.whileShown(this.sdk.scan()).catch((failure) => {
      log(`scan error: ${failure}`);
      // A tester's cancel says nothing against the kit and isn't counted; a "TIMEOUT" is. The
      // lookup returns "CANCEL" itself, since every kit must list that code.
      if (test && failure !== this.sdk.getErrorCode('CANCEL')) {
        this.addBadResult(test);
        this.marked('currentResults').text(`Error: ${failure}`);
      }
      throw inWords(this.sdk, failure);
    });
    // Without a baseline there is nothing to compare, so the read is only shown.
    if (test) return this.compareResults(test, read);
    const found = format('<b>Type:</b> {0}<br><b>Scanned code:</b> {1}', read.type, read.code);
    this.showInfo(found, undefined, undefined, undefined, undefined, texts.closeButton);
  }

  /**
   * Compares the code as text and ignores the type: with "0412" expected, "412" is bad, while
   * "0412" of another type is good.
   */
  private async compareResults(test: ScanTest, { code }: Read) {
    log('compareResults');
    this.marked('currentResultsBox').prop('hidden', false);
    this.marked('currentResults').text(code);
    if (code === test.code) return this.addGoodResult(test);
    this.addBadResult(test);
    // The miss is already counted, so a failure to get the picture doesn't change the numbers.
    await this.getLastImage();
  }

  private addGoodResult(test: ScanTest) {
    // Raised before it's shown: after two successes the page reads 3.
    this.marked('goodResults').text(++test.successes);
    log(`addGoodResult: ${test.successes}`);
  }

  private addBadResult(test: ScanTest) {
    this.marked('badResults').text(++test.failures);
    log(`addBadResult: ${test.failures}`);
  }

  private async getLastImage() {
    // Optional in the base. A kit without it is passed over silently, since this also runs after
    // every mismatch.
    if (!this.sdk.getLastImage) return;
    log('getLastImage');
    GlobalMessageNotifier.clear();
    // The old notice has just been cleared, so its timer has nothing left to do.
    clearTimeout(this.toastTimeoutId);
    const path = await this.whileShown(this.sdk.getLastImage()).catch((failure) => {
      log(`scan error: ${failure}`);
      throw inWords(this.sdk, failure);
    });
    const notice = GlobalMessageNotifier.showNotification(format('An image has been saved as:<br>{0}', path), (data) =>
      ToastTmpl({ ...data, icon: 'info', classes: '', mark: 'toast' }),
    );
    this.toastTimeoutId = setTimeout(() => notice.remove(), NOTICE_TIME);
  }

  private toggleLogs() {
    if (DebugManager.isRecording()) {
      DebugManager.stop();
    } else {
      // Clearing belongs to the start and not to the stop, which leaves a finished recording for
      // `getLogs`.
      DebugManager.clear();
      DebugManager.overrideConsoleLog();
      DebugManager.record();
    }
    this.showRecording();
  }

  private showRecording() {
    const button = this.marked('toggleLogsBtn');
    const isRecording = DebugManager.isRecording();
    // Both labels come from the button's own `data-qz-stop` and `data-qz-start` attributes.
    button.toggleClass('button--danger', isRecording).text(button.data(isRecording ? 'qzStop' : 'qzStart'));
  }

  private async getLogs() {
    log('getLogs');
    // Checked first, so that the tester gets this message and not the general one below.
    if (!phonePlugin('socialSharing')) throw new ErrorForPlayer('A plugin to grab logs is not installed');
    const logs = { message: DebugManager.getLogs(), subject: 'Console logs' };
    await openShareSheet(logs).catch(failWith('An undefined error occurred'));
  }

  private async exit() {
    const question = {
      header: 'Quit the current test?',
      body: 'You have an active test. If you leave this view, it will be removed. Continue?',
    };
    if (this.expectedResults && !(await this.askToConfirm(question))) return;
    this.expectedResults = undefined;
    this.redirect('#');
  }

  private marked(name: string) {
    return this.$(`[data-qz-selector=${name}]`);
  }
}

/**
 * A failure that no table lists reads "An unknown error occurred".
 */
const inWords = (sdk: BaseBarcodeScannerPlugin, failure: unknown) => new ErrorForPlayer(sdk.getErrorMessage(failure));
