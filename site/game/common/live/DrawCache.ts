import { DAY, SECOND } from 'site/config/durations';
import type { Reply } from 'site/core/utils/http/requests';
import { TaskRetryManager } from 'site/core/utils/managers/TaskRetryManager';
import type { Draw } from 'site/externalServices/qz/models/Draw';
import type { DrawInfoCollection } from 'site/externalServices/qz/models/DrawInfoCollection';
import type { GameConfig } from 'site/game/common/GameConfig';

/** Allowed for a reply on its way. Draws that end sooner than this are read anew. */
const LATENCY = 15 * SECOND;

export interface CurrentDraws {
  open: Draw;
  previous?: Draw;
}

type Read = () => Promise<{ model: DrawInfoCollection; options: { reply?: Reply } }>;

/** The open and the latest closed draw of a fast game, and the platform's clock: the phone's may be wrong. */
export class DrawCache {
  private open: Draw | undefined;
  private previous: Draw | undefined;
  private loading: Promise<void> | undefined;
  /** By how much the platform's clock is ahead of the phone's, and the lottery's zone ahead of UTC. */
  private lead = 0;
  private zoneOffset = 0;
  /** On the phone's clock. */
  private nextDrawTime: number | undefined;

  constructor(
    private readonly read: Read,
    private readonly closedStates = ['CLOSED'],
  ) {}

  /** As it is held, without asking. */
  get openDraw() {
    return this.open;
  }

  /** Callers that ask at the same time share one request. */
  async getPreviousAndOpenDraw(): Promise<Partial<CurrentDraws>> {
    const isFresh = this.open && this.previous && (this.nextDrawTime ?? 0) >= Date.now() + LATENCY;
    if (!isFresh) {
      this.loading ??= this.load().finally(() => {
        this.loading = undefined;
      });
    }
    await this.loading;
    return { open: this.open, previous: this.previous };
  }

  /** Asks again while the platform names an open draw whose time is over. A replay can do with that in the end. */
  getCurrentDraws({ getDrawsRetryLimit = 1, getDrawsCallbackTimeout }: GameConfig, { acceptStale = false } = {}) {
    let attempts = 0;
    return TaskRetryManager.runWithRetry({
      label: 'current draws',
      retryLimit: getDrawsRetryLimit,
      timeBetweenAttempts: getDrawsCallbackTimeout,
      retryLogicFunction: async (): Promise<CurrentDraws> => {
        const mayBeStale = ++attempts >= getDrawsRetryLimit && acceptStale;
        const { open, previous } = await this.getPreviousAndOpenDraw();
        if (!open || (this.getTimeToNextDraw() <= 0 && !mayBeStale)) throw new NoOpenDraw();
        return { open, previous };
      },
    });
  }

  /** In whole seconds' worth of milliseconds; below nothing once the time has passed, and nothing before any reply. */
  getTimeToNextDraw(): number {
    return this.nextDrawTime === undefined ? 0 : Math.round((this.nextDrawTime - Date.now()) / SECOND) * SECOND;
  }

  /** Milliseconds since midnight on the lottery's clock. */
  getTimeOfDay(): number {
    return (Date.now() + this.lead + this.zoneOffset) % DAY;
  }

  /** The next caller gets a new reply. */
  clearCache() {
    this.open = undefined;
    this.previous = undefined;
    return this;
  }

  private async load() {
    const { model, options } = await this.read();
    for (const { attributes } of model.models) {
      if (this.closedStates.includes(attributes.status)) this.previous = attributes;
      else this.open = attributes;
    }
    const now = Date.now();
    const headers = options.reply?.headers;
    // A stored copy, which serves without network, tells nothing new about the clock.
    if (headers) {
      this.lead = Date.parse(headers.get('X-System-Date') ?? '') - now || 0;
      this.zoneOffset = Number(headers.get('X-System-GMT-Offset')) || 0;
    }
    const toClose = this.open?.closeTime ? this.open.closeTime - (now + this.lead) : 0;
    this.nextDrawTime = now + Math.trunc((toClose + LATENCY) / SECOND) * SECOND - LATENCY / 2;
  }
}

/** The platform has answered, but names no draw that is still to come. */
export class NoOpenDraw extends Error {}
