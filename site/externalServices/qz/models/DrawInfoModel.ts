import { MobileConfig } from 'site/config/MobileConfig';
import { BaseModel } from 'site/core/models/BaseModel';
import { type DateValue, formatDate } from 'site/core/utils/common/dates';
import { currencyCentsToDollarsFormatted, formattedAmountWithLabel } from 'site/core/utils/common/money';
import type { Draw, DrawResult } from 'site/externalServices/qz/models/Draw';
import { type GameRecord, gameRules } from 'site/externalServices/qz/utils/gameRules';
import { escapeHtml } from 'site/nls/format';

const REGULAR = ['regular'];
const DOUBLE_PLAY = ['double play', 'doubleplay'];
const KENO_NUMBERS = 20;

const afterMark = (entry: string | undefined) => entry?.split('-')[1];
const inList = (number: string | undefined) => (number ? [number] : null);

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
    return jackpot === '' ? 'N/A' : formattedAmountWithLabel(jackpot / 100, this.game?.classname ?? '');
  }

  getFormattedAnnuityCashOption(): string {
    const cash = this.get('annuityCashOption') ?? '';
    const inWords = MobileConfig.useTextForLargeEstimatedJackpots;
    return cash === '' ? 'N/A' : currencyCentsToDollarsFormatted(cash, ',', 0, inWords, true);
  }

  /** The n-th number of the first run, counted from 1. */
  getPrimaryNumber(n: number) {
    return this.results[0]?.primary?.[n - 1];
  }

  getSecondaryNumber(n: number) {
    return this.results[0]?.secondary?.[n - 1];
  }

  getPrimaryNumberCount() {
    return this.results[0]?.primary?.length ?? 0;
  }

  getSecondaryNumberCount() {
    return this.results[0]?.secondary?.length ?? 0;
  }

  getTertiaryNumbers() {
    return this.results[0]?.tertiary ?? [];
  }

  hasWinningNumbers() {
    return this.getPrimaryNumberCount() > 0;
  }

  getPrimaryNumbers({ index = 0 } = {}): string[] | null {
    return this.mainNumbers(this.results[index]);
  }

  getSecondaryNumbers({ index = 0 } = {}): string[] | null {
    const { game } = this;
    const result = this.results[index];
    if (!game || !result?.primary?.length) return null;
    if (game.isKeno) return result.secondary ?? null;
    const megaBall = game.classname === 'mega' && result.primary.find((entry) => entry.startsWith('MB-'));
    return inList(afterMark(megaBall || result.primary[this.extraNumberPlace(game)]));
  }

  getPowerPlayPrimaryNumbers() {
    return this.mainNumbers(this.resultOf(REGULAR));
  }

  getDoublePlayPrimaryNumbers() {
    return this.mainNumbers(this.resultOf(DOUBLE_PLAY));
  }

  getMultiplierForPowerPlay() {
    return this.resultOf(REGULAR)?.multiplier;
  }

  getPowerPlaySecondaryNumbers(): string[] | null {
    const { game } = this;
    return game ? inList(afterMark(this.resultOf(REGULAR)?.primary?.[this.extraNumberPlace(game)])) : null;
  }

  /** The second run draws no multiplier. */
  getDoublePlaySecondaryNumbers(): string[] | null {
    const { game } = this;
    return game ? inList(afterMark(this.resultOf(DOUBLE_PLAY)?.primary?.[game.primarySelections ?? 0])) : null;
  }

  getPrimaryNumbersForDrawType(drawType = 'regular') {
    return this.mainNumbers(this.resultOf([drawType]));
  }

  /** The extra number without leading zeros. */
  getSecondaryNumbersForDrawType(drawType = 'regular'): string[] | null {
    const { game } = this;
    const extra = this.resultOf([drawType])
      ?.primary?.slice(game?.primarySelections)
      .find((entry) => entry.includes('-') && !(game?.classname === 'cash5' && entry.startsWith('B-')));
    return game && extra ? [String(Number.parseInt(afterMark(extra) as string, 10))] : null;
  }

  getExtraNumbersByPrefix(drawType = 'regular', field: 'primary' | 'secondary' | 'tertiary', prefix: string) {
    return afterMark(this.resultOf([drawType])?.[field]?.find((entry) => entry.startsWith(prefix)));
  }

  getMultiplier() {
    const [result] = this.results;
    if (this.game?.classname === 'cash5') return 99;
    return this.game?.isKeno && !result?.primary ? undefined : result?.multiplier;
  }

  /** The runs of this draw, by their names in capitals. */
  getDrawTypes(): Record<string, true> {
    return this.game
      ? Object.fromEntries(this.results.map(({ drawType }) => [drawType.toUpperCase(), true as const]))
      : {};
  }

  getDrawTypeIndex(drawType: string) {
    return this.results.findIndex((result) => result.drawType === drawType);
  }

  hasResultsOfType(drawType: string) {
    return !!this.resultOf([drawType]);
  }

  /** The main numbers of the first run as balls. */
  getFormattedWinningPrimaryNumbers(padLength: number, game: GameRecord): string {
    const primary = this.results[0]?.primary ?? [];
    const count = game.isKeno ? KENO_NUMBERS : game.minPrimarySelections;
    return balls((primary.length === 1 ? numbersOf(primary[0], game) : primary).slice(0, count), padLength);
  }

  getFormattedWinningSecondaryNumbers(padLength: number, cssClass?: string): string {
    const { minPrimarySelections = 0, minSecondarySelections = 0 } = this.game ?? {};
    const primary = this.results[0]?.primary ?? [];
    if (!minSecondarySelections || primary.length <= minPrimarySelections) return '';
    return balls(
      primary.slice(-minSecondarySelections).map((entry) => afterMark(entry) ?? entry),
      padLength,
      cssClass,
    );
  }

  /** The balls of a run of its own; `numbers` may be a text of digits. */
  getSpecialBallWinningPrimaryNumbers(
    numbers: string | string[] | undefined,
    padLength: number,
    game: GameRecord,
    cssClass?: string,
  ): string {
    return balls(numbersOf(numbers, game).slice(0, game.primarySelections), padLength, cssClass);
  }

  private get game() {
    return gameRules.getGameConfiguration(this.get('gameName'));
  }

  private get results() {
    return this.get('results') ?? [];
  }

  private resultOf(drawTypes: string[]) {
    const wanted = drawTypes.map((drawType) => drawType.toLowerCase());
    return this.results.find(({ drawType }) => wanted.includes(drawType?.toLowerCase()));
  }

  private mainNumbers(result: DrawResult | undefined): string[] | null {
    const { game } = this;
    if (!game || !result?.primary?.length) return null;
    return result.primary.slice(0, game.isKeno ? KENO_NUMBERS : game.primarySelections);
  }

  private extraNumberPlace({ primarySelections = 0, hasMultiplier }: GameRecord) {
    return primarySelections + (hasMultiplier ? 1 : 0);
  }
}

const formatDay = (time: DateValue) => (time ? formatDate(time, 'ddd, MMM DD') : '');

const hasDigits = ({ primarySelectionsHighNumber = 0 }: GameRecord) => primarySelectionsHighNumber < 10;

const numbersOf = (numbers: string | string[] = [], game: GameRecord) =>
  typeof numbers !== 'string' ? numbers : hasDigits(game) ? [...numbers] : [numbers];

function balls(numbers: string[], padLength: number, cssClass?: string) {
  const attribute = cssClass ? ` class="${escapeHtml(cssClass)}"` : '';
  return numbers
    .map((number) => `<span><i${attribute}>${escapeHtml(number.padStart(padLength, '0'))}</i></span>`)
    .join('');
}
