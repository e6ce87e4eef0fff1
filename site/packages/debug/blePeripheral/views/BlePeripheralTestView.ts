import { MobileConfig } from 'site/config/MobileConfig';
import { startServer } from 'site/core/utils/bluetooth/peripheral';
import { openRecord, type TestRecord, TestStatus } from 'site/core/utils/bluetooth/TestRecord';
import { getAppVersion } from 'site/core/utils/common/platform';
import { peripheralAttempt } from '../utils/peripheralAttempt';
import { type Iteration, Runner } from '../utils/Runner';
import { startLogRecording, stopLogRecording } from '../utils/recording';
import { peripheralSummary } from '../utils/summaries';
import { BleTestPageView } from './BleTestPageView';
import { deviceId, iterations, numberIn, sleepTime, timeout, timeoutValue } from './fields';

const fields = [
  deviceId,
  sleepTime(1000),
  iterations('retryCount'),
  timeoutValue,
  timeout('ackTimeout', 'Acknowledgement timeout value (in milliseconds, fires after terminal connect)'),
];

/** Times hand-overs of a bare cart id in the peripheral role. Records and log go on from run to run. */
export class BlePeripheralTestView extends BleTestPageView {
  protected records: TestRecord[] = [];
  private readonly runner = new Runner(this);
  private isRecording = false;

  protected get isRunning() {
    return this.runner.isRunning;
  }

  protected override get restHeading() {
    return super.restHeading.replace(/[\r\n]+$/, '');
  }

  override render() {
    startServer();
    return this.renderTest('BLE Peripheral Test', fields);
  }

  override onViewRemove() {
    this.runner.stop();
    if (this.isRecording) stopLogRecording();
    this.isRecording = false;
    super.onViewRemove();
  }

  onRunEnd() {
    this.showState();
  }

  protected onStartTest() {
    if (!this.isRecording) this.startRecording();
    const last = this.records.at(-1);
    if (last && !last.testEndTime && last.testStatus !== TestStatus.SUCCESS)
      Object.assign(last, { testStatus: TestStatus.ABORTED, wagerMessage: 'ActiveTest not null' });
    MobileConfig.bleAdvertisementTimeout = numberIn(this.el, 'timeoutValue');
    MobileConfig.bleAcknowledementTimout = numberIn(this.el, 'ackTimeout');
    const count = numberIn(this.el, 'retryCount');
    this.runner.start({
      iterations: count < 1 ? Infinity : count,
      sleepTime: numberIn(this.el, 'sleepTime'),
      iterate: (iteration) => this.startBle(iteration),
    });
  }

  protected onStopTest() {
    this.runner.finish();
  }

  protected summary() {
    return peripheralSummary(this.records);
  }

  private startRecording() {
    this.isRecording = true;
    startLogRecording({ keepsMessages: true });
    console.log('[ble] debugManager INIT begin');
    console.log(`[ble] app version ${getAppVersion()}`);
  }

  private startBle(iteration: Iteration) {
    const record = openRecord((this.records.at(-1)?.id ?? 0) + 1);
    this.records.push(record);
    const settings = { deviceId: String(this.$('#deviceId').val()), timeout: MobileConfig.bleAdvertisementTimeout };
    return peripheralAttempt(iteration, record, settings);
  }
}
