import type { Answer, Failure } from 'site/core/utils/plugins/types/answers';

/** A plug-in that says nothing for so long has failed: iOS would try to connect for ever. */
const PATIENCE = 10_000;

/** The radio couldn't do a step, which may be worth another try. */
export class RadioFailure extends Error {
  constructor(step: string, cause?: unknown) {
    super(`${step} failed`, { cause });
  }
}

/** As the work ends, or failing with the signal's reason as soon as that is given. */
export function unlessStopped<Result>(work: Promise<Result>, signal?: AbortSignal): Promise<Result> {
  return new Promise((resolve, reject) => {
    const stop = () => reject(signal?.reason);
    if (signal?.aborted) stop();
    signal?.addEventListener('abort', stop);
    work.then(resolve, reject).finally(() => signal?.removeEventListener('abort', stop));
  });
}

/** What the work gives within the time, or else nothing. Leaves no timer behind. */
export function within<Result>(time: number, work: Promise<Result>): Promise<Result | undefined> {
  let timer: ReturnType<typeof setTimeout>;
  const timeUp = new Promise<undefined>((resolve) => {
    timer = setTimeout(() => resolve(undefined), time);
  });
  return Promise.race([work, timeUp]).finally(() => clearTimeout(timer));
}

export function pause(time: number, signal?: AbortSignal) {
  let timer: ReturnType<typeof setTimeout>;
  const over = new Promise<void>((resolve) => {
    timer = setTimeout(resolve, time);
  });
  return unlessStopped(over, signal).finally(() => clearTimeout(timer));
}

/** Something that a callback tells; the first time counts. */
export function expected<Value = void>() {
  let arrive: Answer<Value> = () => {};
  const arrival = new Promise<Value>((resolve) => {
    arrive = resolve;
  });
  return { arrival, arrive };
}

/** One call of a plug-in. Whatever goes wrong is a `RadioFailure`. */
export async function ask<Value = void>(
  step: string,
  call: (answer: Answer<Value>, failure: Failure) => unknown,
  signal?: AbortSignal,
): Promise<Value> {
  signal?.throwIfAborted();
  const reply = new Promise<Value>(call).then(
    (value) => ({ value }),
    (cause) => Promise.reject(new RadioFailure(step, cause)),
  );
  const answered = await within(PATIENCE, unlessStopped(reply, signal));
  if (!answered) throw new RadioFailure(step, 'no answer');
  return answered.value;
}

/** For steps after whose failure things go on all the same. */
export const succeeds = (step: Promise<unknown>) =>
  step.then(
    () => true,
    (error) => {
      logFailure(error);
      return false;
    },
  );

/** A plug-in fails with a text, a record or an error, of which JSON would show nothing. */
export function describe(error: unknown) {
  if (!(error instanceof RadioFailure)) return String(error);
  return `${error.message}: ${error.cause instanceof Error ? error.cause.message : JSON.stringify(error.cause)}`;
}

export const logFailure = (error: unknown) => console.log(`[ble] ${describe(error)}`);

/** An ending that runs once, when it is called or when the signal is given; all who call it wait for that one run. */
export function endOnce<Result>(signal: AbortSignal | undefined, end: () => Promise<Result>) {
  let ending: Promise<Result> | undefined;
  function run() {
    signal?.removeEventListener('abort', run);
    ending ??= end();
    return ending;
  }
  signal?.addEventListener('abort', run);
  return run;
}
