import { MobileConfig } from 'site/config/MobileConfig';
import { startServer } from 'site/core/utils/bluetooth/peripheral';
import type { TestRecord } from 'site/core/utils/bluetooth/TestRecord';
import { hybridIterations } from '../utils/hybridIterations';
import { Runner } from '../utils/Runner';
import { startLogRecording, stopLogRecording } from '../utils/recording';
import { hybridSummary } from '../utils/summaries';
import { BleTestPageView } from './BleTestPageView';
import { deviceId, iterations, numberIn, sleepTime, timeout, timeoutValue } from './fields';

const NOTE =
  'In this test, we attempt to wager on Peripheral mode, if it takes more than 5 seconds, we cancel and switch wagering to central mode.';

const fields = [deviceId, sleepTime(1000), iterations('totalIteration'), timeoutValue];
const peripheralTimeout = timeout(
  'peripheralTimeout',
  'Peripheral timeout value (in milliseconds, fires after terminal connect)',
  5000,
);

/** The phone advertises for as long as the field `advertisesFor` says; without one, not at all. */
const MODES = {
  PERIPHERAL_MODE: { title: 'BLE Peripheral Mode Test', fields, advertisesFor: timeoutValue },
  CENTRAL_MODE: { title: 'BLE Central Mode Test', fields, advertisesFor: undefined },
  HYBRID_MODE: {
    title: 'BLE Combo Mode Test',
    fields: [...fields, peripheralTimeout],
    advertisesFor: peripheralTimeout,
  },
};

const mode = () => MODES[MobileConfig.bleTestPageMode ?? 'HYBRID_MODE'];

/** Times many hand-overs of a test cart, in the role or roles that the address has chosen. */
export class BlePeripheralHybridView extends BleTestPageView {
  protected records: TestRecord[] = [];
  private readonly runner = new Runner(this);

  protected get isRunning() {
    return this.runner.isRunning;
  }

  override render() {
    // From one mode to another the page isn't removed.
    this.runner.stop();
    MobileConfig.disableNoNetworkOnTestPage = true;
    if (mode().advertisesFor) startServer();
    return this.renderTest(mode().title, mode().fields, NOTE);
  }

  override onViewRemove() {
    this.runner.stop();
    MobileConfig.disableNoNetworkOnTestPage = false;
    super.onViewRemove();
  }

  onRunEnd() {
    console.log('[ble] stopTest called');
    stopLogRecording();
    this.showState();
  }

  protected onStartTest() {
    this.records = [];
    const count = numberIn(this.el, 'totalIteration');
    if (count <= 0) return;
    const { advertisesFor } = mode();
    const settings = {
      timeout: numberIn(this.el, 'timeoutValue'),
      peripheralTimeout: advertisesFor ? numberIn(this.el, advertisesFor.id) : 0,
      keep: (record: TestRecord) => this.records.push(record),
    };
    startLogRecording();
    console.log('[ble] startTest called');
    this.runner.start({
      iterations: count,
      sleepTime: numberIn(this.el, 'sleepTime'),
      iterate: hybridIterations(settings),
    });
  }

  protected onStopTest() {
    this.runner.stop();
  }

  protected summary() {
    return hybridSummary(this.records, mode() === MODES.CENTRAL_MODE);
  }
}
