import { formatDate } from 'site/core/utils/common/dates';
import { inDollars } from 'site/core/utils/common/money';
import { JackpotsServiceManager } from 'site/externalServices/qz/services/v1/JackpotsServiceManager';
import { brisktabJackpot } from 'site/game/brisktab/utils/brisktabJackpot';
import type { GameConfig } from 'site/game/common/GameConfig';
import { texts } from 'site/nls/firstTexts';

/** As text. */
interface Known {
  amount?: string;
  date?: string;
}

/** What grows with every ticket, and isn't told by the draws. A read that fails leaves what was known before. */
export const growingJackpots = {
  keno: {} as Known,
  /** What was won at the shops' terminals lately. */
  brisktabPrizes: {} as Known,

  of({ isKeno, isBrisktab }: GameConfig): Known {
    if (isKeno) return growingJackpots.keno;
    return isBrisktab ? brisktabJackpot.written(texts.dateFormats.winningNumbersDateFormatBrisktab) : {};
  },

  /** Reads those of the games that are shown, and tells whether there are any. */
  async read(games: GameConfig[]): Promise<boolean> {
    const reads = [
      ...(games.some(({ isKeno }) => isKeno) ? [readKeno] : []),
      ...(games.some(({ isBrisktab }) => isBrisktab) ? [brisktabJackpot.read, readBrisktabPrizes] : []),
    ];
    await Promise.all(reads.map((read) => read().catch((error) => console.warn('[growingJackpots] not read', error))));
    return reads.length > 0;
  },
};

async function readKeno() {
  const { amount, description } = (await JackpotsServiceManager.getKenoJackpotInfo()).model.attributes;
  const time = Number(description);
  if (amount) growingJackpots.keno.amount = inDollars(amount, 0);
  if (time) growingJackpots.keno.date = formatDate(time, texts.dateFormats.winningNumbersDateFormatKenoWizard);
}

async function readBrisktabPrizes() {
  const { totalPrizeAmount, date } = (await JackpotsServiceManager.getBrisktabWinnerStat()).model.attributes;
  if (totalPrizeAmount) growingJackpots.brisktabPrizes.amount = inDollars(totalPrizeAmount, 2);
  if (date) growingJackpots.brisktabPrizes.date = formatDate(date, texts.dateFormats.prizeDateFormatBrisktab);
}
