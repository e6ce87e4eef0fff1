import { MobileConfig } from 'site/config/MobileConfig';
import { afterEach, expect, test } from 'vitest';
import { DebugManager } from './DebugManager';

const printers = { log: console.log, error: console.error };
afterEach(() => {
  Object.assign(console, printers);
  MobileConfig.debugManager = false;
});

const tap = (selector: string) => document.querySelector<HTMLElement>(selector)?.click();

test('keeps the lines between the two taps, grouped by their tag', () => {
  DebugManager.toggle();
  tap('#record');
  console.log('[Session] merged ');
  console.log({ token: 'secret' });
  console.log('plain');
  console.log('[Session] renewed');
  console.error(new Error('broken'));
  tap('#stopRec');
  console.log('[Session] after');
  const { messages } = JSON.parse(`{"messages":${DebugManager.getLogs().replace(/^.*?!(?=\[)/, '')}}`);
  expect(
    messages.map(({ type, messages: lines }: { type: string; messages: { message: string }[] }) => [
      type,
      ...lines.map(({ message }) => message),
    ]),
  ).toEqual([
    ['Session', 'merged', 'renewed'],
    ['common', 'plain'],
    ['error', 'Error: broken'],
  ]);
  DebugManager.toggle();
  expect(document.querySelector('.record-button')).toBeNull();
});

test('switching the recorder off ends a recording', () => {
  DebugManager.toggle();
  tap('#record');
  console.log('before');
  DebugManager.toggle();
  console.log('after');
  expect(DebugManager.getLogs().match(/before|after/g)).toEqual(['before']);
});
