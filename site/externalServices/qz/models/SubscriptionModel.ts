import { MobileConfig } from 'site/config/MobileConfig';
import { BaseCollection } from 'site/core/models/BaseCollection';
import { BaseModel } from 'site/core/models/BaseModel';
import type { Wager } from 'site/externalServices/qz/models/Wager';
import { inMilliseconds, WagerModel } from 'site/externalServices/qz/models/WagerModel';
import type { GameRecord } from 'site/externalServices/qz/utils/gameRules';

export interface Subscription {
  id?: string | number;
  /** Goes on when its draws are over. */
  autoRenew: boolean;
  autoTopUp: boolean;
  name: string;
  wager: WagerModel | null;
  description: string | null;
  status?: string;
  created?: number;
  /** First to last. */
  drawTimes?: number[];
  drawDays?: string[];
  /** In draws. */
  subscriptionDuration?: number;
  duration?: number;
  parentId?: string | number | null;
  renewalStatus?: string;
  error?: { code: string | number } | null;
}

/** As the platform sends it. */
export type SubscriptionRecord = Omit<Subscription, 'wager'> & { wager: Wager };

/** A wager that the platform plays for a number of draws. */
export class SubscriptionModel extends BaseModel<Subscription> {
  override get urlRoot() {
    return `${MobileConfig.drawGamesServiceHost}/draw-games/subscriptions`;
  }

  override defaults(): Partial<Subscription> {
    return { autoRenew: false, name: '1', wager: null, description: null, autoTopUp: false };
  }

  override parse(reply: SubscriptionRecord): Partial<Subscription> {
    const { wager, ...subscription } = reply;
    if (!wager) return subscription;
    return { ...subscription, wager: new WagerModel(wager, { parse: true }).populateRowsFromBoards() };
  }

  /** What the platform gets: the subscription has the number of draws, its wager is for one. */
  override toJSON() {
    const { duration: _duration, ...subscription } = this.attributes;
    const { delay: _delay, ...wager } = this.get('wager')?.clone().unset('duration').toJSON() ?? {};
    return { ...subscription, wager };
  }

  setWager(wager: WagerModel, game: GameRecord, pricePerDraw: number): this {
    wager.set({ gameName: game.apiName, price: pricePerDraw });
    return this.set('wager', wager.clone().unset('duration'));
  }

  /** A new subscription to the same wager. */
  override clone(): this {
    const { id: _id, status: _status, drawTimes: _drawTimes, wager, ...subscription } = this.attributes;
    const copy = wager?.clone().unset('subscriptionId').unset('requestId') ?? null;
    return new SubscriptionModel({ ...subscription, wager: copy }) as this;
  }

  isRunning() {
    return ['ACTIVE', 'PAUSED'].includes(this.get('status') ?? '');
  }

  getGameName() {
    return this.get('wager')?.get('gameName') ?? '';
  }

  getPrice() {
    return this.get('wager')?.get('price') ?? '';
  }

  /** Continuous play is paid draw by draw, unless the platform has it renew itself for several at a time. */
  isPaidByTheDraw() {
    return Boolean(this.get('autoRenew')) && (this.get('subscriptionDuration') ?? 1) === 1;
  }

  getTicketCount() {
    return this.get('wager')?.get('rows').length ?? '';
  }

  getMultiplier() {
    return this.get('wager')?.get('multiplier');
  }

  getStartDate() {
    return this.get('drawTimes')?.at(0) ?? '';
  }

  getEndDate() {
    return this.get('drawTimes')?.at(-1) ?? '';
  }

  getEstimatedStartDate() {
    return inMilliseconds(this.get('wager')?.get('drawStartDate'));
  }

  getFullGameName() {
    const name = this.getGameName();
    return MobileConfig.games?.find(({ apiName }) => apiName === name)?.displayName ?? name;
  }
}

/** A page of the player's subscriptions, or those of a cart, which come as a bare list. */
export class SubscriptionsCollection extends BaseCollection<SubscriptionModel> {
  override get model() {
    return SubscriptionModel;
  }

  override url() {
    return `${MobileConfig.drawGamesServiceHost}/draw-games/subscriptions/page`;
  }

  override parse(reply: SubscriptionRecord[] | { subscriptions?: SubscriptionRecord[] }) {
    const subscriptions = Array.isArray(reply) ? reply : (reply.subscriptions ?? []);
    return subscriptions.map((subscription) => new SubscriptionModel(subscription as object, { parse: true }));
  }

  newestFirst() {
    const createdOf = (subscription: SubscriptionModel) => new Date(subscription.get('created') ?? 0).getTime();
    return [...this.models].sort((one, other) => createdOf(other) - createdOf(one));
  }
}
