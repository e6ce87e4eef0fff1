/*
 * Checks who hears a topic, how often, and what happens when handlers fail, come or go. The bus is
 * one object shared by these tests, so each starts with two receivers of one topic, and whatever
 * else it subscribes it must take off again, or later tests could hear it.
 */
import { beforeEach, describe, expect, test, vi } from 'vitest';
import { MessageBus } from './MessageBus';

class Screen {
  heard: unknown[] = [];
  refresh(data?: unknown) {
    this.heard.push(data);
  }
}

describe('MessageBus', () => {
  const topic = 'refreshPage';
  let first: Screen;
  let second: Screen;

  beforeEach(() => {
    vi.spyOn(console, 'log').mockImplementation(() => {});
    first = new Screen();
    second = new Screen();
    for (const screen of [first, first, second]) MessageBus.subscribe(topic, screen, screen.refresh);
    // Vitest runs a returned function after the test. Without a receiver the call removes the
    // method for both screens, as they share it through the prototype.
    return () => void MessageBus.unsubscribe(topic, Screen.prototype.refresh);
  });

  test('delivers once to each receiver, also when their handlers share a name', () => {
    MessageBus.publish(topic, 7);
    expect([first.heard, second.heard]).toEqual([[7], [7]]);
  });

  test('hears two functions of nobody, even when the build gave them one name', () => {
    const heard: string[] = [];
    const twins = ['first', 'second'].map(
      (word) =>
        function e() {
          heard.push(word);
        },
    );
    // With no receiver only the function itself tells subscriptions apart; the shared name `e`
    // counts for nothing.
    for (const twin of twins) MessageBus.subscribe('twins', undefined, twin);
    MessageBus.publish('twins');
    for (const twin of twins) MessageBus.unsubscribe('twins', twin);
    expect(heard).toEqual(['first', 'second']);
  });

  test('a receiver that leaves takes only its own subscription along', async () => {
    MessageBus.unsubscribe(topic, first.refresh, first);
    MessageBus.publish(topic);
    expect([first.heard.length, second.heard.length]).toEqual([0, 1]);
    expect(MessageBus.isSubscribed(topic, 'refresh')).toBe(true);
    // The mirror is written in a microtask, which runs before the test goes on from here.
    await Promise.resolve();
    expect(JSON.parse(sessionStorage.getItem('subscribedEvents') ?? '')).toEqual([{ topic, handler: 'refresh' }]);
  });

  test('a handler that throws is logged and the others still run; the log never holds the data', () => {
    const error = vi.spyOn(console, 'error').mockImplementation(() => {});
    first.refresh = () => {
      throw new Error('broken');
    };
    // Were the old subscriptions left, `second` would be served before the failing handler and
    // prove nothing about those after it.
    MessageBus.unsubscribe(topic, Screen.prototype.refresh);
    MessageBus.subscribe(topic, first, first.refresh).subscribe(topic, second, second.refresh);
    MessageBus.publish(topic, 'one-time-token');
    expect(second.heard).toEqual(['one-time-token']);
    expect(error).toHaveBeenCalledOnce();
    expect(JSON.stringify(vi.mocked(console.log).mock.calls)).not.toContain('one-time-token');
    // This handler is not the prototype's method, so the common cleanup would miss it.
    MessageBus.unsubscribe(topic, first.refresh);
  });

  test('handlers that come or go while a topic is delivered change the next delivery only', () => {
    MessageBus.unsubscribe(topic, Screen.prototype.refresh);
    const late = vi.fn();
    const leave = vi.fn(() => {
      MessageBus.unsubscribe(topic, leave);
      MessageBus.subscribe(topic, undefined, late);
    });
    MessageBus.subscribe(topic, undefined, leave);
    MessageBus.publish(topic);
    expect(late).not.toHaveBeenCalled();
    MessageBus.publish(topic).unsubscribe(topic, late);
    expect([leave.mock.calls.length, late.mock.calls.length]).toEqual([1, 1]);
  });
});
