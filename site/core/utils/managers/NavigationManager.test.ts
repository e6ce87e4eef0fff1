/*
 * Checks which screen gets a way back that was left or set. Each row is a list of steps, run in
 * order on the one shared `NavigationManager`, and the address expected after them.
 */
import { expect, test } from 'vitest';
import { NavigationManager } from './NavigationManager';

const { leaveBackButtonUrl: leave, setBackButtonUrl: setOwn, reset } = NavigationManager;
const open = (screen: string) => () => NavigationManager.screenOpens(screen);

test.each<[string, (() => void)[], string | undefined]>([
  ['one that is left goes to the next screen', [() => leave('#menu'), open('game')], '#menu'],
  ['not to the one that leaves it', [() => leave('#menu')], undefined],
  ['nor to the one after that', [() => leave('#menu'), open('game'), open('step')], undefined],
  ['a screen that opens again keeps it', [() => leave('#menu'), open('game'), open('game')], '#menu'],
  ["a screen's own wins", [() => leave('#menu'), open('game'), () => setOwn('#')], '#'],
  ['and is not handed on', [() => setOwn('#menu'), open('game')], undefined],
  ['a reset forgets one that waits', [() => leave('#menu'), reset, open('game')], undefined],
])('the way back: %s', (_rule, steps, address) => {
  reset();
  // `reset` keeps the owner. Were it still "game" from an earlier row, opening "game" would count
  // as the same screen and keep `#menu`.
  NavigationManager.screenOpens('home');
  for (const step of steps) step();
  expect(NavigationManager.backButtonUrl).toBe(address);
});
