/*
 * Reads and changes what the player may spend and how long the player may play. Wager limits
 * travel as a collection and session limits as one model, while the remaining time is a plain
 * record from a separate address. That last call depends on the app's login setting, and resolves
 * with undefined without sending anything when login is off.
 */
import { MobileConfig } from 'site/config/MobileConfig';
import { BaseModel } from 'site/core/models/BaseModel';
import { recordWith } from 'site/core/utils/http/expectations';
import { type WagerLimit, WagerLimitsCollection } from 'site/externalServices/qz/models/WagerLimitsCollection';
import { callAddress, callService } from 'site/externalServices/qz/services/callService';

/**
 * Shared by the reads of wager limits and session limits, so both report a failure under the same
 * key.
 */
const GET = 'ERROR.OVK.Player.Limits.GetWagerLimits';

/** How long the player may play; in milliseconds. */
export interface SessionLimits {
  /**
   * An hour is 3600000 here.
   */
  singleSessionLimit: number;
  dailyLimit: number;
  weeklyLimit: number;
  monthlyLimit: number;
  maxSingleSessionLimit: number;
  maxDailyLimit: number;
  maxWeeklyLimit: number;
  maxMonthlyLimit: number;
}

/** What is left of the limits; in milliseconds. */
export interface RemainingSessionLimits {
  remainingSessionLimit: number;
  remainingDailyLimit: number;
  remainingWeeklyLimit: number;
  remainingMonthlyLimit: number;
  acl?: { self_excluded?: boolean };
}

export class SessionLimitsModel extends BaseModel<SessionLimits> {
  /**
   * Reading and saving use this one address, as the path names the player as `self` and needs no
   * id.
   */
  override url() {
    return `${MobileConfig.playersServiceHost}/players/self/session-limits`;
  }
}

export const LimitsServiceManager = {
  getWagerLimits: () => callService(new WagerLimitsCollection(), 'read', GET),

  // Takes a plain array and wraps it in a new collection, which is also what the result is built
  // on.
  updateWagerLimits: (limits: WagerLimit[]) =>
    callService(new WagerLimitsCollection(limits), 'update', 'ERROR.OVK.Player.Limits.UpdateWagerLimits'),

  getSessionLimits: () => callService(new SessionLimitsModel(), 'read', GET, { expects: recordWith('dailyLimit') }),

  setSessionLimits: (limits: SessionLimitsModel) =>
    callService(limits, 'update', 'ERROR.OVK.Player.Limits.UpdateSessionLimits'),

  /** Nothing where the app lets nobody sign in. */
  getRemainingSessionLimits: async (quiet?: boolean) =>
    MobileConfig.allowLogin
      ? callAddress<RemainingSessionLimits>(
          `${MobileConfig.serviceHostExact}/session-check`,
          'read',
          'ERROR.OVK.Player.Limits.GetRemainingSessionLimits',
          { quiet },
        )
      : undefined,
};
