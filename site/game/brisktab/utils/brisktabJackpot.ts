import { formatDate } from 'site/core/utils/common/dates';
import { inDollars } from 'site/core/utils/common/money';
import { JackpotsServiceManager } from 'site/externalServices/qz/services/v1/JackpotsServiceManager';

let cents: number | undefined;
let time: number | undefined;

/** The jackpot as it was read last, for the tile, the catalogue and a game's popup. */
export const brisktabJackpot = {
  /** What a reply lacks stays as it was. */
  async read() {
    const { model } = await JackpotsServiceManager.getBrisktabJackpotInfo();
    cents = model.get('jackpotAmount') || cents;
    time = model.get('time') || time;
  },

  written: (datePattern: string) => ({
    amount: cents ? inDollars(cents, 0) : undefined,
    date: time ? formatDate(time, datePattern) : undefined,
  }),
};
