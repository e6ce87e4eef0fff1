import { MobileConfig } from 'site/config/MobileConfig';
import { currencyCentsToDollarsFormatted, inDollars } from 'site/core/utils/common/money';
import { CurrencyManager } from 'site/core/utils/managers/CurrencyManager';
import type { SubscriptionModel } from 'site/externalServices/qz/models/SubscriptionModel';
import type { WagerModel } from 'site/externalServices/qz/models/WagerModel';
import type { SystemBetType } from 'site/externalServices/qz/utils/gameRules';
import type { GameConfig } from 'site/game/common/GameConfig';
import { texts } from 'site/nls/firstTexts';
import { getBetTypeCost } from './betTypes';
import { gameOf } from './gameOf';

// All amounts are in cents. A price that can't be told, as before the game's rules are there, is 0: nothing that costs
// 0 can be bought.

const E_INSTANTS = '19';

/** What a new wager plays for: digits for an amount of their own, other games for a multiple of their price. */
export function getDefaultStake({ isPickGame, stakes = [], basePrice = 0 }: Partial<GameConfig>): number {
  const [first] = stakes;
  if (first === undefined) return basePrice;
  return isPickGame ? first : first * basePrice;
}

const stakeOf = (wager: WagerModel) => wager.get('stake') ?? getDefaultStake(gameOf(wager));

/** How many times over the wager pays for the extras that it chose. */
const extras = (wager: WagerModel) =>
  1 +
  (wager.get('multiplier') ? 1 : 0) +
  (wager.get('stdMultiplier') ? 1 : 0) +
  (wager.get('doubleMultiplier') ? 2 : 0);

/** Of one draw. */
export function calculateStake(wager: WagerModel): number {
  const { isKeno, isBubblix } = gameOf(wager);
  const { amountPerDraw, price, duration } = wager.attributes;
  if ((isKeno || isBubblix) && amountPerDraw) return amountPerDraw * extras(wager);
  // The price of Bubblix is that of all its numbers together.
  if (isKeno && price && duration) return price / duration;
  return stakeOf(wager);
}

export const getBonusCoefficient = (wager: WagerModel) => (gameOf(wager).isKeno ? extras(wager) : 1);

/** Of one draw without its extras. */
export function calculateAmountPerDraw(wager: WagerModel): number {
  const stake = gameOf(wager).isKeno && wager.get('stake');
  return stake ? stake / getBonusCoefficient(wager) : calculateStake(wager);
}

/** Of all draws; `draws` takes the place of the wager's own. */
export function calculateWagerPrice(wager: WagerModel, withoutAddon = false, draws?: number | string): number {
  const price = priceOf(
    wager,
    toDraws(draws || wager.get('duration')),
    withoutAddon ? 0 : (wager.getFendrelStake() ?? 0),
  );
  return Number.isFinite(price) && price > 0 ? price : 0;
}

/** Digits are played so many times at each of the draw times that were chosen. */
export const drawsOf = (wager: WagerModel): number =>
  (wager.get('duration') || 1) * ((gameOf(wager).isPickGame && wager.get('drawNames')?.length) || 1);

export const calculateSubscriptionPricePerDraw = (wager: WagerModel) => calculateWagerPrice(wager, true, 1);

export function calculateSubscriptionPrice(subscription: SubscriptionModel): number {
  const wager = subscription.get('wager');
  return wager ? calculateWagerPrice(wager, false, subscription.get('subscriptionDuration')) : 0;
}

/** What the platform takes for a wager that it has priced; the add-on's stake comes on top of that price. */
export const chargeOf = (wager: WagerModel, draws = 1) =>
  wager.get('paymentType') === 'POINTS'
    ? { money: 0, points: wager.get('paymentAmount') ?? 0 }
    : { money: draws * (wager.get('price') ?? 0) + (wager.getFendrelStake() ?? 0), points: 0 };

/** As the player reads it, in the currency that pays for the wager. */
export const formatCost = (cents: number, wager: WagerModel): string =>
  wager.get('paymentType') === 'POINTS'
    ? `${CurrencyManager.recalculate(cents, 'USD', 'POINTS')} ${texts.pointSymbol}`
    : inDollars(cents);

