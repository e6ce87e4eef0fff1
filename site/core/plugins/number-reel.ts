import { $, type Elements } from 'site/core/framework';
import { shuffle } from 'site/core/utils/common/shuffle';
import './number-reel.css';

interface ReelOptions {
  wrapperClass?: string;
  /** One more than the highest number on the reel. */
  reelFace?: number;
  bonusBallClass?: string;
}

/** Turns each drawn number into a reel that runs past other numbers and stops at it. */
export function numberReel(
  balls: Elements,
  { wrapperClass = '', reelFace = 9, bonusBallClass = '' }: ReelOptions = {},
) {
  for (const ball of balls.get()) {
    const faces = shuffle(Array.from({ length: reelFace - 1 }, (_, index) => index + 1));
    const others = [...faces, '&nbsp;'].map((face) => `<div aria-hidden="true">${face}</div>`).join('');
    const result = $('<div data-ball>').append($(ball).contents());
    const reel = $('<div class="reel-1">').append(result, others);
    const face = $('<i>').addClass(bonusBallClass).append(reel);
    $(ball)
      .empty()
      .append($('<div>').addClass(wrapperClass).append($('<span>').append(face)));
  }
  return balls;
}
