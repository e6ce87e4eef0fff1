import { MobileConfig } from 'site/config/MobileConfig';
import { BaseModel } from 'site/core/models/BaseModel';
import { type DateValue, formatDate } from 'site/core/utils/common/dates';
import { currencyCentsToDollarsFormatted, formattedAmountWithLabel } from 'site/core/utils/common/money';
import { isRecord } from 'site/core/utils/http/expectations';
import type { Draw, DrawResult } from 'site/externalServices/qz/models/Draw';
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

  override parse(draw: Draw) {
    return withReadableResults(draw);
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
    return jackpot === '' ? 'N/A' : formattedAmountWithLabel(jackpot / 100, game?.jackpot === 'exact');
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

/** A result that doesn't say what run it is, or lists no numbers, is left out; its draw stays. */
export const withReadableResults = (draw: Draw): Draw => ({
  ...draw,
  results: Array.isArray(draw.results) ? draw.results.filter(isReadable).map(withPlainNumbers) : [],
});

const isReadable = (result: DrawResult) =>
  isRecord(result) && typeof result.drawType === 'string' && Array.isArray(result.primary);

const withPlainNumbers = ({ primary, secondary, tertiary, primaryRevealOrder, ...result }: DrawResult): DrawResult => ({
  ...result,
  primary: primary.map(String),
  ...(Array.isArray(secondary) && { secondary }),
  ...(Array.isArray(tertiary) && { tertiary }),
  ...(Array.isArray(primaryRevealOrder) && {
    primaryRevealOrder: primaryRevealOrder.map((number) => String(Number(number))),
  }),
});

const formatDay = (time: DateValue) => (time ? formatDate(time, 'ddd, MMM DD') : '');
