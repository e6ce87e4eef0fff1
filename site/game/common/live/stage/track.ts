import { createTimeline } from 'animejs/timeline';

export { eases } from 'animejs/easings/eases';

/** A change of some values, from the time `at` on. Times are in milliseconds; without an ease it is even. */
interface Move<Values> {
  at: number;
  duration: number;
  to: Partial<Values>;
  ease?: (share: number) => number;
}

/** Values as a function of the time, which can be asked in any order. Moves of one value follow each other. */
export function track<Values extends Record<string, number>>(
  start: Values,
  ...moves: Move<NoInfer<Values>>[]
): (time: number) => Values {
  const values = { ...start };
  const reached: Record<string, number | undefined> = { ...start };
  const timeline = createTimeline({ autoplay: false });
  for (const { at, duration, to, ease = 'linear' } of moves) {
    const spans = Object.entries(to).map(([name, end]) => [name, [reached[name], end]]);
    timeline.add(values, { ...Object.fromEntries(spans), duration, ease }, at);
    Object.assign(reached, to);
  }
  return (time) => {
    timeline.seek(Math.max(0, time));
    return { ...values };
  };
}
