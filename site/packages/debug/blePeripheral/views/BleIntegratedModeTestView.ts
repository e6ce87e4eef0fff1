import { MobileConfig } from 'site/config/MobileConfig';
import { startLogRecording, stopLogRecording } from '../utils/recording';
import { purchaseSummary } from '../utils/summaries';
import { BleTestPageView } from './BleTestPageView';

/** Measures real purchases: they keep the records, so the test runs on while the tester is elsewhere in the app. */
export class BleIntegratedModeTestView extends BleTestPageView {
  protected get records() {
    return MobileConfig.testData ?? [];
  }

  protected set records(records) {
    MobileConfig.testData = records;
  }

  protected get isRunning() {
    return Boolean(MobileConfig.enableLogInIntegrationMode);
  }

  override render() {
    return this.renderTest('BLE Integration Mode Test Page');
  }

  protected onStartTest() {
    MobileConfig.enableLogInIntegrationMode = true;
    MobileConfig.currentIteration = 0;
    this.records = [];
    startLogRecording();
  }

  protected onStopTest() {
    MobileConfig.enableLogInIntegrationMode = false;
    stopLogRecording();
  }

  protected summary() {
    return purchaseSummary(this.records, !MobileConfig.blePeripheralMode);
  }
}
