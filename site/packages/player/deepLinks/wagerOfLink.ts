import { WagerModel } from 'site/externalServices/qz/models/WagerModel';
import type { GameConfig } from 'site/game/common/GameConfig';
import { sortRow, validateBoards } from 'site/game/common/utils/wager/boards';
import { calculateStake, calculateWagerPrice } from 'site/game/common/utils/wager/prices';
import { invalidLink } from './readLink';

type Count = number | null | undefined;

/** One board for one draw, of a game whose rules are known. What a terminal couldn't print as a ticket is refused. */
export function wagerOfLink(game: GameConfig, values: Record<string, string | undefined>): WagerModel {
  const { betType, betTime, amountPerPlay, multiplier } = values;
  const wager = new WagerModel({
    gameName: game.apiName,
    originSource: 'wager',
    multiplier: multiplier === 'yes',
    ...(betType && { betType }),
    ...(betTime && { drawNames: [betTime] }),
    ...(amountPerPlay && { stake: wholeNumber(amountPerPlay) }),
  });
  const primary = numbersIn(values.primaryNumbers, game.minPrimarySelections, game.maxPrimarySelections);
  const secondary = numbersIn(values.secondaryNumbers, game.minSecondarySelections, game.maxSecondarySelections);
  const row = wager.addRow(primary, secondary);
  if (!game.isPickGame) sortRow(row);
  const stake = calculateStake(wager);
  const price = calculateWagerPrice(wager.set({ stake }));

  const hasTwins = !game.isPickGame && new Set(primary).size < primary.length;
  const isPriced = price > 0 && stake % (game.basePrice ?? 1) === 0;
  if (hasTwins || !isPriced || !validateBoards(wager, game)) throw invalidLink();
  return wager.set({ price });
}

function numbersIn(list: string | undefined, least: Count, most: Count) {
  const numbers = list ? list.split('|').map(wholeNumber) : [];
  if (numbers.length < (least ?? 0) || numbers.length > (most ?? 0)) throw invalidLink();
  return numbers;
}

function wholeNumber(text: string) {
  if (!/^\d{1,9}$/.test(text)) throw invalidLink();
  return Number(text);
}
