/*
 * Tells what a game's next draw can pay and on which day it is, ready to be shown. The prizes come
 * either from fixed texts of the game or from the amounts of the draw. The draw may be absent:
 * then other texts take the place of the amount and the date.
 */
import { formatDate } from 'site/core/utils/common/dates';
import { formattedAmountWithLabel } from 'site/core/utils/common/money';
import type { DrawInfoModel } from 'site/externalServices/qz/models/DrawInfoModel';
import type { GameConfig } from 'site/game/common/GameConfig';
import { texts } from 'site/nls/firstTexts';

/** As markup. */
export interface TopPrize {
  label: string;
  amount: string;
  note?: string;
}

interface Telling {
  /** In the place of an amount that isn't known. */
  unknown?: string;
  /**
   * On the home page any setting of `cashOptionShown` is enough to show the cash option; elsewhere
   * it must be 'everywhere'.
   */
  isOnHomePage?: boolean;
}

/** What the game's next draw can pay: a jackpot, or prizes that are always the same. */
export function getTopPrizes(
  game: GameConfig,
  draw: DrawInfoModel | undefined,
  { unknown = texts.resultsPending, isOnHomePage }: Telling = {},
): TopPrize[] {
  const { i18n = {}, cashOptionShown } = game;
  // Fixed prizes go first: the draw isn't looked at, and there are two entries even if the texts
  // of the second are missing.
  if (i18n.topPrizeAmount) {
    return [
      { label: i18n.topPrizeLabel ?? '', amount: i18n.topPrizeAmount, note: i18n.topPrizeSublabel },
      { label: i18n.secondPrizeLabel ?? '', amount: i18n.secondPrizeAmount ?? '', note: i18n.secondPrizeSublabel },
    ];
  }
  // Amounts come in cents: 580000000 is handed on as 5800000. Zero, a missing value or one that is
  // no number gives an empty text, which lets the `||` below go on to `maxPayout` and then to
  // `unknown`.
  const inWords = (cents: unknown) =>
    Number(cents) > 0
      ? `${texts.currencySymbol} ${formattedAmountWithLabel(Number(cents) / 100, game.jackpot === 'exact')}`
      : '';
  const showsCash = cashOptionShown === 'everywhere' || (isOnHomePage && cashOptionShown);
  const cash = showsCash && inWords(draw?.get('annuityCashOption'));
  const frequency = i18n.gameFrequencyValue && `${i18n.gameFrequencyLabel} ${i18n.gameFrequencyValue.toUpperCase()}`;
  return [
    {
      label: i18n.jackpotLabel ?? i18n.topPrizeLabel ?? texts.estimatedJackpotLabel,
      amount: inWords(draw?.get('estimatedJackpot')) || i18n.maxPayout || unknown,
      note: cash ? `${texts.cashOption} ${cash}` : frequency,
    },
  ];
}

/**
 * The ids are compared strictly, so a number never equals the same id as a text.
 */
export const isSameDraw = (one: DrawInfoModel, other: DrawInfoModel | undefined) => one.get('id') === other?.get('id');

/** Day and date in the draws' time zone. */
export const getDrawDate = (draw: DrawInfoModel | undefined) =>
  draw?.get('drawTime')
    ? formatDate(draw.get('drawTime'), texts.dateFormats.nextDrawDateMainCarousel)
    : texts.notAvailableText;
