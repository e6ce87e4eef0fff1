import type { Wager } from 'site/externalServices/qz/models/Wager';
import { WagerModel } from 'site/externalServices/qz/models/WagerModel';
import { isFastDraw } from 'site/game/common/fastDrawGame';
import type { GameConfig } from 'site/game/common/GameConfig';
import { getSortedBetTypes } from './betTypes';
import { calculateStake, getBonusCoefficient, getDefaultStake } from './prices';

/** A wager on the game, without boards yet. */
export function createWager(game: GameConfig): WagerModel {
  const wager = new WagerModel({ gameName: game.apiName, multiplier: false, duration: game.defaultDuration });
  return completeWager(game.interceptWagerInit?.(wager) ?? wager, game);
}

const CHOICES = [
  'rows',
  'duration',
  'drawNames',
  'betType',
  'systemBetType',
  'multiplier',
  'stdMultiplier',
  'doubleMultiplier',
  'doublePlay',
  'payoutOption',
  'justTheJackpot',
  'addonPlayed',
  'addonWagers',
] as const satisfies (keyof Wager)[];

/** The same numbers, draws and options as in one that was played, at today's price. */
export function playAgain(played: WagerModel, game: GameConfig): WagerModel {
  const { attributes } = played.clone();
  const chosen = Object.fromEntries(CHOICES.filter((name) => played.has(name)).map((name) => [name, attributes[name]]));
  // A subscription plays more draws in a row than can be chosen.
  if (game.durations && !game.durations.includes(attributes.duration / drawsPerDay(game, played))) chosen.duration = 1;
  if (isFastDraw(game)) chosen.amountPerDraw = amountPerDrawOf(played, game);
  return completeWager(createWager(game).set(chosen), game);
}

const PURCHASE_FIELDS = [
  'id',
  'status',
  'error',
  'requestId',
  'digest',
  'serialNumber',
  'signature',
  'transactionTime',
  'drawId',
  'drawIds',
  'drawStartDate',
  'drawEndDate',
  'paymentType',
  'paymentAmount',
  'discountAmount',
  'freeTickets',
  'subscriptionId',
] as const satisfies (keyof Wager)[];

/** A copy that knows nothing of where the wager was kept, or how it was bought. */
export function unbought(wager: WagerModel): WagerModel {
  const choices: Partial<Wager> = wager.clone().attributes;
  for (const field of PURCHASE_FIELDS) delete choices[field];
  return new WagerModel(choices);
}

/**
 * Gives a wager what its game asks and it lacks. One from elsewhere, as a favorite, may be older than an option or a
 * price, or play an extra that isn't sold, or not with its boards.
 */
export function completeWager(wager: WagerModel, game: GameConfig): WagerModel {
  wager.set({ gameName: game.apiName });
  if (game.isPickGame) completeBet(wager, game);
  if (isFastDraw(game)) wager.set('amountPerDraw', amountPerDrawOf(wager, game)).set('stake', calculateStake(wager));
  const { drawNames = [], isPickGame, annuityCashOptionSelectable, defaultPayoutOption, hasStdMultiplier } = game;
  const missing: Partial<Wager> = {
    stake: getDefaultStake(game),
    ...(annuityCashOptionSelectable && { payoutOption: defaultPayoutOption }),
    ...(hasStdMultiplier && { stdMultiplier: false }),
    ...(drawNames.length && !isPickGame && { drawNames: drawNames.slice(0, 1) }),
  };
  for (const name of Object.keys(missing) as (keyof Wager)[]) if (wager.has(name)) delete missing[name];
  if (wager.get('rows').length > 1 && wager.get('addonWagers')?.length) wager.unsetFendrelAddOnWager();
  if (wager.get('addonPlayed') && game.isAddonAvailable?.(wager) === false) missing.addonPlayed = false;
  if (game.isGameMatrixLoaded && !isFastDraw(game)) {
    if (wager.get('multiplier') && !game.multiplierPrice) missing.multiplier = false;
    // Where the player doesn't choose it, it is today's price.
    if (!game.isPickGame && !game.isZNT) missing.stake = getDefaultStake(game);
  }
  wager.set(missing);
  const [duration, perDay] = [wager.get('duration'), drawsPerDay(game, wager)];
  return duration % perDay ? wager.set('duration', duration * perDay) : wager;
}

/** Digits are played on the first bet that is offered, in the evening, until the player says otherwise. */
function completeBet(wager: WagerModel, game: GameConfig) {
  const { betType, drawNames, stake } = wager.attributes;
  const [first, second = first] = game.drawNames ?? [];
  wager.set({
    betType: betType ?? getSortedBetTypes(game)[0]?.id,
    drawNames: drawNames?.length || !second ? (drawNames ?? []) : [second],
    stake: stake || getDefaultStake(game),
  });
}

/** What is kept or was bought tells only its stake, which includes the add-ons. */
function amountPerDrawOf(wager: WagerModel, game: GameConfig): number {
  const { amountPerDraw, stake, price } = wager.attributes;
  if (amountPerDraw) return amountPerDraw;
  if (stake || price) return (stake || calculateStake(wager)) / getBonusCoefficient(wager);
  return game.defaultAmountPerDraw ?? getDefaultStake(game);
}

export const EVERY_DRAW = 'ALL';

/** How many draws a day the wager plays; its duration counts each of them. */
export const drawsPerDay = ({ isZNT, drawNames = [] }: GameConfig, wager: WagerModel) =>
  isZNT && wager.get('drawNames')?.[0]?.toUpperCase() === EVERY_DRAW ? drawNames.length - 1 : 1;
