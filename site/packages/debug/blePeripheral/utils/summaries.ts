/*
 * Turns the records of a test run into tab-separated lines and a list of labelled figures. Each
 * kind of test puts together its own columns from the shared steps, replacing those it measures
 * differently, and its own rows from the outcome groups. The function summary then applies the
 * columns to each record and adds the app version. Times that were not reached are 0, and a
 * difference that involves one is 0 too.
 */
import { type TestRecord, TestStatus } from 'site/core/utils/bluetooth/TestRecord';
import { getAppVersion, isIOSPlatform } from 'site/core/utils/common/platform';
import { mean, percentage } from './figures';

/** Heading to the value under it, in the order shown. */
type Columns = Record<string, (record: TestRecord, index: number) => string | number>;
type Row = [label: string, value: string | number, unit?: string];

export interface Summary {
  /** Tabs between the values, for a spreadsheet. */
  lines: string;
  rows: Row[];
}

/**
 * Indexed by testStatus, so the order must follow its numbers.
 */
const STATUS_LABELS = ['Started', 'Success', 'Failed', 'Aborted'];

/** 0 unless both steps were reached. */
const between = (start = 0, end = 0) => (start && end ? end - start : 0);
/**
 * A test still running has no end and gives 0, which lowers the averages it is counted in.
 */
const totalTime = (record: TestRecord) => between(record.testStartTime, record.testEndTime);
const ackTime = (record: TestRecord) => between(record.testStartTime, record.acknowledgementReceivedTime);

const iteration: Columns = { Iteration: (_record, index) => index + 1 };

const reservation: Columns = {
  'DReserve Start': (record) => record.reserveDongleStartTime ?? 0,
  'DReserve End': (record) => record.reserveDongleEndTime ?? 0,
  // A new try stamps the start again while the end may be left from an earlier one: 1130 - 2000
  // would be -870, and is shown as 0.
  T2Reserve: (record) => Math.max(0, between(record.reserveDongleStartTime, record.reserveDongleEndTime)),
};

/**
 * The order of the keys is the order of the columns. A key set again later keeps its place and
 * only changes how its value is found.
 */
const steps = ({ start = 'Test Start', end = 'Adv Stopped', withReservation = false } = {}): Columns => ({
  [start]: (record) => record.testStartTime,
  'Adv Start': (record) => record.advertisingStartTime,
  ...(withReservation && reservation),
  Connected: (record) => record.connectedTime,
  T2Connect: (record) => between(record.testStartTime, record.connectedTime),
  'Cart Read': (record) => record.cartReadTime,
  // Without a connection the test's start is used: a read at 1020 in a test begun at 1000 gives
  // 20.
  T2Read: (record) => between(record.connectedTime || record.testStartTime, record.cartReadTime),
  'Ack Recd': (record) => record.acknowledgementReceivedTime,
  T2Ack: (record) => between(record.cartReadTime, record.acknowledgementReceivedTime),
  'Adv Stop Init': (record) => record.stoppedTime,
  // Negative when the advertising stopped before the acknowledgement came, as in 1050 - 1400 =
  // -350.
  T2ProcessAck: (record) => between(record.acknowledgementReceivedTime, record.stoppedTime),
  [end]: (record) => record.testEndTime,
  'Wager Status': (record) => record.wagerMessage,
  'Iteration Status': (record) => STATUS_LABELS[record.testStatus] ?? '',
  'Total Time': totalTime,
});

export function peripheralSummary(records: TestRecord[]): Summary {
  const columns: Columns = {
    ...steps(),
    // Off iOS this is 0 without a connection, unlike the shared column, which falls back to the
    // test's start.
    T2Read: (record) => between(isIOSPlatform() ? record.testStartTime : record.connectedTime, record.cartReadTime),
  };
  return summary(records, columns, attemptRows(records, 'Unable to start count'));
}

