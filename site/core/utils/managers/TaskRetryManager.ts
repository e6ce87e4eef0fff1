import { wait } from 'site/core/utils/common/wait';

interface RetryTask<Result, Scope> {
  /** Names the task in the log. */
  label?: string;
  /** Handed to the task. */
  scope?: Scope;
  retryLogicFunction: (scope: Scope) => Result | Promise<Result>;
  /** Attempts in all. */
  retryLimit?: number;
  /** Milliseconds. */
  timeBetweenAttempts?: number;
  /** Lengthens every wait, the first one too. */
  timeBetweenAttemptsMultiplier?: number;
}

export const TaskRetryManager = {
  /** Runs a task until it succeeds; after the last attempt its failure is thrown. */
  async runWithRetry<Result, Scope = undefined>(task: RetryTask<Result, Scope>): Promise<Result> {
    const factor = task.timeBetweenAttemptsMultiplier || 1;
    let attemptsLeft = task.retryLimit || 5;
    let pause = task.timeBetweenAttempts ?? 0;
    for (;;) {
      try {
        return await task.retryLogicFunction(task.scope as Scope);
      } catch (error) {
        attemptsLeft--;
        if (attemptsLeft <= 0) throw error;
        pause *= factor;
        console.log(`[TaskRetryManager] ${task.label ?? 'task'} failed, attempts left: ${attemptsLeft}`);
        await wait(pause);
      }
    }
  },
};
