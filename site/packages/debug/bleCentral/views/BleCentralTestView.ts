/*
 * Runs the central-role cycle again and again through a Runner and shows the outcome as a table.
 * The start button hands the runner a plan, and each cycle that ends is appended to allCycles,
 * from which showCycles redraws the whole log. The runner calls onRunEnd when a run ends, by
 * itself or by the button, and the inputs and the button's label then follow isRunning.
 */
import { getAppVersion } from 'site/core/utils/common/platform';
import { phonePlugin } from 'site/core/utils/plugins/phone';
import '../../blePeripheral/ble.css';
import FieldsTmpl from '../../blePeripheral/templates/FieldsTmpl.html';
import { shareLogFile } from '../../blePeripheral/utils/logFile';
import { Runner } from '../../blePeripheral/utils/Runner';
import { iterations, numberIn, sleepTime } from '../../blePeripheral/views/fields';
import { DebugPageView } from '../../views/DebugPageView';
import BleTestingLogTmpl from '../templates/BleTestingLogTmpl.html';
import BleTestingTmpl from '../templates/BleTestingTmpl.html';
import { type Cycle, centralCycle } from '../utils/centralCycle';
import { cycleTable } from '../utils/cycleTable';

const fields = [sleepTime(20_000), iterations('iterationsLimit', 40, 'No of Iterations')];

/** An endurance test of the central role: scan, connect, write and disconnect, over and over. */
export class BleCentralTestView extends DebugPageView {
  private allCycles: Cycle[] = [];
  private readonly runner = new Runner(this);

  override events() {
    return {
      'click #simulate': this.simulate,
      'click #saveLog': () => this.carryOut(() => this.shareLogs(), this.$('#saveLog')),
      'click #clearLog': () => this.showCycles([]),
    };
  }

  override render() {
    this.renderPage('BLE Central Mode Test', BleTestingTmpl, { fields: FieldsTmpl({ fields }) });
    this.showState();
    this.showCycles(this.allCycles);
    return this;
  }

  override onViewRemove() {
    // Ends the cycle under way too. The runner calls onRunEnd during this call, so the state is
    // still drawn before the base class removes the view.
    this.runner.stop();
    super.onViewRemove();
  }

  onRunEnd() {
    this.showState();
  }

  private simulate() {
    // No showState is needed on this path, since stopping calls onRunEnd.
    if (this.runner.isRunning) return this.runner.stop();
    if (!phonePlugin('bleCentral')) return this.showAlert('This app does not support ble central plugin');
    this.runner.start({
      iterations: numberIn(this.el, 'iterationsLimit'),
      sleepTime: numberIn(this.el, 'sleepTime'),
      // Appends to whatever the log holds by then: after a clearing in mid-run the table goes on
      // with the later cycles, numbered from 1 again.
      iterate: (iteration) => centralCycle(iteration).then((cycle) => this.showCycles([...this.allCycles, cycle])),
    });
    // The runner sets its run before start returns, so isRunning is already true here.
    this.showState();
  }

  private showState() {
    const { isRunning } = this.runner;
    this.$('input').prop('disabled', isRunning);
    this.$('#simulate')
      .toggleClass('button--second', isRunning)
      .text(isRunning ? 'Stop Test' : 'Start Test');
  }

  private showCycles(cycles: Cycle[]) {
    this.allCycles = cycles;
    const area = this.$('#cycleLog');
    area.html(cycles.length ? BleTestingLogTmpl({ ...cycleTable(cycles), version: getAppVersion() }) : '');
    area.prop('scrollTop', area.prop('scrollHeight'));
  }

  private shareLogs() {
    return shareLogFile('bleCentral', 'html', this.$('#cycleLog').html());
  }
}