export function hybridSummary(records: TestRecord[], isCentral: boolean): Summary {
  const columns: Columns = { ...iteration, ...steps({ withReservation: isCentral }) };
  // Leaves out scanning and reserving: with a reservation ended at 1130 and a connection at 1200
  // it is 70, not the time since the start.
  if (isCentral) columns.T2Connect = (record) => between(record.reserveDongleEndTime, record.connectedTime);
  const successesAs = (role: string) => records.filter(({ sucessMode }) => sucessMode === role).length;
  return summary(records, columns, [
    ...attemptRows(records, 'Connect failure count'),
    ['PeripheralMode Success', successesAs('PERIPHERAL'), ' '],
    ['CentralMode Success', successesAs('CENTRAL'), ' '],
  ]);
}

export function purchaseSummary(records: TestRecord[], isCentral: boolean): Summary {
  const columns: Columns = {
    ...iteration,
    ...steps(isCentral ? { withReservation: true } : { start: 'Checkout Start', end: 'Checkout Stopped' }),
    'Retry Count': (record) => record.retryCount || 1,
  };
  // Falls back to the time since the test's start if there was no advertising, or if it began
  // after the acknowledgement.
  const ackSinceAdvertising = (record: TestRecord) =>
    Math.max(0, between(record.advertisingStartTime, record.acknowledgementReceivedTime)) || ackTime(record);
  const { successes, others, timeouts } = byOutcome(records);
  return summary(records, columns, [
    ['Total Iterations', records.length],
    ['Success Count', successes.length],
    ['Failure Count', others.length],
    ['% of failures', percentage(others, records), '%'],
    ['Average total time', mean(records.map(totalTime)), 'ms'],
    ['Average success ACK', mean(successes.map(ackSinceAdvertising)), 'ms'],
    ['Average success TOTAL', mean(successes.map(totalTime)), 'ms'],
    ['Timeout count', timeouts.length],
  ]);
}

function attemptRows(records: TestRecord[], othersLabel: string): Row[] {
  const { successes, others, rejected, timeouts } = byOutcome(records);
  // The comparison by number matters, as sort goes by text without it and would put 10000 before
  // 750. The first and last are then the least and the greatest.
  const rejectedTimes = rejected.map(totalTime).sort((one, other) => one - other);
  return [
    ['Rejected min', rejectedTimes[0] ?? 0, ' ms'],
    ['Rejected max', rejectedTimes.at(-1) ?? 0, ' ms'],
    ['Average total time', mean(records.map(totalTime)), 'ms'],
    ['Failure count', rejected.length, ' '],
    ['Percentage of cycles with failures', percentage(rejected, records), '%'],
    ['Average success ACK', mean(successes.map(ackTime)), 'ms'],
    ['Average success TOTAL', mean(successes.map(totalTime)), 'ms'],
    ['Average failed cycles', mean(others.map(totalTime)), 'ms'],
    ['% of failures', percentage(others, records), '%'],
    [othersLabel, others.length, ' '],
    ['Timeout count', timeouts.length, ' '],
  ];
}

/**
 * The groups overlap: timeouts are part of rejected, and rejected of others, which also has the
 * tests still running. For one record of each status the counts are 1 success, 3 others, 2
 * rejected and 1 timeout.
 */
function byOutcome(records: TestRecord[]) {
  const { STARTED, SUCCESS, FAILED, ABORTED } = TestStatus;
  const having = (...statuses: number[]) => records.filter(({ testStatus }) => statuses.includes(testStatus));
  return {
    successes: having(SUCCESS),
    others: having(STARTED, FAILED, ABORTED),
    rejected: having(FAILED, ABORTED),
    timeouts: having(ABORTED),
  };
}

function summary(records: TestRecord[], columns: Columns, rows: Row[]): Summary {
  // Headings and values come from the same object, so they stay in step. Without records there is
  // no header, and the text is empty.
  const header = records.length ? [`${Object.keys(columns).join('\t')} `] : [];
  const values = records.map((record, index) =>
    Object.values(columns)
      .map((column) => column(record, index))
      .join('\t'),
  );
  return {
    lines: [...header, ...values].map((line) => `${line}\r\n`).join(''),
    rows: [...rows, ['App version', getAppVersion()]],
  };
}
