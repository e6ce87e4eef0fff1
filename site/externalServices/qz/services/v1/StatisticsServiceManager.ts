import { MobileConfig } from 'site/config/MobileConfig';
import { BaseModel } from 'site/core/models/BaseModel';
import { KVCustomStatisticsCollection } from 'site/externalServices/qz/models/KVCustomStatisticsModel';
import { StatisticsCollection } from 'site/externalServices/qz/models/StatisticsModel';
import { callService, ServiceError, type ServiceResult } from 'site/externalServices/qz/services/callService';

const GET_DRAW = 'ERROR.OVK.DrawGames.Draws.GetDraw';

/** Of a team, or of a shop. */
export interface Standing {
  team?: string;
  name?: string;
  city?: string;
  score: number | string;
}

interface LeaderBoard {
  calculateTime: number | null;
  campaignId: string | null;
  campaignStartTime: number | null;
  campaignEndTime: number | null;
  retailers: Standing[] | null;
}

export class LeaderBoardModel extends BaseModel<LeaderBoard> {
  override defaults(): LeaderBoard {
    return { calculateTime: null, campaignId: null, campaignStartTime: null, campaignEndTime: null, retailers: null };
  }
}

/** Which numbers come often and which seldom. */
export const StatisticsServiceManager = {
  /** Of one game or several, for the last `drawCount` draws or as many as the platform counts. */
  getDrawStatistics: (gameNames: string, drawCount = 0, quiet?: boolean) =>
    callService(new StatisticsCollection(), 'read', GET_DRAW, {
      query: { 'game-names': gameNames, 'draw-count': drawCount > 0 ? drawCount : undefined },
      quiet,
      anonymous: true,
      localstorage: {
        key: `draw-statistics-${gameNames}-${drawCount}`,
        maxRefresh: MobileConfig.apiCacheTTL.drawGamesStatistics,
      },
    }),

  /** The frequencies of one game, by periods. */
  KV_getDrawStatistics: (gameName: string, quiet?: boolean) =>
    callService(new KVCustomStatisticsCollection(), 'read', GET_DRAW, {
      url: `${MobileConfig.drawGamesServiceHost}/draw-games/statistics/${encodeURIComponent(gameName)}`,
      quiet,
      anonymous: true,
    }),

  /** The retailers of a fast-draw game; without an answer there are none. */
  async getLeaderBoardData({
    game,
    quiet,
  }: {
    game: string;
    quiet?: boolean;
  }): Promise<ServiceResult<LeaderBoardModel>> {
    const model = new LeaderBoardModel();
    const url = `${MobileConfig.serviceHost}v1/draw-games/${encodeURIComponent(game)}/leaderboard`;
    try {
      return await callService(model, 'read', GET_DRAW, { url, cacheable: true, quiet, anonymous: true });
    } catch (error) {
      if (!(error instanceof ServiceError)) throw error;
      return { model, body: model.attributes, options: {} };
    }
  },
};
