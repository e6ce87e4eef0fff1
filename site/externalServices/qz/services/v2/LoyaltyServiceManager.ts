import { MobileConfig } from 'site/config/MobileConfig';
import { BaseModel } from 'site/core/models/BaseModel';
import { callService } from 'site/externalServices/qz/services/callService';

/** Where the player stands in the loyalty club. */
export interface Loyalty {
  status: string | null;
  points: number;
  allTimePoints: number;
  pointsToChangeLevel: number;
  idLevel: string | number | null;
  level: string | null;
  idNextLevel: string | number | null;
  nextLevel: string | null;
}

export class LoyaltyModel extends BaseModel<Loyalty> {
  override url() {
    return `${MobileConfig.playersServiceHost}/players/self/loyalty`;
  }

  override defaults() {
    return {
      status: null,
      points: 0,
      allTimePoints: 0,
      pointsToChangeLevel: 0,
      idLevel: null,
      level: null,
      idNextLevel: null,
      nextLevel: null,
    };
  }
}

export const LoyaltyServiceManager = {
  getPoints: () => callService(new LoyaltyModel(), 'read', 'ERROR.OVK.Player.LoyaltyServiceManager.GetPoints'),
};
