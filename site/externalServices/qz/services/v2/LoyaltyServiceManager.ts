/*
 * Reads the player's standing in the loyalty club and the history of point entries. Each call
 * fills a new model or collection, whose class supplies the address. The history comes from the
 * general account transactions, limited by a span of dates, and can be served from a stored copy
 * if the caller allows it.
 */
import { MobileConfig } from 'site/config/MobileConfig';
import { BaseCollection } from 'site/core/models/BaseCollection';
import { BaseModel } from 'site/core/models/BaseModel';
import { callService } from 'site/externalServices/qz/services/callService';
import { historyCopy, spanQuery } from 'site/externalServices/qz/utils/histories';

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

class LoyaltyModel extends BaseModel<Loyalty> {
  override url() {
    return `${MobileConfig.playersServiceHost}/players/self/loyalty`;
  }

  /**
   * A new model starts with zero points and no level, so the fields can be read before the reply
   * has arrived.
   */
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

/** What earned the player points, or cost some. */
export interface LoyaltyTransaction {
  id: string | number;
  transactionDate: number;
  type: string;
  /** "LOYALTY" for entries in points. */
  originator: string;
  /**
   * The unit depends on `originator`: points for "LOYALTY" entries.
   */
  amount: number;
  comment?: string;
  product?: string;
  parentId?: string;
  externalId?: string;
}

class LoyaltyTransactionsCollection extends BaseCollection<BaseModel<LoyaltyTransaction>> {
  override url() {
    return `${MobileConfig.drawGamesServiceHost}/players/self/account/transactions`;
  }

  /**
   * The entries come wrapped in an object. A reply without `transactions` gives an empty
   * collection instead of an error.
   */
  override parse(reply: { transactions?: LoyaltyTransaction[] }) {
    return reply.transactions ?? [];
  }
}

/**
 * The history asks for up to 1000 entries in one request and doesn't fetch a further page, so a
 * long span may not be complete.
 */
export const LoyaltyServiceManager = {
  getPoints: (quiet?: boolean) =>
    callService(new LoyaltyModel(), 'read', 'ERROR.OVK.Player.LoyaltyServiceManager.GetPoints', { quiet }),

  /** With `useStore`, a copy of the last minute serves. */
  getPlayerLoyaltyHistory: (from: Date, to: Date, useStore = false) =>
    callService(new LoyaltyTransactionsCollection(), 'read', 'ERROR.OVK.DrawGames.Wagers.getWagers', {
      query: { types: 8191, ...spanQuery(from, to), products: 'all', size: 1000 },
      ...(useStore && { localstorage: historyCopy('transaction-history', from, to) }),
    }),
};
