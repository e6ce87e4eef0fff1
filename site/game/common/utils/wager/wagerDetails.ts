import { inDollars } from 'site/core/utils/common/money';
import type { WagerModel } from 'site/externalServices/qz/models/WagerModel';
import { isFastDraw } from 'site/game/common/fastDrawGame';
import { texts } from 'site/nls/i18n';
import { getBetTypeLabel } from './betTypes';
import { gameOf } from './gameOf';
import { calculateAmountPerDraw, calculateWagerPrice } from './prices';

/** A label and what stands behind it; labels are markup, values are plain. */
export interface WagerDetail {
  label: string;
  value: string | number;
}

/** What a player chose besides the numbers: stake, draws and options, in the words of the game. */
export function describeWager(wager: WagerModel): WagerDetail[] {
  const game = gameOf(wager);
  const { i18n = {} } = game;
  const { duration, betType, drawNames, payoutOption } = wager.attributes;
  const words = texts.favoritesDetails;
  const stake = wager.get('amountPerDraw') ?? calculateAmountPerDraw(wager);

  const spots = game.isKeno ? words.spot : game.isBubblix ? words.numbersPlayed : undefined;
  const multiplierLabel = game.hasXtra ? i18n.xtraLabel : i18n.multiplierLabel;
  const optional = (isOffered: unknown, label: string | undefined, isOn: unknown) =>
    isOffered && label ? [{ label, value: isOn ? 'YES' : 'NO' }] : [];
  const known = (label: string | undefined, value: string | number | undefined) =>
    label && value ? [{ label, value }] : [];

  return [
    ...known(spots, wager.getSpots()),
    {
      label: i18n.wagerAmountLabel ?? i18n.PRICE_PER_DRAW_LABEL ?? words.drawPrice,
      value: inDollars(
        isFastDraw(game) || i18n.wagerAmountLabel ? stake : calculateWagerPrice(wager) / (duration || 1),
      ),
    },
    { label: words.drawNumber, value: duration },
    ...known(words.betType, getBetTypeLabel(wager, betType)),
    ...known(i18n.drawNamesLabel ?? words.drawTime, drawNames?.join(', ')),
    ...optional(game.hasMultiplier || game.hasXtra, multiplierLabel, wager.get('multiplier')),
    ...optional(game.hasDoubleMultiplier, i18n.doubleMultiplierLabel, wager.get('doubleMultiplier')),
    ...optional(game.hasStdMultiplier, i18n.stdMultiplierLabel, wager.get('stdMultiplier')),
    ...optional(game.hasAddon, i18n.addonLabel, wager.get('addonPlayed')),
    ...optional(game.hasDoublePlay, i18n.doublePlayLabel, wager.get('doublePlay')),
    ...known(i18n.payoutOption, payoutOption?.toUpperCase()),
    ...optional(game.justTheJackpotEnabled, i18n.justTheJackpotLabel, wager.get('justTheJackpot')),
  ];
}
