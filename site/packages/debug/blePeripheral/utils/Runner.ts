import { logFailure, pause } from 'site/core/utils/bluetooth/waiting';

/** The reasons for which an iteration is cut short. */
export const TIMED_OUT = new Error('The iteration has timed out');
const STOPPED = new Error('The test was stopped');

const MAX_RETRIES = 3;
/** A radio that is off fails at once, and would be asked without a breath. */
const RESCAN_PAUSE = 500;

export interface Iteration {
  /** From 1. */
  number: number;
  /** For the radio's steps, which end what they have begun when it is given. */
  signal: AbortSignal;
  armTimeout(time: number): void;
  /** No iteration follows this one. */
  makeLast(): void;
}

export interface Plan {
  iterations: number;
  sleepTime: number;
  /** Ends only once the radio is at rest. A failure that isn't the signal's ends the run. */
  iterate(iteration: Iteration): Promise<unknown>;
}

interface Watcher {
  onRunEnd(): void;
  showFailure(error: unknown): void;
}

/** Repeats a hand-over, one at a time and with a pause between. */
export class Runner {
  private run?: AbortController;
  private current?: { controller: AbortController; timer?: ReturnType<typeof setTimeout> };
  private atRest: Promise<unknown> = Promise.resolve();

  constructor(private readonly watcher: Watcher) {}

  get isRunning() {
    return Boolean(this.run);
  }

  /** Cuts short what is left of the run before, and waits for the radio to let go of that. */
  start(plan: Plan) {
    this.stop();
    const run = new AbortController();
    this.run = run;
    this.atRest = this.atRest
      .then(() => this.repeat(plan, run.signal))
      .catch((error) => run.signal.aborted || this.watcher.showFailure(error))
      .finally(() => this.run === run && this.finish());
  }

  /** Starts no further iteration. The one under way goes on, if a time-out will end it. */
  finish() {
    if (!this.current?.timer) this.current?.controller.abort(STOPPED);
    if (!this.run) return;
    this.run.abort(STOPPED);
    this.run = undefined;
    this.watcher.onRunEnd();
  }

  stop() {
    this.current?.controller.abort(STOPPED);
    this.finish();
  }

  private async repeat({ iterations, sleepTime, iterate }: Plan, run: AbortSignal) {
    let last = iterations;
    for (let number = 1; number <= last; number++) {
      if (number > 1) await pause(sleepTime, run);
      run.throwIfAborted();
      const current: Runner['current'] = { controller: new AbortController() };
      const { signal } = current.controller;
      this.current = current;
      try {
        await iterate({
          number,
          signal,
          armTimeout(time) {
            current.timer ??= setTimeout(() => current.controller.abort(TIMED_OUT), time);
          },
          makeLast() {
            last = number;
          },
        });
      } catch (error) {
        if (!signal.aborted) throw error;
      } finally {
        clearTimeout(current.timer);
        this.current = undefined;
      }
    }
  }
}

/** Tries a step again at once, up to three times. The step hears how often it has failed. */
export async function withRetries<Result>(
  signal: AbortSignal,
  step: (failures: number) => Promise<Result>,
  isWorthIt: () => Promise<boolean> = async () => true,
): Promise<Result> {
  for (let failures = 0; ; failures++) {
    try {
      return await step(failures);
    } catch (error) {
      signal.throwIfAborted();
      if (failures === MAX_RETRIES || !(await isWorthIt())) throw error;
      logFailure(error);
    }
  }
}

/** Begins a cycle of the central role anew whenever it fails, until the signal is given. */
export async function withRescans<Result>(signal: AbortSignal, cycle: () => Promise<Result>): Promise<Result> {
  for (;;) {
    try {
      return await cycle();
    } catch (error) {
      signal.throwIfAborted();
      logFailure(error);
      await pause(RESCAN_PAUSE, signal);
    }
  }
}
