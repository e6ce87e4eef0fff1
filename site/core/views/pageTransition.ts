import { mobileapp } from 'site/core/mobileapp';
import { isAndroidPlatform, isIOSPlatform, wantsNoMotion } from 'site/core/utils/common/platform';
import { wait } from 'site/core/utils/common/wait';
import { phonePlugin } from 'site/core/utils/plugins/phone';

export type Direction = 'left' | 'right' | 'up' | 'down';

export interface TransitionOptions {
  direction: Direction;
  duration: number;
  iosdelay: number;
  androiddelay: number;
}

const BACK: Record<Direction, Direction> = { left: 'right', right: 'left', up: 'down', down: 'up' };

document.addEventListener('backbutton', () => {
  mobileapp.direction = BACK[mobileapp.previousTransition as Direction];
});

/**
 * Lets the phone move from a picture of the old page to the new one, and resolves when the new one may take its place.
 * A browser has no such transition: there it is time at once.
 */
export async function startNativeTransition(name: string, options: TransitionOptions) {
  const direction: Direction = mobileapp.direction ?? options.direction;
  const wanted = mobileapp.transition ?? name;
  const { offset } = mobileapp;
  mobileapp.previousTransition = direction;
  for (const setting of ['direction', 'transition', 'offset']) delete mobileapp[setting];

  const transitions = phonePlugin('pageTransitions');
  if (!transitions || wantsNoMotion()) return;
  const fixedPixelsTop = fixedTop(direction, offset);
  const start = transitions[wanted] ?? transitions.slide;
  const failed = (error: unknown) => console.error('Slide content error:', error);
  start?.({ ...options, direction, fixedPixelsTop }, () => {}, failed);
  // Just before the phone starts to move, which it does after the delay of the options.
  const delay = (isAndroidPlatform() && options.androiddelay) || (isIOSPlatform() && options.iosdelay) || 10;
  await wait(delay - 10);
}

/** The height of what stays in place above the pages; a part that covers most of the screen moves with them. */
function fixedTop(direction: Direction, offset?: number) {
  const part = document.querySelector('[data-qz-selector=fixed-transition-part]');
  const isSideways = direction === 'left' || direction === 'right';
  const height = offset ?? (isSideways ? part?.getBoundingClientRect().bottom : 0) ?? 0;
  return height < document.documentElement.clientHeight / 1.75 ? Math.round(height) : 0;
}

/** Puts the new page in place while the style sheet moves both; the first page has none to push away. */
export async function slide(place: () => void) {
  const isFirst = !document.querySelector('#pageContent > *');
  if (isFirst || !document.startViewTransition || wantsNoMotion()) return place();
  const { classList } = document.documentElement;
  classList.add('is-sliding');
  classList.toggle('is-sliding-back', Boolean(mobileapp.backbutton));
  const transition = document.startViewTransition(place);
  // A newer page change ends the movement of this one, not its effect.
  transition.ready.catch(() => {});
  await transition.finished;
  classList.remove('is-sliding', 'is-sliding-back');
}
