import type { DomEvent } from 'site/core/framework';
import { MessageBus } from 'site/core/utils/messages/MessageBus';
import OptionsTmpl from 'site/game/common/templates/OptionsTmpl.html';
import type { Choice, OptionGroup, Switch, WagerOption } from 'site/game/common/WagerOption';
import { texts } from 'site/nls/i18n';
import { DrawGameSummaryView } from './DrawGameSummaryView';

/** More values than these don't fit side by side on a narrow phone. */
const MOST_SEGMENTS = 5;
/** In characters, as "$10". */
const SHORT_VALUE = 3;

/** A step on which the player chooses and switches. A member says what, and puts `optionsMarkup()` into its page. */
export abstract class OptionsStepView extends DrawGameSummaryView {
  declare private drawn: Map<string, WagerOption>;

  abstract optionGroups(): OptionGroup[];
  /** Draws the page anew, as after a choice, which may change what else there is to choose. */
  abstract draw(): void;

  override events(): Record<string, string> {
    return {
      'change [data-option]': 'changeOption',
      'click [data-popup]': 'openPopup',
      'click [data-explain]': 'explain',
      'click [data-qz-selector=cancelWizard]': 'cancelWizard',
    };
  }

  optionsMarkup(): string {
    const groups = this.optionGroups();
    this.drawn = new Map(groups.flatMap(({ options }) => options.map((option) => [option.name, option])));
    return OptionsTmpl({ groups: groups.map(({ title, options }) => ({ title, options: options.map(toRow) })) });
  }

  changeOption({ currentTarget }: DomEvent) {
    const { checked, value, dataset } = currentTarget as HTMLInputElement;
    const option = this.drawn.get(dataset.option ?? '') as WagerOption;
    if ('values' in option) {
      option.choose(option.values[Number(value)]?.value ?? value);
      this.draw();
    } else {
      option.turn(checked);
      this.updateAmount();
    }
  }

  openPopup({ currentTarget }: DomEvent) {
    const choice = this.drawn.get(currentTarget.dataset.popup ?? '') as Choice;
    this.openChoicePopup(choice, () => this.draw());
  }

  explain({ currentTarget }: DomEvent) {
    const { explanation } = this.drawn.get(currentTarget.dataset.explain ?? '') as Switch;
    MessageBus.publish(MessageBus.EVENTS.OPEN_POPUP, { popupClass: explanation?.popup });
  }
}

function toRow(option: WagerOption) {
  if (!('values' in option)) return option;
  if ('allChosen' in option) return { ...option, type: 'checkbox', checked: option.allChosen, look: 'pills' };
  const row = toRadios(option);
  return { ...row, look: lookOf(row.values) };
}

/** A choice with many values shows the first on the page; behind them stands what was chosen of the rest, or "More". */
function toRadios(option: Choice) {
  const row = { ...option, type: 'radio', checked: [option.chosen?.value] };
  if (!option.popup || option.values.length <= option.popup.shown + 1) return row;
  const values = option.values.slice(0, option.popup.shown);
  const isChosen = !values.some(({ value }) => value === option.chosen?.value);
  return { ...row, values, more: { isChosen, text: isChosen ? option.chosen?.text : texts.wagerWizard.moreDraws } };
}

function lookOf(values: Choice['values']) {
  if (values.length <= MOST_SEGMENTS) return 'segments';
  if (values.some(({ text }) => text.length > SHORT_VALUE)) return 'pills';
  return values.length % MOST_SEGMENTS ? 'segments segments--many' : 'pills pills--fives';
}
