/*
 * Describes the options of a wager as plain objects that a view can show: a name, texts, the
 * present value and a function that writes a new one. The texts and present values are worked out
 * when the object is made, while `choose` and `turn` write to the live wager, so a view has to ask
 * for a new object to show the change. Durations are stored in draws yet offered in days where a
 * day has several draws, with `drawsPerDay` converting both ways. Prices shown with the options
 * come from the shared price functions.
 */
import { SiteAnalyticsManager } from 'site/core/analytics/SiteAnalyticsManager';
import type { Wager } from 'site/externalServices/qz/models/Wager';
import type { WagerModel } from 'site/externalServices/qz/models/WagerModel';
import type { GameConfig } from 'site/game/common/GameConfig';
import type { Choice, Switch } from 'site/game/common/WagerOption';
import { escapeHtml, format } from 'site/nls/format';
import { texts } from 'site/nls/i18n';
import { drawsPerDay } from './newWager';
import { calculateWagerPrice, formatCost, getSystemBetTypesWithDetails } from './prices';

// The options that families of games share. Each changes the wager that it was made for.

export function drawsChoice(game: GameConfig, wager: WagerModel): Choice {
  const toValue = (draws: number) => ({ value: draws, text: String(draws) });
  // From stored draws to the number shown: 12 draws at 4 a day are 3. The note takes the singular
  // ending for exactly 1.
  const count = wager.get('duration') / drawsPerDay(game, wager);
  const [one, many] = game.isZNT
    ? [texts.defaultZntExtendedDrawSelectionSuffix, texts.defaultZntSubscriptionDrawSelectionSuffix]
    : [texts.defaultExtendedDrawSelectionSuffix, texts.defaultSubscriptionDrawSelectionSuffix];
  return {
    name: 'duration',
    label: texts.drawsToPlay,
    note: `${count} ${count === 1 ? one : many}`.toUpperCase(),
    values: (game.durations ?? []).map(toValue),
    chosen: toValue(count),
    // `drawsPerDay` is asked again at the time of the choice, since the draw names may have
    // changed after this object was made.
    choose: (draws) => void wager.set('duration', Number(draws) * drawsPerDay(game, wager)),
    popup: {
      selector: '#drawsPicker',
      title: game.isZNT ? texts.selectNumberOfDaysPlay : texts.selectNumberOfDrawsPlay,
      shown: 4,
    },
  };
}

/** One draw of each day, or all. */
export function drawNameChoice(game: GameConfig, wager: WagerModel): Choice {
  const toValue = (name: string) => ({ value: name, text: name });
  return {
    name: 'drawName',
    label: texts.selectDrawNamesPlay,
    values: (game.drawNames ?? []).map(toValue),
    chosen: toValue(wager.get('drawNames')?.[0] ?? ''),
    // Changes two fields that depend on each other, and keeps the number of days.
    choose(name) {
      // Has to come before the new name is set, because `drawsPerDay` depends on the draw names.
      // 12 draws of "ALL" at 4 a day are 3 days; with one draw a day the duration becomes 3. Read
      // afterwards, the 12 would count as 12 days.
      const days = wager.get('duration') / drawsPerDay(game, wager);
      wager.set('drawNames', [String(name)]);
      wager.set('duration', days * drawsPerDay(game, wager));
    },
  };
}

/** Games of digits tell their stakes in cents, other games as multiples of their price. */
export function stakeChoice({ isPickGame, stakes = [], basePrice = 0 }: GameConfig, wager: WagerModel): Choice {
  // Serves both the list and the present stake, so the two are formatted alike.
  const toValue = (cents: number) => ({ value: cents, text: formatCost(cents, wager) });
  // Stakes of pick games are taken as amounts; others are multiplied, so a stake of 2 at a base
  // price of 100 is offered as 200. The value that is stored is the product, not the multiple.
  return {
    name: 'stake',
    label: texts.selectAmountPlayDraw,
    values: stakes.map((stake) => toValue(isPickGame ? stake : stake * basePrice)),
    chosen: toValue(wager.get('stake')),
    choose: (cents) => void wager.set('stake', Number(cents)),
    popup: { selector: '#stakePicker', title: texts.selectAmountPlayDraw, shown: 4 },
  };
}

/** How many numbers a board has of which every combination is played. */
export function systemPlayChoice(wager: WagerModel): Choice {
  // Needs at least one type for a sensible hint: the least and greatest of an empty list are
  // Infinity and -Infinity.
  const types = getSystemBetTypesWithDetails(wager);
  // The labels are escaped here because `text` is used as markup.
  const values = types.map(({ id, label }) => ({ value: id, text: escapeHtml(label) }));
  const picks = types.map((type) => type.picks);
  // `chosen` is undefined until the wager's type matches one in the list. The hint names the range
  // of picks: types with 7, 8 and 9 numbers give 7 and 9.
  return {
    name: 'systemPlay',
    values,
    chosen: values.find(({ value }) => value === wager.get('systemBetType')),
    choose: (id) => void wager.set('systemBetType', id),
    popup: {
      selector: '#SystemPlayPicker',
      title: texts.systemWagering.systemWager,
      hint: texts.comboPlayPopupHint
        .replace('{from}', String(Math.min(...picks)))
        .replace('{to}', String(Math.max(...picks))),
      shown: 0,
    },
  };
}

