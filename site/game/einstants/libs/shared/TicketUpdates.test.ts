/*
 * Drives the updates of one ticket on a fake clock with a gap of 1,000 ms. Each save that leaves
 * puts its confirmation into `unanswered`, so a test decides when the server answers, and the
 * length of that list counts the saves sent.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { TicketUpdates } from './TicketUpdates';

let unanswered: (() => void)[];
let updates: TicketUpdates;

beforeEach(() => {
  // This replaces Date as well as the timers, and the gap is measured with both.
  vi.useFakeTimers();
  unanswered = [];
  updates = new TicketUpdates(1000, (confirmed) => unanswered.push(confirmed));
});
afterEach(() => void vi.useRealTimers());

test('saves leave once in a gap, and the final update after the answer to the last of them', () => {
  const finalUpdate = vi.fn();
  // The saves come at 0, 200 and 600 ms. The first leaves at once, the second sets a timer for
  // 1,000, and the third finds that timer and adds nothing. The loop stops at 999, so one more
  // millisecond sends the second save.
  for (const pause of [200, 400, 399]) {
    updates.save();
    vi.advanceTimersByTime(pause);
  }
  updates.finish(finalUpdate);
  expect(unanswered).toHaveLength(1);
  vi.advanceTimersByTime(1);
  expect(unanswered).toHaveLength(2);

  unanswered[0]?.();
  expect(finalUpdate).not.toHaveBeenCalled();
  unanswered[1]?.();
  updates.finish(finalUpdate);
  updates.save();
  vi.runAllTimers();
  expect([finalUpdate.mock.calls.length, unanswered.length]).toEqual([1, 2]);
});

test('the answer to one save does not let the final update overtake one that waits', () => {
  const finalUpdate = vi.fn();
  updates.save();
  updates.save();
  updates.finish(finalUpdate);
  unanswered[0]?.();
  expect(finalUpdate).not.toHaveBeenCalled();
});

test('who leaves right after the end has it sent in place of a save that waits, and after one that is on its way', async () => {
  const finalUpdate = vi.fn((confirmed: () => void) => confirmed());
  updates.save();
  updates.save();
  updates.finish(finalUpdate);
  const left = vi.fn();
  void updates.leave(1000)?.then(left);
  // One millisecond short of the longest wait, so only the answer below can release the final
  // update.
  await vi.advanceTimersByTimeAsync(999);
  expect([finalUpdate.mock.calls.length, left.mock.calls.length]).toEqual([0, 0]);
  unanswered[0]?.();
  await vi.runAllTimersAsync();
  expect([finalUpdate.mock.calls.length, left.mock.calls.length, unanswered.length]).toEqual([1, 1, 1]);
});

test.each(['flush', 'cancel', 'leave'] as const)(
  '%s sends the end of a ticket once, whatever is unanswered',
  async (way) => {
    const finalUpdate = vi.fn();
    updates.save();
    updates.finish(finalUpdate);
    // Only `leave` uses the number: a wait of 0 runs out before any answer, and the final update
    // then goes without one.
    updates[way](0);
    await vi.runAllTimersAsync();
    updates.flush();
    unanswered[0]?.();
    expect(finalUpdate).toHaveBeenCalledOnce();
  },
);

// Two saves in a row send one and leave one waiting: `flush` sends that one too, `cancel` drops
// it.
test.each([
  ['flush', 2],
  ['cancel', 1],
] as const)('after %s no save waits any more', (operation, sent) => {
  updates.save();
  updates.save();
  updates[operation]();
  expect(unanswered).toHaveLength(sent);
  vi.runAllTimers();
  expect(unanswered).toHaveLength(sent);
});
