/*
 * Runs the draw calls of `services` against replies that `useStandIn` supplies. Game rules are
 * installed once before the tests, so finding a draw by name and the default list of games both
 * rest on the three records below. The tests follow a draw from open to closed, then the stored
 * copies that answer without network, then the history from one page address to the next.
 */
import { services } from 'site/externalServices/qz/utils/ExternalServiceManagerFactory';
import { type GameRecord, setGameRules } from 'site/externalServices/qz/utils/gameRules';
import { useStandIn } from 'standin/testing';
import { afterEach, beforeAll, expect, test, vi } from 'vitest';

const standIn = useStandIn();
const games: GameRecord[] = [
  { classname: 'powerball', apiName: 'Powerball', primarySelections: 5, hasMultiplier: 'Power Play' },
  { classname: 'keno', apiName: 'KENO', isKeno: true },
  { classname: 'mega', apiName: 'Mega Millions', primarySelections: 5 },
];
/**
 * `Blinkwin` and `KENO` lead to the same record, so a draw named `Blinkwin` is found by asking for
 * `KENO`.
 */
const nameOf = (name: string) => (name === 'Blinkwin' ? 'KENO' : name);

beforeAll(() =>
  setGameRules({
    getGameConfiguration: (name) => games.find(({ apiName }) => apiName === nameOf(name)),
    getPlayableGameNames: () => games.map(({ apiName }) => apiName),
  }),
);
afterEach(() => {
  vi.useRealTimers();
  vi.restoreAllMocks();
});

test('draws are found by any name of their game, close, and get results', async () => {
  // Only `Date` is faked. Timers stay real, so awaited calls that depend on them can still finish.
  vi.useFakeTimers({ toFake: ['Date'], now: Date.UTC(2026, 2, 17, 15, 0) });
  const { model: draws } = await services.getDrawInfo();
  const open = draws.getOpenDrawByGameName('KENO');
  expect(open?.get('gameName')).toBe('Blinkwin');
  expect(draws.getOpenDrawByGameName('Powerball')?.getFormattedEstimatedJackpot()).toBe('412 Million');

  vi.setSystemTime((open?.get('closeTime') ?? 0) + 1000);
  const { model: later } = await services.getDrawInfo(1, 1, undefined, { games: ['KENO'] });
  const closed = later.getLatestClosedDraw('KENO');
  expect(closed?.get('id')).toBe(open?.get('id'));
  expect(closed?.get('results')[0]?.primary).toHaveLength(20);
});

test('without network the draws come from their copy, each question from its own; other calls fail in words', async () => {
  // The two questions leave copies under different keys, `draw-info:2,2,all,` and
  // `draw-info:2,2,Powerball,`, so neither overwrites the other.
  await services.getDrawInfo();
  await services.getDrawInfo({ gameNames: 'Powerball' });
  vi.spyOn(navigator, 'onLine', 'get').mockReturnValue(false);
  const all = await services.getDrawInfo();
  const some = await services.getDrawInfo({ gameNames: 'Powerball' });
  // By default 2 previous and 2 next draws are asked for: 3 games make 12, one game makes 4.
  expect([all.model.length, some.model.length]).toEqual([12, 4]);
  await expect(services.getKenoCurrentDrawResult('KENO')).rejects.toThrow(/connect/i);
});

test('a page of a proxy is no list of draws, and leaves their copy alone', async () => {
  await services.getDrawInfo();
  standIn.answer('/draws', 'Back soon');
  await expect(services.getDrawInfo()).rejects.toThrow();
  expect(services.getStoredDrawInfo()).toHaveLength(12);
});

test('history is read page by page until there is none left', async () => {
  const game = { apiName: 'Mega Millions' };
  const first = (await services.getDrawHistory(game)).model;
  const second = (await services.getDrawHistory(game, first.nextPageUrl)).model;
  const ids = [...first.draws, ...second.draws].map((draw) => draw.get('id'));
  // Two pages of 10 must join without gap or repeat: if the first id is 500, the last is 481.
  expect(ids).toEqual(Array.from({ length: 20 }, (_, index) => (ids[0] ?? 0) - index));
});