/** How a jackpot would be paid. */
export function payoutChoice({ i18n }: GameConfig, wager: WagerModel): Choice {
  // The same word is stored on the wager and shown to the player, so changing a word in the list
  // changes the stored value too.
  const toValue = (payout: string) => ({ value: payout, text: payout });
  return {
    name: 'payoutOption',
    label: i18n?.payoutOption,
    values: ['Annuity', 'Cash'].map(toValue),
    chosen: toValue(wager.get('payoutOption') ?? ''),
    choose: (payout) => void wager.set('payoutOption', String(payout)),
  };
}

/** What the game offers for more money, by the words with which its texts begin. */
export function gameSwitches(game: GameConfig, wager: WagerModel): Switch[] {
  const { i18n, hasMultiplier, hasXtra, hasStdMultiplier, hasDoublePlay, hasAddon, justTheJackpotEnabled } = game;
  // A loosely typed copy, so that texts can be looked up by built keys such as `addonLabel` or
  // `addonHintText`; a game without texts gives an empty object.
  const words = { ...i18n } as Record<string, string | undefined>;
  // `name` begins the keys of the texts and `field` is where the wager keeps the answer; they
  // differ for `addon` and `addonPlayed`. An option without a label is left out even if the game
  // offers it. `toSwitch` may stand further down, as `offer` runs only in the final list.
  const offer = (isOffered: unknown, name: string, field: keyof Wager) =>
    isOffered && words[`${name}Label`] ? [toSwitch(name, field)] : [];
  // Just an explicit false blocks the add-on: a game without `isAddonAvailable` yields undefined
  // and leaves it open.
  const isBlocked = (field: keyof Wager) => field === 'addonPlayed' && game.isAddonAvailable?.(wager) === false;
  // A blocked switch tells what is needed in place of its price. Otherwise the note is the price
  // and the hint, and whichever is empty is filtered out so that no stray space remains.
  const toSwitch = (name: string, field: keyof Wager): Switch => ({
    name: field === 'addonPlayed' ? 'addon' : field,
    label: [words[`${name}Icon`], words[`${name}Label`]].filter(Boolean).join(' '),
    note: isBlocked(field)
      ? format(texts.wagerWizard.needsOwnNumbers, game.primarySelections)
      : [priceOf(wager, field), words[`${name}HintText`]].filter(Boolean).join(' '),
    isOn: !!wager.get(field),
    isBlocked: isBlocked(field),
    // The event is sent on turning on, not off, and also for the `xtra` switch, which writes the
    // same `multiplier` field.
    turn(isOn) {
      wager.set(field, isOn);
      if (field === 'multiplier' && isOn) SiteAnalyticsManager.execute('games-power_play', { game: game.apiName });
    },
  });
  // The first two switches share one field, so the second is held back when the game's texts have
  // an `xtra` entry.
  return [
    ...offer(hasXtra, 'xtra', 'multiplier'),
    ...offer(hasMultiplier && !i18n?.xtra, 'multiplier', 'multiplier'),
    ...offer(hasStdMultiplier, 'stdMultiplier', 'stdMultiplier'),
    ...offer(hasDoublePlay, 'doublePlay', 'doublePlay'),
    ...offer(hasAddon, 'addon', 'addonPlayed'),
    ...offer(justTheJackpotEnabled, 'justTheJackpot', 'justTheJackpot'),
  ];
}

/** The add-on that is played on a grid, and with a single board. */
export function fendrelSwitch(game: GameConfig, wager: WagerModel): Switch {
  // More than one board blocks the switch; the stake in the note is that of the game's first grid,
  // or 0 without grids.
  return {
    name: 'fendrel',
    label: `${texts.addFendrel}?`,
    note: `${formatCost(game.grids?.[0]?.stake ?? 0, wager)}. ${texts.FendrelPlayMsg}.`,
    isOn: !!wager.get('addonPlayed'),
    isBlocked: wager.get('rows').length > 1,
    // Goes through the model's own methods instead of setting `addonPlayed` directly as the other
    // switches do.
    turn: (isOn) => (isOn ? wager.setSimpleFendrelAddOnWager(game) : wager.unsetFendrelAddOnWager()),
    explanation: {
      text: `${texts.WhatIsFendrel}?`,
      // The view is loaded when the explanation is asked for, not with the options.
      popup: () => import('site/game/common/views/FendrelContentPopupView'),
    },
  };
}

/** "+ $1.00 a play": by how much the option raises the price of one board in one draw. */
function priceOf(wager: WagerModel, field: keyof Wager): string {
  // Cut down to one board and one draw, on a clone, so that trying the option both ways leaves the
  // player's wager alone.
  const play = wager.clone().set({ rows: wager.get('rows').slice(0, 1), duration: 1 });
  // Both calls set the same clone, so each price has to be taken before the next `set`. 300 with
  // the option and 200 without give 100; no difference gives an empty text, which the note leaves
  // out.
  const extra = calculateWagerPrice(play.set(field, true)) - calculateWagerPrice(play.set(field, false));
  return extra > 0 ? format(texts.wagerWizard.pricePerPlay, formatCost(extra, wager)) : '';
}
