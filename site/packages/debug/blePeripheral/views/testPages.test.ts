import { MobileConfig } from 'site/config/MobileConfig';
import { DebugManager } from 'site/core/debugManager/DebugManager';
import { isLoading } from 'site/core/utils/loader/Loader';
import { MessageNotifier } from 'site/core/utils/messages/MessageNotifier';
import type { PhonePlugins } from 'site/core/utils/plugins/phone';
import type { BaseView } from 'site/core/views/BaseView';
import { memory, told } from 'standin/phone/phone';
import bluetooth from 'standin/phone/plugins/bluetooth';
import type { RADIO, TERMINAL } from 'standin/phone/radio/terminal';
import { useStandIn } from 'standin/testing';
import { afterEach, beforeEach, describe, expect, test, vi } from 'vitest';
import { BleCentralTestView } from '../../bleCentral/views/BleCentralTestView';
import { BlePeripheralHybridView } from './BlePeripheralHybridView';
import { BlePeripheralTestView } from './BlePeripheralTestView';

const standIn = useStandIn();
let view: BaseView;

interface Setting {
  on?: 'Android' | 'iOS';
  mode?: 'PERIPHERAL' | 'CENTRAL' | 'HYBRID';
  terminal?: keyof typeof TERMINAL;
  radio?: keyof typeof RADIO;
  fields?: Record<string, number | string>;
}

function start(Page: typeof BaseView, { on = 'Android', mode = 'HYBRID', terminal, radio, fields = {} }: Setting) {
  window.platform = on;
  document.documentElement.dataset.platform = on;
  window.plugins = bluetooth.plugins();
  memory.set('terminal', terminal ?? 'usual');
  memory.set('radio', radio ?? 'usual');
  MobileConfig.bleTestPageMode = `${mode}_MODE`;
  view = new Page().render();
  for (const [id, value] of Object.entries(fields)) view.$(`#${id}`).val(value);
  tap('Start Test');
}

const tap = (name: string) =>
  [...view.el.querySelectorAll('button')].find((each) => each.textContent === name)!.click();
const count = (pattern: RegExp) => told.filter((line) => pattern.test(line)).length;
const locks = (method: string) => standIn.sent.filter((each) => each.method === method);

async function pass(time: number) {
  for (let passed = 0; passed < time; passed += 50) await vi.advanceTimersByTimeAsync(50);
}

/** Also checks that the form is free again, and that nothing is left ticking, on the air or reserved. */
async function comeToRest(within = 60_000) {
  for (let passed = 0; passed < within && vi.getTimerCount(); passed += 500) await pass(500);
  expect(vi.getTimerCount()).toBe(0);
  expect(view.$(':disabled')).toHaveLength(0);
  expect(count(/scan has stopped/)).toBe(count(/scans/));
  expect(count(/advertising has stopped/)).toBe(count(/advertises/));
  expect(count(/^Disconnected/)).toBe(count(/^Connected/));
  expect(locks('DELETE')).toHaveLength(locks('PUT').length);
}

function column(heading: string) {
  tap('Display Test Summary');
  const text = view.$('#stats pre').text().trim();
  const [headings = [], ...lines] = text.split('\n').map((line) => line.trim().split('\t'));
  return lines.map((values) => values[headings.indexOf(heading)]);
}

beforeEach(() => {
  told.length = 0;
  Element.prototype.scrollIntoView = vi.fn();
  vi.useFakeTimers();
});
afterEach(() => {
  view.onViewRemove();
  DebugManager.stop();
  vi.useRealTimers();
  vi.restoreAllMocks();
});

