import { mean, percentage, sum } from '../../blePeripheral/utils/figures';
import type { CompletedCycle, Cycle } from './centralCycle';

type Column = [heading: string, figure: (cycle: CompletedCycle) => number, overAll: (values: number[]) => number];

/** For what this test doesn't do or count; the column stays, since testers' spreadsheets go by position. */
const none = () => 0;

const columns: Column[] = [
  ['Scan time', (cycle) => cycle.scanTime, mean],
  ['Scan retries', none, sum],
  ['Reservation time', none, mean],
  ['Reservation retries', none, sum],
  ['Connect time', (cycle) => cycle.connectingTime, mean],
  ['Connect retries', (cycle) => cycle.connectingRetryCount, sum],
  ['Write time', (cycle) => cycle.writeTime, mean],
  ['Write retries', (cycle) => cycle.writeRetryCount, sum],
  ['Disconnect time', (cycle) => cycle.disconnectTime, mean],
  ['Disconnect retries', none, sum],
  ['Total time', (cycle) => cycle.totalTime, mean],
];

/** The cycles as a table. Its foot has the mean of each time and the sum of each count, over the completed ones. */
export function cycleTable(cycles: Cycle[]) {
  const completed = cycles.filter((cycle): cycle is CompletedCycle => !cycle.failure);
  const troubled = cycles.filter((cycle) => cycle.failure || cycle.connectingRetryCount || cycle.writeRetryCount);
  return {
    headings: ['No.', 'DongleId', 'Start Timestamp', ...columns.map(([heading]) => heading)],
    rows: cycles.map((cycle, index) =>
      cycle.failure
        ? cycle
        : { cells: [index + 1, cycle.dongleId, cycle.startTime, ...columns.map(([, figure]) => figure(cycle))] },
    ),
    percentageWithRetry: percentage(troubled, cycles),
    fullFailure: cycles.length - completed.length,
    averages: columns.map(([, figure, overAll]) => overAll(completed.map(figure))),
  };
}
