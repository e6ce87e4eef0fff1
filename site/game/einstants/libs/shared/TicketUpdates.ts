/**
 * The updates of one ticket. A game may save as often as it likes: at most one save leaves in each gap, and the final
 * update waits for all of them, since a save that came after it would open the ticket again.
 */
export class TicketUpdates {
  private pendingUpdate: ReturnType<typeof setTimeout> | undefined;
  private latestUpdateDataSave = Number.NEGATIVE_INFINITY;
  private unanswered = 0;
  private finalUpdate: (() => void) | undefined;
  private isOver = false;

  /** `send` reads the newest values, and calls back only when the server has them. The gap is in milliseconds. */
  constructor(
    private readonly gap: number,
    private readonly send: (confirmed: () => void) => void,
  ) {}

  save() {
    if (this.isOver || this.pendingUpdate) return;
    const wait = this.latestUpdateDataSave + this.gap - Date.now();
    if (wait > 0) this.pendingUpdate = setTimeout(() => this.sendNow(), wait);
    else this.sendNow();
  }

  /** Only the first call counts. */
  finish(finalUpdate: () => void) {
    this.finalUpdate ??= finalUpdate;
    this.finishWhenSaved();
  }

  /** The player is leaving: a save that waits has no time to. */
  flush() {
    if (this.pendingUpdate) this.sendNow();
  }

  cancel() {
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
    if (this.isOver || !this.finalUpdate || this.pendingUpdate || this.unanswered) return;
    this.isOver = true;
    this.finalUpdate();
  }

  private stopWaiting() {
    clearTimeout(this.pendingUpdate);
    this.pendingUpdate = undefined;
  }
}
