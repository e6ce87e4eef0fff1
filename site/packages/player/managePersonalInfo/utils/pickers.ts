import { MessageBus } from 'site/core/utils/messages/MessageBus';
import { texts } from 'site/nls/i18n';
import { FilteredPickerPopupView } from '../views/FilteredPickerPopupView';

export interface PickerList {
  title: string;
  /** Each with the value that is kept and the name that players read, in the order in which they are offered. */
  choices: [value: string, name: string][];
}

export const pickerLists = {
  states: (): PickerList => ({ title: texts.selectYourState, choices: Object.entries(texts.states) }),
  countries: (): PickerList => ({
    title: texts.country,
    choices: Object.entries(texts.countries).sort(([, one], [, other]) => one.localeCompare(other)),
  }),
  suffixes: (): PickerList => ({
    title: texts.selectSuffix,
    choices: [['', texts.none], ...Object.values(texts.suffixList).map((name): [string, string] => [name, name])],
  }),
};

/** The value that the player taps, or nothing when the list is closed. */
export const pickFrom = (list: PickerList, selected?: string) =>
  new Promise<string | undefined>((answer) => {
    MessageBus.publish(MessageBus.EVENTS.OPEN_POPUP, {
      popupClass: FilteredPickerPopupView,
      data: { ...list, selected },
      successCallback: answer,
      cancelCallback: () => answer(undefined),
    });
  });
