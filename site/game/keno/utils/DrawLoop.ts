import { SECOND } from 'site/config/durations';
import { setAlarm } from 'site/core/utils/common/countdown';
import type { CurrentDraws } from 'site/game/common/live/DrawCache';
import { texts } from 'site/nls/i18n';
import { KenoDrawCache } from './KenoDrawCache';
import { isTimeInRange, timeUntil } from './KenoTimeUtils';
import { kenoGame } from './kenoGame';

export interface Follower {
  /** The draw to count down to, and the milliseconds until then. */
  awaits(drawNumber: number, countdown: number): void;
  /** What the player should read: the draws can't be had for the moment, or the loop has ended. */
  failed(reason: string): void;
}

/** A phone that wakes may be a few seconds ahead of its network. */
const PAUSE = 10 * SECOND;

/** Goes from draw to draw, by day and night, with one timer at a time. */
export class DrawLoop {
  private cancel: (() => void) | undefined;
  private isRunning = true;
  private failures = 0;

  constructor(
    /** As they are shown: the open draw stays until its results have been read. */
    public draws: CurrentDraws,
    private readonly follower: Follower,
  ) {}

  start() {
    const countdown = KenoDrawCache.getTimeToNextDraw();
    const drawTime = Date.now() + countdown;
    this.follower.awaits(this.draws.open.id, countdown);
    const wait = Math.min(countdown, timeToEdgeOfSales()) + (kenoGame().getResultsAdditionalTimeout ?? 0);
    this.cancel = setAlarm(Date.now() + wait, () => this.getResults(Date.now() >= drawTime));
  }

  stop() {
    this.isRunning = false;
    this.cancel?.();
  }

  /** At night the loop also wakes when no draw is due. A phone that slept may have missed many. */
  private async getResults(isDue: boolean) {
    // What the reminder has read a moment ago may not have the results yet.
    if (isDue) KenoDrawCache.clearCache();
    const draws = await KenoDrawCache.getCurrentDraws(kenoGame()).catch(() => undefined);
    if (!this.isRunning) return;
    if (!draws) return this.tryAgain(isDue);
    this.failures = 0;
    const [awaited, { previous }] = [this.draws.open.id, draws];
    if (isDue && (previous?.id ?? 0) < awaited) return this.follower.failed(texts.keno.outofSync);
    this.draws = draws;
    this.start();
  }

  /** The player hears of it once, when it lasts. */
  private tryAgain(isDue: boolean) {
    this.cancel = setAlarm(Date.now() + PAUSE, () => this.getResults(isDue));
    if (++this.failures === 2) this.follower.failed(texts.keno.noShow);
  }
}

/** After the day's last draw until sales end, and from then until they begin again; by day there is no edge. */
function timeToEdgeOfSales() {
  const { kenoDrawEndTime, esteEndTime, esteStartTime } = kenoGame();
  const now = KenoDrawCache.getTimeOfDay();
  if (isTimeInRange(kenoDrawEndTime, esteEndTime, now)) return timeUntil(esteEndTime, now);
  return isTimeInRange(esteEndTime, esteStartTime, now) ? timeUntil(esteStartTime, now) : Number.POSITIVE_INFINITY;
}
