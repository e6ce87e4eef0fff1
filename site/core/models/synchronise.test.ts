import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { BaseModel } from './BaseModel';
import { storedCopies } from './storedCopies';

class Draws extends BaseModel {
  override url() {
    return 'https://lottery.example/draws';
  }
}

const copy = { key: 'draw-info' };
const read = (options = {}) => new Draws().sync('read', undefined, { localstorage: { ...copy, ...options } });
let answers = 0;

beforeEach(() => {
  vi.useFakeTimers({ toFake: ['Date'] });
  answers = 0;
  vi.stubGlobal('fetch', async () => new Response(JSON.stringify({ draw: ++answers })));
});

afterEach(() => {
  localStorage.clear();
  vi.useRealTimers();
  vi.unstubAllGlobals();
  vi.restoreAllMocks();
});

const goOffline = () => vi.spyOn(navigator, 'onLine', 'get').mockReturnValue(false);

test('a young copy answers a read, an old or a refused one leads to the server', async () => {
  await read();
  vi.advanceTimersByTime(60_000);
  expect((await read()).body).toEqual({ draw: 1 });
  expect((await read({ forceRefresh: true })).body).toEqual({ draw: 2 });
  vi.advanceTimersByTime(60_001);
  expect((await read()).body).toEqual({ draw: 3 });
});

test('a time stamp whose copy is gone counts as stale', async () => {
  await read();
  localStorage.removeItem(copy.key);
  expect((await read()).body).toEqual({ draw: 2 });
});

test('without network any copy serves, and nothing is sent', async () => {
  await read();
  goOffline();
  vi.advanceTimersByTime(86_400_000);
  expect((await read({ forceRefresh: true })).body).toEqual({ draw: 1 });
  await expect(new Draws().sync('create')).rejects.toThrow('Please make sure you are connected to internet');
  await expect(read({ key: 'other' })).rejects.toThrow('Please make sure you are connected to internet');
  expect(answers).toBe(1);
});

test('the oldest copies make room for new ones', async () => {
  for (let draw = 1; draw <= 31; draw++) {
    await read({ key: `draw-${draw}` });
    vi.advanceTimersByTime(1);
  }
  expect(Object.keys(localStorage)).toHaveLength(60);
  goOffline();
  await expect(read({ key: 'draw-1' })).rejects.toThrow();
  expect((await read({ key: 'draw-2' })).body).toEqual({ draw: 2 });
});

test('a personal copy serves its player alone and goes at logout', async () => {
  let player = 1;
  storedCopies.belongTo(() => player);
  await read({ personal: true });
  player = 2;
  expect((await read({ personal: true })).body).toEqual({ draw: 2 });
  storedCopies.forgetPersonal();
  expect(Object.keys(localStorage)).toEqual([]);
});
