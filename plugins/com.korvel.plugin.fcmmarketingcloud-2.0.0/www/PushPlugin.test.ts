import { checkArgs } from 'standin/phone/checkArgs';
import { expect, test, vi } from 'vitest';
import { createPushPlugin } from './PushPlugin';

function install() {
  const exec = vi.fn();
  return { exec, plugin: createPushPlugin({ exec, checkArgs }) };
}

test('events come through either callback of the open call, and only those that are known', () => {
  const { exec, plugin } = install();
  const [started, heard] = [vi.fn(), vi.fn()];
  // EVENT_ERROR goes in twice because `off` takes out one entry a call: one of the two stays, and
  // the single failure below is heard once.
  for (const name of ['EVENT_ERROR', 'EVENT_ERROR', 'EVENT_REMOTE_NOTIFICATION', 'EVENT_REGISTRATION'])
    plugin.on(name, heard);
  plugin.off('EVENT_ERROR', heard);
  plugin.initialize(started);
  expect(started).toHaveBeenCalledWith(null);

  const [success, failure] = exec.mock.calls[0]!;
  success({ _event: 'EVENT_REMOTE_NOTIFICATION', message: 'Hello' });
  failure({ _event: 'EVENT_ERROR' });
  // The first has a listener but is not passed on, the second has no name, and `null` stops before
  // `_handleEvent`.
  for (const dropped of [{ _event: 'EVENT_REGISTRATION' }, { message: 'Hello' }, null]) success(dropped);
  expect(heard.mock.calls.flat()).toEqual([
    { _event: 'EVENT_REMOTE_NOTIFICATION', message: 'Hello' },
    { _event: 'EVENT_ERROR' },
  ]);
});

test('a value of the wrong kind never reaches the native half', () => {
  const { exec, plugin } = install();
  const answer = () => {};
  expect(() => plugin.smcSetContactKey(null, answer, answer)).toThrow('KorvelPushPlugin.smcSetContactKey');
  // "*" lets `null` through where "s" threw; the one recorded call shows that the refused one
  // never got to `exec`.
  plugin.smcInitialize(null, answer, answer);
  expect(exec.mock.calls).toEqual([[answer, answer, 'KorvelPushPlugin', 'smcInitialize', [null]]]);
});
