import { $, type Elements } from 'site/core/framework';
import { BaseSubView } from './BaseSubView';

interface BallGroup {
  numBalls: number;
  /** The game's class, for its extra balls. */
  class?: string;
}

/** A row of places for drawn or chosen numbers. Its option `numbers` holds the groups of balls. */
export class BallsSubView extends BaseSubView {
  override get className() {
    return 'balls';
  }

  override initialize() {
    for (const { numBalls, class: game } of this.options.numbers as BallGroup[]) {
      for (let count = 0; count < numBalls; count++) {
        const ball = $('<span class="ball ball--empty">').append($('<i data-ball>'));
        if (game) ball.addClass(`ball--extra ${game}`);
        this.$el.append(ball);
      }
    }
  }

  /** Fills the places from the left; without numbers all are empty. */
  override render(numbers: (number | string)[] = []) {
    this.places.each((index) => {
      if (numbers.length === 0 || index < numbers.length) this.setBall(index, numbers[index]);
    });
    return this;
  }

  /** Fills each group of places from the left. */
  renderBalls(...groups: number[][]) {
    const places = (this.options.numbers as BallGroup[]).flatMap(({ numBalls }, group) =>
      Array.from({ length: numBalls }, (_, place) => groups[group]?.[place]),
    );
    places.forEach((number, index) => void this.setBall(index, number));
    return this;
  }

  /** Marks what the player left empty, until it is filled. */
  highlightErrorFields(group = 0) {
    const isExtra = group > 0;
    this.$('.ball--empty')
      .filter((_index, ball) => ball.classList.contains('ball--extra') === isExtra)
      .addClass('is-invalid');
  }

  getBall(index: number): Elements {
    return this.places.eq(index);
  }

  setBall(index: number, number?: number | string) {
    const isEmpty = number === undefined || number === '';
    const ball = this.getBall(index)
      .text(number ?? '')
      .parent()
      .toggleClass('ball--empty', isEmpty);
    if (!isEmpty) ball.removeClass('is-invalid');
    return this;
  }

  /** Not the one that a reel holds inside a place. */
  private get places(): Elements {
    return this.$('.ball > [data-ball]');
  }
}
