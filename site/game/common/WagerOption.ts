import type { PopupRequest } from 'site/core/utils/managers/PopupRequest';

/** What a player chooses of a wager besides its numbers. All texts are markup. */
export type WagerOption = Choice | MultipleChoice | Switch;

export interface OptionGroup {
  title?: string;
  options: WagerOption[];
}

export interface ChoiceValue {
  value: string | number;
  text: string;
  note?: string;
}

/** One of several values. */
export interface Choice {
  name: string;
  label?: string;
  /** What is chosen, in words, where the values are bare numbers. */
  note?: string;
  /** Below the label. */
  hint?: string;
  values: ChoiceValue[];
  /** What it is now, also where it isn't offered any more. */
  chosen?: ChoiceValue;
  choose(value: string | number): void;
  /** The popup that has all values, where there are more than stand on the page. */
  popup?: {
    selector: string;
    title: string;
    hint?: string;
    /** How many of them stand on the page. */
    shown: number;
  };
}

/** Any of several values; choosing one again takes it back. */
export interface MultipleChoice extends Omit<Choice, 'chosen' | 'popup'> {
  allChosen: ChoiceValue['value'][];
}

export interface Switch {
  name: string;
  label: string;
  note?: string;
  isOn: boolean;
  isBlocked?: boolean;
  /** A link below it, and what it opens. */
  explanation?: { text: string; popup: PopupRequest['popupClass'] };
  turn(isOn: boolean): void;
}
