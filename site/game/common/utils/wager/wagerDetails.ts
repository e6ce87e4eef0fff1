/*
 * Puts a wager into words as a list of labels and values. The game's configuration decides which
 * rows appear and how they are called, while the wager's attributes supply the values. Rows that
 * may be absent are made as lists of one or no entry and spread into the result, so nothing has to
 * be removed afterwards. `describeWager` takes in the rows of `addOnDetails`, which in turn rests
 * on `addOnsOf`.
 */
import { inDollars } from 'site/core/utils/common/money';
import type { WagerModel } from 'site/externalServices/qz/models/WagerModel';
import { texts } from 'site/nls/i18n';
import { getBetTypeLabel } from './betTypes';
import { gameOf } from './gameOf';
import { calculateAmountPerDraw, calculateWagerPrice, drawsOf } from './prices';

/** A label and what stands behind it; labels are markup, values are plain. */
export interface WagerDetail {
  label: string;
  value: string | number;
}

/** Each add-on that the game sells, and whether the wager has it. */
export function addOnsOf(wager: WagerModel): { label: string; isOn: boolean }[] {
  // The empty default lets a game without texts pass: its labels are undefined and `offer` then
  // yields nothing.
  const { i18n = {}, ...game } = gameOf(wager);
  const { multiplier, doubleMultiplier, stdMultiplier, addonPlayed, doublePlay } = wager.attributes;
  const offer = (isOffered: unknown, label: string | undefined, isOn: unknown) =>
    isOffered && label ? [{ label, isOn: Boolean(isOn) }] : [];
  // Both names of the first add-on read the same `multiplier` field, so a game with both flags
  // gets one row, under the `xtraLabel`.
  return [
    ...offer(game.hasMultiplier || game.hasXtra, game.hasXtra ? i18n.xtraLabel : i18n.multiplierLabel, multiplier),
    ...offer(game.hasDoubleMultiplier, i18n.doubleMultiplierLabel, doubleMultiplier),
    ...offer(game.hasStdMultiplier, i18n.stdMultiplierLabel, stdMultiplier),
    ...offer(game.hasAddon, i18n.addonLabel, addonPlayed),
    ...offer(game.hasDoublePlay, i18n.doublePlayLabel, doublePlay),
  ];
}

export const addOnDetails = (wager: WagerModel): WagerDetail[] =>
  addOnsOf(wager).map(({ label, isOn }) => ({ label, value: isOn ? 'YES' : 'NO' }));

/** What a player chose besides the numbers: stake, draws and options, in the words of the game. */
export function describeWager(wager: WagerModel, draws = drawsOf(wager)): WagerDetail[] {
  const game = gameOf(wager);
  const { i18n = {} } = game;
  const { betType, drawNames, payoutOption, justTheJackpot } = wager.attributes;
  const words = texts.favoritesDetails;
  // An amount stored on the wager goes first; it is calculated when there is none.
  const stake = wager.get('amountPerDraw') ?? calculateAmountPerDraw(wager);

  // Undefined for other games, which makes `known` leave the row out.
  const spots = game.isKeno ? words.spot : game.isBubblix ? words.numbersPlayed : undefined;
  // Drops a row whose label or value is missing, and also one whose value is 0 or an empty text.
  const known = (label: string | false | undefined, value: string | number | undefined) =>
    label && value ? [{ label, value }] : [];

  // The second row shows the stake as it is for keno and for games with a `wagerAmountLabel`.
  // Elsewhere the whole price is divided by the draws: 1200 over 6 draws shows 200 for one. The
  // caller's `draws` has to match the wager's duration for that to hold.
  return [
    ...known(spots, wager.getSpots()),
    {
      label: i18n.wagerAmountLabel ?? i18n.PRICE_PER_DRAW_LABEL ?? words.drawPrice,
      value: inDollars(game.isKeno || i18n.wagerAmountLabel ? stake : calculateWagerPrice(wager) / draws),
    },
    { label: words.drawNumber, value: draws },
    ...known(words.betType, getBetTypeLabel(wager, betType)),
    ...known(i18n.drawNamesLabel ?? words.drawTime, drawNames?.join(', ')),
    ...addOnDetails(wager),
    ...known(i18n.payoutOption, payoutOption?.toUpperCase()),
    ...known(game.justTheJackpotEnabled && i18n.justTheJackpotLabel, justTheJackpot ? 'YES' : 'NO'),
  ];
}
