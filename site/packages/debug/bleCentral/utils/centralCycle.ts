/*
 * Runs one timed Bluetooth cycle: scan, connect to a reader, write the cart id, disconnect.
 * `centralCycle` sets the time limit and asks for permission, then lets `withRescans` run
 * `runSteps`. The steps report trouble in two ways: they throw where a new scan may help, and they
 * return a failure where the cycle is to end with that result.
 */
import { connect, type Link, requestBluetoothPermissions, scan } from 'site/core/utils/bluetooth/central';
import { str2ab } from 'site/core/utils/bluetooth/frames';
import { succeeds, unlessStopped } from 'site/core/utils/bluetooth/waiting';
import { type Iteration, TIMED_OUT, withRescans, withRetries } from '../../blePeripheral/utils/Runner';

const CYCLE_TIMEOUT = 10_000;
const CLOSING_TRIES = 4;
const TEST_CART_ID = '7e57ca27-0000-4000-8000-000000000001';

/** How long each step took, in milliseconds. */
export interface CompletedCycle {
  failure?: false;
  dongleId: string;
  startTime: number;
  scanTime: number;
  connectingTime: number;
  connectingRetryCount: number;
  writeTime: number;
  /** 1 for any number of repeats. */
  writeRetryCount: number;
  disconnectTime: number;
  totalTime: number;
}

export type Cycle = CompletedCycle | { failure: true; reason: string };

const failedAt = (step: string): Cycle => ({
  failure: true,
  reason: `Cycle failed after retries at the ${step} step.`,
});

/** Writes a fixed cart id to any reader in reach, without reserving it and without waiting for an answer. */
export async function centralCycle({ signal, armTimeout }: Iteration): Promise<Cycle> {
  armTimeout(CYCLE_TIMEOUT);
  try {
    const isPermitted = await unlessStopped(succeeds(requestBluetoothPermissions()), signal);
    // Who has refused isn't asked again before the cycle's time is up.
    if (!isPermitted) await unlessStopped(new Promise(() => {}), signal);
    return await withRescans(signal, () => runSteps(signal));
  } catch (error) {
    // Running out of time is a result of the cycle and is put down to connecting, whichever step
    // was under way. Other errors go on to the caller.
    if (signal.reason === TIMED_OUT) return failedAt('connecting');
    throw error;
  }
}

/** Fails where a new scan may help. */
async function runSteps(signal: AbortSignal): Promise<Cycle> {
  const startTime = Date.now();
  const scanning = scan(signal);
  const foundAt = await scanning.firstFound.then(Date.now).finally(scanning.stop);
  // The list has at least one entry, since `firstFound` has resolved. With three readers and a
  // random 0.5, floor(1.5) picks index 1.
  const { id: dongleId } = scanning.found[Math.floor(Math.random() * scanning.found.length)]!;

  let connectingRetryCount = 0;
  let link: Link;
  try {
    link = await withRetries(signal, (failures) => {
      connectingRetryCount = failures;
      return connect(dongleId, { characteristic: 'first', withNotice: true, closingTries: CLOSING_TRIES, signal });
    });
  } catch {
    // An abort lands here too and must be thrown on, or a stopped cycle would count as a failed
    // connection.
    signal.throwIfAborted();
    return failedAt('connecting');
  }
  const connectedAt = Date.now();

  let writeRetryCount = 0;
  const write = (failures: number) => {
    writeRetryCount = Math.min(failures, 1);
    return link.write(str2ab(TEST_CART_ID));
  };
  try {
    await withRetries(signal, write, link.isConnected);
  } catch (error) {
    // Asked before `close`, which would take the link down in any case. A lost link is thrown on
    // for a new scan; one that still stands means the writing itself failed.
    const isLost = signal.aborted || !(await link.isConnected());
    await link.close();
    if (isLost) throw error;
    return failedAt('writing');
  }
  const writtenAt = Date.now();

  if (!(await link.close())) return failedAt('disconnect');
  const endTime = Date.now();
  return {
    dongleId,
    startTime,
    scanTime: foundAt - startTime,
    connectingTime: connectedAt - foundAt,
    connectingRetryCount,
    writeTime: writtenAt - connectedAt,
    writeRetryCount,
    disconnectTime: endTime - writtenAt,
    totalTime: endTime - startTime,
  };
}
