import { MobileConfig } from 'site/config/MobileConfig';
import { BaseCollection } from 'site/core/models/BaseCollection';
import { BaseModel } from 'site/core/models/BaseModel';
import type { WagerRecord } from 'site/externalServices/qz/models/Wager';
import { isSameGame } from 'site/externalServices/qz/utils/gameRules';

export const TYPES = {
  WAGER_JACKPOT_TRIGGER: 'JACKPOT_WAGER_TRIGGER',
  WAGER_WIN_AGAIN_TRIGGER: 'WIN_AGAIN_WAGER_TRIGGER',
} as const;

export type TriggerType = (typeof TYPES)[keyof typeof TYPES];

export interface Trigger {
  id?: string | number;
  /** Spelled as the platform does. */
  state?: 'ENABLED' | 'DISABLED' | 'SUSSPENDED';
  /** How it went the last time. */
  status?: 'NOT_RUN' | 'SUCCESS' | 'FAILURE' | 'RETRYING';
  /** The condition, as "jackpot >= 20000000000", in cents. */
  rule: { name: string; definition: string } | Record<string, never>;
  /** The first one counts. */
  actions: { type: TriggerType; wager: WagerRecord }[];
}

/** Lets the platform buy a wager whenever a condition holds. */
export class TriggerModel extends BaseModel<Trigger> {
  override get urlRoot() {
    return `${MobileConfig.drawGamesServiceHost}/triggers`;
  }

  override defaults(): Partial<Trigger> {
    return { rule: {}, actions: [] };
  }

  isEnabled() {
    return this.get('state') === 'ENABLED';
  }

  getJackpotFromDefinition(inDollars = false): number | null {
    const amount = /[<>=\s]+(\d+)/.exec(this.get('rule').definition ?? '')?.[1];
    return amount === undefined ? null : Number(amount) / (inDollars ? 100 : 1);
  }

  getType(): TriggerType | null {
    return this.get('actions')[0]?.type ?? null;
  }

  getWagerPrice(inDollars = false): number | null {
    const [action] = this.get('actions');
    return action ? Math.trunc(action.wager.price ?? 0) / (inDollars ? 100 : 1) : null;
  }

  setWager(wager: WagerRecord): this {
    const [first, ...others] = this.get('actions');
    return first ? this.set('actions', [{ ...first, wager }, ...others]) : this;
  }
}

export class TriggersCollection extends BaseCollection<TriggerModel> {
  override get model() {
    return TriggerModel;
  }

  override url() {
    return `${MobileConfig.drawGamesServiceHost}/triggers`;
  }

  /** An action without a wager buys nothing, and belongs to no game. */
  override parse({ triggers = [] }: { triggers?: Trigger[] }) {
    return triggers.map((trigger) => ({ ...trigger, actions: trigger.actions?.filter(({ wager }) => wager) ?? [] }));
  }

  filterByGameName(apiName: string): TriggerModel[] {
    return this.filter((trigger) => isSameGame(trigger.get('actions')[0]?.wager.gameName ?? '', apiName));
  }

  /** The one that the player sees of a game: one that buys comes first, so that it can be switched off. */
  findOfGame(apiName: string): TriggerModel | undefined {
    const triggers = this.filterByGameName(apiName);
    return triggers.find((trigger) => trigger.isEnabled()) ?? triggers[0];
  }
}
