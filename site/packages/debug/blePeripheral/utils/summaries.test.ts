/*
 * Checks the tables and figures of the hybrid and purchase summaries against four fixed records.
 * They stand for a success, an aborted, a failed and a still running test, all begun at 1000, so
 * that a difference can be worked out by hand.
 */
import { openRecord, type TestRecord } from 'site/core/utils/bluetooth/TestRecord';
import { expect, test } from 'vitest';
import { hybridSummary, purchaseSummary, type Summary } from './summaries';

const record = (fields: Partial<TestRecord>) => ({ ...openRecord(9, 'cart'), testStartTime: 1000, ...fields });
const records = [
  record({
    testStatus: 1,
    sucessMode: 'CENTRAL',
    advertisingStartTime: 1010,
    stoppedTime: 1050,
    reserveDongleStartTime: 1100,
    reserveDongleEndTime: 1130,
    connectedTime: 1200,
    cartReadTime: 1290,
    acknowledgementReceivedTime: 1400,
    testEndTime: 1450,
  }),
  record({ testStatus: 3, reserveDongleStartTime: 1100, cartReadTime: 1020, testEndTime: 11_000 }),
  record({ testStatus: 2, testEndTime: 1750 }),
  record({}),
];

/**
 * Each line ends with a line break, so the split leaves an empty text at the end.
 */
const linesOf = ({ lines }: Summary) => lines.replaceAll('\t', '|').split('\r\n');
const rowsOf = ({ rows }: Summary) => Object.fromEntries(rows.map(([label, value]) => [label, value]));

test('a run in the central role: a step that was not reached counts in no difference', () => {
  const summary = hybridSummary(records, true);
  // In the first row T2Connect is 1200 - 1130 = 70, counted from the end of the reservation, and
  // T2ProcessAck is 1050 - 1400 = -350. The second never connected, so T2Read counts from the
  // test's start: 1020 - 1000 = 20.
  expect(linesOf(summary).slice(0, 3)).toEqual([
    'Iteration|Test Start|Adv Start|DReserve Start|DReserve End|T2Reserve|Connected|T2Connect|Cart Read|T2Read|Ack Recd|T2Ack|Adv Stop Init|T2ProcessAck|Adv Stopped|Wager Status|Iteration Status|Total Time ',
    '1|1000|1010|1100|1130|30|1200|70|1290|90|1400|110|1050|-350|1450|-|Success|450',
    '2|1000|0|1100|0|0|0|0|1020|20|0|0|0|0|11000|-|Aborted|10000',
  ]);
  // The average is (450 + 10000 + 750 + 0) / 4 = 2800: the running test counts with 0. Two of four
  // were rejected, three of four did not succeed.
  expect(rowsOf(summary)).toMatchObject({
    'Rejected min': 750,
    'Rejected max': 10_000,
    'Average total time': 2800,
    'Percentage of cycles with failures': 50,
    'Average success ACK': 400,
    '% of failures': 75,
    'Timeout count': 1,
    'CentralMode Success': 1,
  });
});

test('purchases: the acknowledgement is timed from the advertising, and one that still runs is a failure', () => {
  const summary = purchaseSummary(records, false);
  expect(linesOf(summary)[0]).toMatch(/^Iteration\|Checkout Start\|Adv Start\|Connected.*Checkout Stopped.*Count $/);
  expect(linesOf(summary)[1]).toBe('1|1000|1010|1200|200|1290|90|1400|110|1050|-350|1450|-|Success|450|1');
  // 1400 - 1010 = 390, where the hybrid summary has 400.
  expect(rowsOf(summary)).toMatchObject({ 'Failure Count': 3, 'Average success ACK': 390 });
});

test('without records there is no header, and every figure is 0', () => {
  const { lines, rows } = hybridSummary([], false);
  expect(lines).toBe('');
  expect(rows.filter(([, value]) => value !== 0).map(([label]) => label)).toEqual(['App version']);
});
