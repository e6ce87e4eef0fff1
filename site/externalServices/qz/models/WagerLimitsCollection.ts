import { MobileConfig } from 'site/config/MobileConfig';
import { BaseCollection } from 'site/core/models/BaseCollection';
import { BaseModel } from 'site/core/models/BaseModel';

/** How much the player may spend or pay in; in cents. */
export interface WagerLimit {
  id?: string | number;
  /** One of the configuration's `wagerLimitsType`. */
  type: string;
  /** "INACTIVE": a change that comes into force at `beginTime`. */
  status: 'ACTIVE' | 'INACTIVE';
  value: number;
  valueLeft?: number | null;
  beginTime?: number | null;
}

const address = () => `${MobileConfig.playersServiceHost}/players/self/limits`;
const inDollars = (cents?: number | null) => (cents ?? 0) / 100;

export class WagerLimitsModel extends BaseModel<WagerLimit> {
  override get urlRoot() {
    return address();
  }

  /** In dollars. Without a limit of their own, players have the platform's maximum. */
  getLimit(maximum?: WagerLimitsModel | null): number {
    return this.getSystemValue() || maximum?.getSystemValue() || 0;
  }

  getSpent(): number {
    return inDollars(this.get('valueLeft'));
  }

  getSystemValue(): number {
    return inDollars(this.get('value'));
  }
}

export class WagerLimitsCollection extends BaseCollection<WagerLimitsModel> {
  override get model() {
    return WagerLimitsModel;
  }

  override url() {
    return address();
  }

  getModel(type: string) {
    return this.findWhere({ type, status: 'ACTIVE' });
  }

  getInactiveModel(type: string) {
    return this.findWhere({ type, status: 'INACTIVE' });
  }
}
