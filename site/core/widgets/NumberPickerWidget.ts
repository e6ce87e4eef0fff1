import { $, type Elements } from 'site/core/framework';

export interface PickedNumber {
  number: number;
  quickPick: boolean;
}

/** Games draw their main numbers from one range, and perhaps extra ones from another. */
type Part = 'primary' | 'secondary';

interface Range {
  count: number;
  low: number;
  high: number;
}

/** The grid on which a player marks the numbers of a board, one part after the other. */
export class NumberPickerWidget {
  numbers: Record<Part, PickedNumber[]> = { primary: [], secondary: [] };
  private mode: Part = 'primary';

  constructor(
    private readonly place: Elements,
    private readonly ranges: Record<Part, Range>,
    /** For digits: each tap adds one, and their order counts. */
    private readonly canRepeat = false,
  ) {}

  getMode = () => this.mode;
  isPrimaryFilled = () => this.isFilled('primary');
  isSecondaryFilled = () => this.isFilled('secondary');

  displayPrimary() {
    this.display('primary');
  }

  displaySecondary() {
    this.display('secondary');
  }

  /** Marks a number or takes its mark away. A full board takes no more: it never drops a number by itself. */
  clickNumber(number: number) {
    const chosen = this.numbers[this.mode];
    const isChosen = !this.canRepeat && chosen.some((each) => each.number === number);
    if (isChosen) this.numbers[this.mode] = chosen.filter((each) => each.number !== number);
    else if (!this.isFilled()) chosen.push({ number, quickPick: false });
    this.mark();
  }

  deleteLast() {
    this.numbers[this.mode].pop();
    this.mark();
  }

  clearNumbers() {
    this.numbers = { primary: [], secondary: [] };
    this.mark();
  }

  isFilled(part = this.mode) {
    return this.numbers[part].length === this.ranges[part].count;
  }

  private display(mode: Part) {
    this.mode = mode;
    const { low, high } = this.ranges[mode];
    const buttons = Array.from({ length: high - low + 1 }, (_, index) =>
      $('<button type="button" class="ball">')
        .attr('data-number', low + index)
        .text(low + index),
    );
    this.place.empty().append(...buttons);
    this.mark();
  }

  private mark() {
    const chosen = this.canRepeat ? [] : this.numbers[this.mode].map(({ number }) => number);
    const isFilled = this.isFilled();
    for (const button of this.place.children().get() as HTMLButtonElement[]) {
      const isChosen = chosen.includes(Number(button.dataset.number));
      if (!this.canRepeat) button.setAttribute('aria-pressed', String(isChosen));
      button.disabled = isFilled && !isChosen;
    }
  }
}
