import { MobileConfig } from 'site/config/MobileConfig';
import { BaseModel } from 'site/core/models/BaseModel';
import { BrisktabGameCollection } from 'site/externalServices/qz/models/BrisktabGameCollection';
import { callService, ServiceError } from 'site/externalServices/qz/services/callService';

const BRISKTAB = 'ERROR.OVK.Brisktab.GamePage';

/** Some of these resources answer with a list of one record. */
class InfoModel<Info extends object> extends BaseModel<Info> {
  override parse(reply: Info | Info[]) {
    return [reply].flat()[0] as Info;
  }
}

/** Amounts are in cents. */
class JackpotInfoModel extends InfoModel<{
  jackpotAmount: number;
  estimatedJackpotAmount: number;
  initialAmount: number;
  resetAmount: number;
  time: number;
}> {}

class KenoJackpotInfoModel extends InfoModel<{
  IdleDeadline: number;
  amount: number;
  cashAmount: number;
  /** The time of the amount, in milliseconds. */
  description: string;
}> {}

class BrisktabWinnerStatModel extends InfoModel<{ totalPrizeAmount: number; date: number }> {}

const read = <M extends InfoModel<any>>(model: M, path: string, errorKey: string) => {
  const url = `${MobileConfig.serviceHostExact}/api/v1/${path}`;
  return callService(model, 'read', errorKey, { url, cacheable: true, quiet: true, anonymous: true });
};

/** The jackpots that grow with every ticket, and the games of the print-and-play line. */
export const JackpotsServiceManager = {
  getBrisktabJackpotInfo: () => read(new JackpotInfoModel(), 'brisktab-games/games/jackpot', BRISKTAB),
  getKenoJackpotInfo: () => read(new KenoJackpotInfoModel(), 'draw-games/keno/jackpot', BRISKTAB),
  getHandfortJackpotInfo: () =>
    read(new JackpotInfoModel(), 'draw-games/handfort/jackpot', 'ERROR.OVK.Handfort.GamePage'),

  /** Nothing without an answer: the tile does without the total. */
  getBrisktabWinnerStat: () =>
    read(new BrisktabWinnerStatModel(), 'locations/brisktab-winner-stat', BRISKTAB).catch(() => ({
      model: new BrisktabWinnerStatModel(),
      body: undefined,
      options: {},
    })),

  async getBrisktabGamesPage() {
    const games = new BrisktabGameCollection();
    const result = await callService(games, 'read', BRISKTAB, {
      query: { size: 1000 },
      anonymous: true,
      localstorage: { key: 'brisktab-games' },
    });
    if (games.isEmpty()) throw ServiceError.unsent('No Brisktab games available', games);
    return result;
  },
};