/** The offers to play many tickets on one board. */
export function getSystemBetTypesWithDetails(wager: WagerModel) {
  const { systemBetTypes = [] } = gameOf(wager);
  const { betName, systemLabel } = texts.systemWagering;
  return systemBetTypes.map((betType: SystemBetType) => {
    const play = wager.clone().set('systemBetType', betType.id);
    play.set('stake', calculateStake(play));
    if (!play.get('rows').length) play.addRow([1]);
    const price = calculateWagerPrice(play, true);
    const name = fill(betName, { number: betType.picks });
    const dollars = currencyCentsToDollarsFormatted(price);
    return {
      ...betType,
      name,
      price,
      label: fill(systemLabel, { name, tickets: betType.combinations, price: dollars }),
    };
  });
}

/** Where a play goes on until the player ends it, its price is that of a draw. */
const toDraws = (draws: number | string | undefined) =>
  draws === texts.CONTINUOUS_PLAY_VALUE ? 1 : Number(draws || 1);

function priceOf(wager: WagerModel, draws: number, addonStake: number): number {
  const game = gameOf(wager);
  const { gameName, productId, requestId, price, amount, stake, duration } = wager.attributes;
  const boards = wager.get('rows')?.length ?? 0;

  if (String(productId) === E_INSTANTS || gameName === 'einstants') return amount ?? 0;
  if (!boards) return 0;
  if (game.isKeno) return requestId || (MobileConfig.venuo && !stake) ? (price ?? 0) : stakeOf(wager) * (duration || 1);
  if (game.isPickGame || game.isPick6) return priceOfPicks(wager, game, draws) + addonStake;
  return priceOfDraws(wager, game, draws, addonStake);
}

function priceOfPicks(wager: WagerModel, game: Partial<GameConfig>, draws: number): number {
  const { rows, betType, drawNames, multiplier } = wager.attributes;
  const plays = getBetTypeCost(wager, betType)?.reduce((sum, cost) => sum + cost, 0) ?? rows.length;
  const price = plays * draws * stakeOf(wager);
  if (!game.isPickGame) return price + priceOfDoublePlay(wager, game, draws);
  const multiplied = multiplier ? price * (game.multiplierPrice ?? Number.NaN) : price;
  const addon = playsAddon(wager, game) ? rows.length * (game.addonPrice ?? 0) : 0;
  return multiplied * (drawNames?.length || 1) + priceOfDoublePlay(wager, game, draws) + addon;
}

function priceOfDraws(wager: WagerModel, game: Partial<GameConfig>, draws: number, addonStake: number): number {
  const { rows, multiplier, stdMultiplier, justTheJackpot } = wager.attributes;
  const { multiplierPrice = Number.NaN, stdMultiplierPrice = Number.NaN, addonPrice = 0, basePrice = 0 } = game;
  const boards = rows.length;
  const ofPlay = stakeOf(wager) + (multiplier ? multiplierPrice : 0) + (stdMultiplier ? stdMultiplierPrice : 0);
  const price = boards * draws * ofPlay * wager.getCombinations();
  const addonPlayed = playsAddon(wager, game);
  if (game.isCash5) return price + (addonPlayed ? boards * basePrice : 0);

  const addon = game.isPellmark && addonPlayed ? boards * draws * addonPrice : 0;
  const jackpotOnly = game.justTheJackpotEnabled && justTheJackpot ? (game.justTheJackpotUnitPrice ?? 0) : 0;
  return price + addon + priceOfDoublePlay(wager, game, draws) + jackpotOnly + addonStake;
}

/** One that was chosen may have become impossible with the boards, until the next step takes it out. */
const playsAddon = (wager: WagerModel, game: Partial<GameConfig>) =>
  wager.get('addonPlayed') && game.isAddonAvailable?.(wager) !== false;

const priceOfDoublePlay = (wager: WagerModel, game: Partial<GameConfig>, draws: number) =>
  game.hasDoublePlay && wager.get('doublePlay') ? (game.doublePlayPrice ?? 0) * wager.get('rows').length * draws : 0;

const fill = (text: string, values: Record<string, string | number>) =>
  text.replace(/\{(\w+)\}/g, (place, name) => String(values[name] ?? place));
