import { formatDate } from 'site/core/utils/common/dates';
import { inDollars } from 'site/core/utils/common/money';
import { JackpotsServiceManager } from 'site/externalServices/qz/services/v1/JackpotsServiceManager';

let cents: number | undefined;
let time: number | undefined;

/** The jackpot as it was read last, for the tile, the catalogue and a game's popup. */
export const brisktabJackpot = {
  /** The read that is under way, if one is; it never fails. */
  reading: undefined as Promise<void> | undefined,

  /** What a reply lacks, or a failure, stays as it was. */
  read(): Promise<void> {
    brisktabJackpot.reading ??= readReply()
      .catch((error) => console.warn('[Brisktab] the jackpot was not read', error))
      .finally(() => {
        brisktabJackpot.reading = undefined;
      });
    return brisktabJackpot.reading;
  },

  written: (datePattern: string) => ({
    amount: cents ? inDollars(cents, 0) : undefined,
    date: time ? formatDate(time, datePattern) : undefined,
  }),
};

async function readReply() {
  const { model } = await JackpotsServiceManager.getBrisktabJackpotInfo();
  cents = model.get('jackpotAmount') || cents;
  time = model.get('time') || time;
}
