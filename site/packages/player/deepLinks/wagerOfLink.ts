/*
 * Turns the decoded values of a playslip link into a priced wager, or throws the error for an
 * invalid link. Names of bet types and draws are matched first, then the numbers are counted and
 * added as rows, and last come the stake, the price and the checks on the whole. Every refusal is
 * the same error, so a caller gets either a complete wager or none.
 */
import { WagerModel } from 'site/externalServices/qz/models/WagerModel';
import type { GameConfig } from 'site/game/common/GameConfig';
import { betTypeLetters } from 'site/game/common/utils/wager/betTypes';
import { sortRow, validateBoards } from 'site/game/common/utils/wager/boards';
import { arePickSelectionsValid } from 'site/game/common/utils/wager/digitRules';
import { calculateStake, calculateWagerPrice } from 'site/game/common/utils/wager/prices';
import { invalidLink } from './readLink';

type Count = number | null | undefined;

/** One play for one draw, of a game whose rules are known. What a terminal couldn't print as a ticket is refused. */
export function wagerOfLink(game: GameConfig, values: Record<string, string | undefined>): WagerModel {
  const { amountPerPlay, multiplier } = values;
  const betType = betTypeNamed(values.betType, game);
  const drawName = drawNamed(values.betTime, game);
  const wager = new WagerModel({
    gameName: game.apiName,
    originSource: 'wager',
    multiplier: multiplier === 'yes',
    ...(betType && { betType: betType.id }),
    ...(drawName && { drawNames: [drawName] }),
    ...(amountPerPlay && { stake: wholeNumber(amountPerPlay) }),
  });
  // A bet type fixes the count exactly: FRT2 takes two digits, so 1|2 passes and 1|2|3 is refused.
  // Without one, the game's own least and most apply.
  const digits = betType?.primarySelectionsRules.numberOfSelections;
  const most = game.isBubblix ? game.maxBoards : game.maxPrimarySelections;
  const primary = numbersIn(values.primaryNumbers, digits ?? game.minPrimarySelections, digits ?? most);
  const secondary = numbersIn(values.secondaryNumbers, game.minSecondarySelections, game.maxSecondarySelections);
  // There each number is a play of its own.
  if (game.isBubblix) for (const number of [...primary].sort((a, b) => a - b)) wager.addRow([number]);
  else wager.addRow(primary, secondary);
  // Pick digits are left alone because their order is part of the bet.
  if (!game.isPickGame) wager.get('rows').forEach(sortRow);
  // The stake has to be set on the wager before the price is calculated from it.
  const stake = calculateStake(wager);
  const price = calculateWagerPrice(wager.set({ stake }));

  // Digits may repeat in a pick game, subject to the bet type's rules. Elsewhere a repeated number
  // is refused.
  const isPlayable = game.isPickGame
    ? !betType || arePickSelectionsValid(wager, primary)
    : new Set(primary).size === primary.length;
  // The stake must be a whole multiple of the base price; with a base of 50, 100 would pass and 75
  // would not.
  const isPriced = price > 0 && stake % (game.basePrice ?? 1) === 0;
  if (!isPlayable || !isPriced || !validateBoards(wager, game)) throw invalidLink();
  return wager.set({ price });
}

/** A link names a bet on digits as the platform does ("FRT2"), without the number, or as the player reads it ("FRONT"). */
function betTypeNamed(name: string | undefined, { isPickGame, betTypes = [] }: GameConfig) {
  if (!name || !isPickGame) return undefined;
  const letters = betTypeLetters(name);
  // An unknown name is refused and not dropped, so the player never gets another bet than the link
  // named.
  return betTypes.find(({ id, groupId }) => groupId === letters || betTypeLetters(id) === letters) ?? refuse();
}

function drawNamed(name: string | undefined, { drawNames = [] }: GameConfig) {
  if (!name) return undefined;
  return drawNames.find((each) => each.toUpperCase() === name.toUpperCase()) ?? refuse();
}

function numbersIn(list: string | undefined, least: Count, most: Count) {
  const numbers = list ? list.split('|').map(wholeNumber) : [];
  // A missing limit counts as 0, so a game without secondary numbers refuses a link that brings
  // some.
  if (numbers.length < (least ?? 0) || numbers.length > (most ?? 0)) refuse();
  return numbers;
}

function wholeNumber(text: string) {
  // Lets through one to nine digits only. This turns away "5.5", a minus sign and the empty piece
  // in "1||3", which Number would read as 0.
  if (!/^\d{1,9}$/.test(text)) refuse();
  return Number(text);
}

function refuse(): never {
  throw invalidLink();
}
