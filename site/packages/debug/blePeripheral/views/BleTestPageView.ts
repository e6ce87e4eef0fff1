import { MobileConfig } from 'site/config/MobileConfig';
import { DebugManager } from 'site/core/debugManager/DebugManager';
import type { TestRecord } from 'site/core/utils/bluetooth/TestRecord';
import { DebugPageView } from '../../views/DebugPageView';
import '../ble.css';
import BleTestPageTmpl from '../templates/BleTestPageTmpl.html';
import FieldsTmpl from '../templates/FieldsTmpl.html';
import SummaryTmpl from '../templates/SummaryTmpl.html';
import { shareLogFile } from '../utils/logFile';
import { bleGroup, tail } from '../utils/recording';
import { showBriefly } from '../utils/showBriefly';
import type { Summary } from '../utils/summaries';
import type { Field } from './fields';

const TAIL_INTERVAL = 1000;
const GAP = '\r\n \r\n';
const REST = `${'\r\n '.repeat(3)}${'#'.repeat(25)} Ignore lines below. All debug messages goes here. ${'#'.repeat(39)} `;

const logError = ({ type, message, filename, lineno }: ErrorEvent) => console.error([type, message, filename, lineno]);

/** Under the pages that keep a record of each hand-over: the controls, the log's tail, the summary and the log file. */
export abstract class BleTestPageView extends DebugPageView {
  private tailTimer?: ReturnType<typeof setInterval>;
  /** The markup as it was made: the page's own copy has lost its carriage returns. */
  private summaryShown?: string;

  protected abstract records: TestRecord[];
  protected abstract get isRunning(): boolean;
  protected abstract onStartTest(): void;
  protected abstract onStopTest(): void;
  protected abstract summary(): Summary;

  /** Stands in the log file before the messages of all groups. */
  protected get restHeading() {
    return `${REST}\r\n\r\n`;
  }

  override events() {
    return {
      'click #btnStart': () => this.control(() => this.onStartTest()),
      'click #btnStop': () => this.control(() => this.onStopTest()),
      'click #btnCancel': this.onCancel,
      'click #btnGenerateConsole': () => this.carryOut(() => this.onShareLogs(), this.$('#btnGenerateConsole')),
      'click #clearLogs': this.onClearLogs,
      'click #getStats': this.onGenerateStats,
    };
  }

  override onViewRemove() {
    super.onViewRemove();
    clearInterval(this.tailTimer);
    window.removeEventListener('error', logError);
  }

  protected renderTest(title: string, fields: Field[] = [], note = '') {
    this.renderPage(title, BleTestPageTmpl, { fields: fields.length && FieldsTmpl({ fields }), note });
    this.summaryShown = undefined;
    window.addEventListener('error', logError);
    this.showState();
    return this;
  }

  protected showState() {
    this.$('input, #btnStart').prop('disabled', this.isRunning);
    clearInterval(this.tailTimer);
    this.tailTimer = setInterval(() => this.showTail(), TAIL_INTERVAL);
    this.showTail();
  }

  private control(change: () => void) {
    change();
    this.showState();
  }

  private showTail() {
    const area = this.$('#tailLog');
    const lines = tail();
    if (area.text() !== lines) area.text(lines).prop('scrollTop', area.prop('scrollHeight'));
    if (!MobileConfig.debugManager) clearInterval(this.tailTimer);
  }

  private onCancel() {
    this.onStopTest();
    this.back();
  }

  private onGenerateStats() {
    this.buildSummary();
    this.$('#stats')[0]?.scrollIntoView({ block: 'nearest' });
  }

  private buildSummary() {
    this.summaryShown = SummaryTmpl(this.summary());
    this.$('#stats').html(this.summaryShown);
  }

  private onClearLogs() {
    this.records = [];
    DebugManager.clear();
    this.summaryShown &&= '';
    this.$('#tailLog, #stats').empty();
  }

  private async onShareLogs() {
    const groups = DebugManager.getGroups();
    if (!groups) return showBriefly('No Logs found !!!');
    if (this.summaryShown === undefined) this.buildSummary();
    const parts = [JSON.stringify(bleGroup() ?? {}), JSON.stringify(this.records), this.summaryShown];
    await shareLogFile('blePeripheral', 'log', parts.join(GAP) + this.restHeading + JSON.stringify(groups));
  }
}
