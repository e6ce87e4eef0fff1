/*
 * Translates between what the server tells of a game and what a game may offer. One function turns
 * reveal details into defaults and sorted configurations, and the other builds such details from a
 * single wager, so that its result can be fed to the first.
 */
import type { RevealDetails, Wager } from './records';
import { pick } from './utilities';

/** The prices and spots that a game may offer, the cheapest first. */
export function obtainGameDetailsFromRevealDetails(details: RevealDetails) {
  // A default price of 0 counts as none. The result also stands in for a missing or empty price
  // list: with `price` 200 and no default, the prices on offer are [200].
  const pricePointGameDefault = details.defaultPrice || details.price;
  return {
    pricePointGameDefault,
    spotsGameDefault: details.defaultNumberOfSpots,
    availableNumberOfSpots: details.availableNumberOfSpots ?? [],
    availablePrices: details.availablePrices?.length ? details.availablePrices : [pricePointGameDefault],
    revealConfigurations: (details.prizeDetails ?? []).sort(
      (one, other) => one.price - other.price || (one.spots ?? 0) - (other.spots ?? 0),
    ),
  };
}

/** A game as far as one of its tickets tells. */
export const obtainRevealDetailsFromWager = (wager: Wager): RevealDetails => ({
  ...pick(wager, 'organizationName', 'productId', 'lotteryGridNumber', 'price', 'revealData'),
  id: wager.revealId,
  versionId: wager.revealVersionId,
  name: wager.revealName,
  availablePrices: [wager.price],
  availableNumberOfSpots: [wager.spots],
  defaultNumberOfSpots: wager.spots,
  prizeDetails: [pick(wager, 'spots', 'price', 'prizeTable', 'prizeStructure')],
});
