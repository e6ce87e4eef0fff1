/*
 * Builds the choices of a pick game's bet: its type, its draw times and its price. Each function
 * reads the wager's present state for what is chosen and, when the player chooses, writes back to
 * that same wager.
 */
import type { WagerModel } from 'site/externalServices/qz/models/WagerModel';
import type { BetType } from 'site/externalServices/qz/utils/gameRules';
import type { GameConfig } from 'site/game/common/GameConfig';
import { getSortedBetTypes } from 'site/game/common/utils/wager/betTypes';
import { completeWager } from 'site/game/common/utils/wager/newWager';
import { stakeChoice } from 'site/game/common/utils/wager/wagerOptions';
import type { Choice, MultipleChoice } from 'site/game/common/WagerOption';
import { escapeHtml } from 'site/nls/format';
import { texts } from 'site/nls/i18n';

/** The player chooses a group; the digits of each play then say which of its bet types it is. */
export function betTypeChoice(game: GameConfig, wager: WagerModel): Choice {
  const toValue = ({ id, groupId }: BetType) => ({ value: id, text: escapeHtml((groupId ?? id).toUpperCase()) });
  const values = getSortedBetTypes(game).map(toValue);
  const betType = wager.getBetType();
  return {
    name: 'betType',
    label: `${texts.pleaseSelectBetType}:`,
    values,
    chosen: betType && values.find(({ text }) => text === toValue(betType).text),
    choose: (id) => void completeWager(wager.set('betType', String(id)), game),
  };
}

/** At least one of them stays. */
export function drawTimesChoice({ drawNames = [] }: GameConfig, wager: WagerModel): MultipleChoice {
  // This list is taken when the choice is built, so the choice must be built anew after a change.
  const allChosen = wager.get('drawNames') ?? [];
  return {
    name: 'drawName',
    label: `${texts.pleaseSelectDrawing}:`,
    values: drawNames.map((name) => ({ value: name, text: escapeHtml(name.toUpperCase()) })).reverse(),
    allChosen,
    choose(name) {
      const others = allChosen.filter((each) => each !== name);
      // With midday and evening chosen, tapping midday leaves evening; tapping midday again adds
      // it back. Tapping the last one left does nothing.
      if (others.length) wager.set('drawNames', allChosen.includes(String(name)) ? others : [...others, String(name)]);
    },
  };
}

/**
 * The stake choice is spread first, so the name, label and popup given here win over its own.
 */
export const pricePointChoice = (game: GameConfig, wager: WagerModel): Choice => ({
  ...stakeChoice(game, wager),
  name: 'pricePoints',
  label: `${texts.pleaseSelectPricePoint}:`,
  popup: { selector: '#pricePointsPicker', title: texts.pleaseSelectPricePoint, shown: 3 },
});