describe('the page of three modes', () => {
  const twice = (text: string) => [text, text];

  test.each<[Setting, string[]]>([
    [{ mode: 'PERIPHERAL' }, twice('PERIPHERAL Success')],
    [{ mode: 'PERIPHERAL', on: 'iOS' }, twice('PERIPHERAL Success')],
    [{ mode: 'PERIPHERAL', terminal: 'absent' }, twice('Iteration TimeOut')],
    [{ mode: 'PERIPHERAL', radio: 'unsupported' }, twice('CENTRAL Success')],
    [{ mode: 'PERIPHERAL', radio: 'off' }, ['Unable to start Advertising.Stopping tests.']],
    [{ mode: 'HYBRID', radio: 'advertise' }, twice('CENTRAL Success')],
    [{ mode: 'CENTRAL', on: 'iOS', terminal: 'wrong' }, twice('CENTRAL Success')],
    [{ mode: 'CENTRAL', terminal: 'mute' }, twice('Iteration TimeOut')],
    [{ mode: 'CENTRAL', radio: 'write' }, twice('Iteration TimeOut')],
    [{ mode: 'CENTRAL', radio: 'hangs' }, twice('Iteration TimeOut')],
  ])('%j gives %j', async (setting, outcomes) => {
    start(BlePeripheralHybridView, { ...setting, fields: { totalIteration: 2 } });
    await comeToRest();
    expect(column('Wager Status')).toEqual(outcomes);
  });

  test('the strongest reader gets the test checksum and 16 bytes that end in the number, past 99 too', async () => {
    start(BlePeripheralHybridView, { mode: 'CENTRAL', fields: { totalIteration: 100, sleepTime: 0 } });
    await comeToRest(200_000);
    const written = told.filter((line) => line.startsWith('Written'));
    expect(written[6]).toMatch(/ 7e57ca27[0-9a-f]{20}070707070707$/);
    expect(written[99]).toMatch(/ 7e57ca27[0-9a-f]{20}100100100100$/);
    expect(locks('PUT')[0]?.body).toEqual([{ id: 'C4:7F:51:00:00:02' }, { id: 'C4:7F:51:00:00:01' }]);
    expect(view.$('#tailLog').text().split('\n')).toHaveLength(30);
  });

  test.each<[string, Setting, () => void]>([
    ['Stop while it waits for an answer', { mode: 'CENTRAL', terminal: 'mute' }, () => tap('Stop Test')],
    ['Stop in the pause', { fields: { sleepTime: 9000 } }, () => tap('Stop Test')],
    ['leaving while it scans', { mode: 'CENTRAL', terminal: 'absent' }, () => view.onViewRemove()],
    ['another mode while it advertises', { terminal: 'absent' }, () => view.render()],
  ])('%s ends the run at once', async (_name, setting, end) => {
    start(BlePeripheralHybridView, setting);
    await pass(2000);
    end();
    await comeToRest(2500);
    expect(column('Iteration')).toEqual(['1']);
    expect(MobileConfig.debugManager).toBe(false);
    view.onViewRemove();
    expect(MobileConfig.disableNoNetworkOnTestPage).toBe(false);
  });

  test('a scan that fails is tried again after a pause', async () => {
    start(BlePeripheralHybridView, { mode: 'CENTRAL', radio: 'scan', fields: { totalIteration: 1 } });
    const startScan = vi.spyOn(window.plugins!.bleCentral!, 'startScan');
    await pass(1000);
    expect(startScan).toHaveBeenCalledTimes(2);
    memory.set('radio', 'usual');
    await comeToRest();
    expect(column('Wager Status')).toEqual(['CENTRAL Success']);
  });

  test('a refused permission ends the run, and is told', async () => {
    const showFailure = vi.spyOn(MessageNotifier.prototype, 'showFailure').mockReturnValue();
    start(BlePeripheralHybridView, { mode: 'CENTRAL' });
    const request: PhonePlugins['permissions']['request'] = (_names, answer) => answer({ hasPermission: false });
    Object.assign(window.plugins!, { permissions: { request } });
    await comeToRest(2500);
    expect(showFailure).toHaveBeenCalledOnce();
    expect(count(/scans/)).toBe(0);
  });
});

describe('the peripheral page', () => {
  test('runs without end on a bare cart id, and Stop lets the attempt under way finish', async () => {
    start(BlePeripheralTestView, { on: 'iOS', terminal: 'late', fields: { retryCount: 0, deviceId: 'ab' } });
    await pass(7000);
    tap('Stop Test');
    await pass(20_000);
    expect(column('Iteration Status')).toEqual(['Success', 'Success']);
    expect(count(/has read the cart ab/)).toBe(2);
    view.onViewRemove();
    await comeToRest(2000);
  });

  test("a phone that can't start leaves Stop uncovered between its notices", async () => {
    start(BlePeripheralTestView, { radio: 'off', fields: { retryCount: 0 } });
    await pass(1500);
    expect(isLoading()).toBe(true);
    await pass(1000);
    expect(isLoading()).toBe(false);
  });

  test('goes on after a terminal that never acknowledges', async () => {
    start(BlePeripheralTestView, { terminal: 'mute', fields: { retryCount: 2, timeoutValue: 1000 } });
    await pass(10_000);
    expect(column('Wager Status')).toEqual(['Timeout before connect', 'Timeout before connect']);
  });
});

describe('the endurance test of the central role', () => {
  const cells = (selector: string) =>
    view
      .$(selector)
      .get()
      .map((cell) => cell.textContent);

  test('a limit of two runs two cycles, reserves nothing, and counts the retries', async () => {
    start(BleCentralTestView, { radio: 'connect', fields: { iterationsLimit: 2 } });
    const disconnect = vi.spyOn(window.plugins!.bleCentral!, 'disconnect');
    await pass(250);
    memory.set('radio', 'usual');
    await pass(2000);
    disconnect.mockImplementationOnce((_id, _done, failure) => failure('busy'));
    await comeToRest();
    expect(count(/^Written to the reader: [0-9a-f]{32}$/)).toBe(2);
    expect(standIn.sent).toEqual([]);
    expect(cells('tbody td:nth-child(9)')).toEqual(['1', '0']);
    expect(cells('tfoot td').slice(0, 3)).toEqual(['With retry or full failure: 50%', 'Full Failures: 0', '120']);
  });

  test.each<[Setting, string]>([
    [{ terminal: 'absent' }, 'connecting'],
    [{ radio: 'connect' }, 'connecting'],
    [{ radio: 'write' }, 'writing'],
  ])('%j fails the cycle at %s, and every average is 0', async (setting, step) => {
    start(BleCentralTestView, { ...setting, fields: { iterationsLimit: 1 } });
    await comeToRest();
    expect(cells('tbody td')).toEqual([`CYCLE FAILED - Cycle failed after retries at the ${step} step.`]);
    expect(cells('tfoot td').slice(2)).toEqual(Array(11).fill('0'));
  });
});
