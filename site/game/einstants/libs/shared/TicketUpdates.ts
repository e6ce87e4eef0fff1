import { wait } from 'site/core/utils/common/wait';

/** Calls back when the server has the newest values. */
type Send = (confirmed: () => void) => void;

/**
 * The updates of one ticket. A game may save as often as it likes: at most one save leaves in each gap, and the final
 * update waits for all of them, since a save that came after it would open the ticket again.
 */
export class TicketUpdates {
  private pendingUpdate: ReturnType<typeof setTimeout> | undefined;
  private latestUpdateDataSave = Number.NEGATIVE_INFINITY;
  private unanswered = 0;
  private finalUpdate: Send | undefined;
  private isOver = false;
  private confirmEnd = () => {};
  private readonly ended = new Promise<void>((resolve) => {
    this.confirmEnd = resolve;
  });

  /** The gap is in milliseconds. */
  constructor(
    private readonly gap: number,
    private readonly send: Send,
  ) {}

  save() {
    if (this.isOver || this.pendingUpdate) return;
    const left = this.latestUpdateDataSave + this.gap - Date.now();
    if (left > 0) this.pendingUpdate = setTimeout(() => this.sendNow(), left);
    else this.sendNow();
  }

  /** Only the first call counts. */
  finish(finalUpdate: Send) {
    this.finalUpdate ??= finalUpdate;
    this.finishWhenSaved();
  }

  /** The page is going: what waits leaves at once, and the final update, which carries the newest values, in its place. */
  flush() {
    if (this.finalUpdate) this.sendFinal();
    else if (this.pendingUpdate) this.sendNow();
  }

  /** The player is leaving. Gives a promise where the ticket's end needs some time to reach the server. */
  leave(longest: number): Promise<void> | undefined {
    if (!this.finalUpdate) {
      this.flush();
      return undefined;
    }
    this.stopWaiting();
    this.finishWhenSaved();
    return Promise.race([this.ended, wait(longest)]).then(() => this.flush());
  }

  /** The game has failed. What it still had to save is of no account, but a ticket's end is. */
  cancel() {
    if (this.finalUpdate) this.sendFinal();
    this.stopWaiting();
    this.isOver = true;
  }

  private sendNow() {
    this.stopWaiting();
    this.latestUpdateDataSave = Date.now();
    this.unanswered++;
    this.send(() => {
      this.unanswered--;
      this.finishWhenSaved();
    });
  }

  private finishWhenSaved() {
    if (!this.pendingUpdate && !this.unanswered) this.sendFinal();
  }

  private sendFinal() {
    if (this.isOver || !this.finalUpdate) return;
    this.stopWaiting();
    this.isOver = true;
    this.finalUpdate(this.confirmEnd);
  }

  private stopWaiting() {
    clearTimeout(this.pendingUpdate);
    this.pendingUpdate = undefined;
  }
}
