import { MobileConfig } from 'site/config/MobileConfig';
import { BaseModel } from 'site/core/models/BaseModel';
import { type DateValue, formatDate } from 'site/core/utils/common/dates';
import { currencyCentsToDollarsFormatted, formattedAmountWithLabel } from 'site/core/utils/common/money';
import type { Draw } from 'site/externalServices/qz/models/Draw';
import { gameRules } from 'site/externalServices/qz/utils/gameRules';

/** Its numbers are read by `getDrawnRuns` (site/game/common/utils/drawnNumbers), which knows the games. */
export class DrawInfoModel extends BaseModel<Draw> {
  override get idAttribute() {
    // Games count their draws alike, so a list may hold several of one number.
    return '_id';
  }

  override defaults(): Partial<Draw> {
    return { estimatedJackpot: '', gameName: '', results: [] };
  }

  getCloseTime() {
    return this.get('closeTime') ?? '';
  }

  getDrawTime() {
    return this.get('drawTime') ?? '';
  }

  getFormattedCloseTime() {
    return formatDay(this.get('closeTime'));
  }

  getFormattedDrawTime() {
    return formatDay(this.get('drawTime'));
  }

  /** In dollars and without a currency sign: "1.5 Billion", "950,000". */
  getFormattedEstimatedJackpot(): string {
    const jackpot = this.get('estimatedJackpot') ?? '';
    const game = gameRules.getGameConfiguration(this.get('gameName'));
    return jackpot === '' ? 'N/A' : formattedAmountWithLabel(jackpot / 100, game?.classname ?? '');
  }

  getFormattedAnnuityCashOption(): string {
    const cash = this.get('annuityCashOption') ?? '';
    const inWords = MobileConfig.useTextForLargeEstimatedJackpots;
    return cash === '' ? 'N/A' : currencyCentsToDollarsFormatted(cash, ',', 0, inWords, true);
  }

  hasWinningNumbers() {
    return !!this.get('results')?.[0]?.primary?.length;
  }
}

const formatDay = (time: DateValue) => (time ? formatDate(time, 'ddd, MMM DD') : '');
