import { services } from 'site/externalServices/qz/utils/ExternalServiceManagerFactory';
import { useStandIn } from 'standin/testing';
import { beforeEach, expect, test } from 'vitest';

const standIn = useStandIn();
const queries = () => standIn.sent.map(({ query }) => query);

beforeEach(() => standIn.signIn());

test('codes are read again until the drawing has them, at most three times, and not those that are refused', async () => {
  const submissions = '/api/v1/players/self/submissions';
  const verdict = (submissionId: number, more = {}) => ({ dto: { submissionId, valid: true, ...more } });
  const forwardingResults = { SecondChance: { state: 'Failed' } };
  standIn.answer(`${submissions}/1`, { submissionDtos: { 1: { submissionId: 1, forwardingResults } } });
  standIn.answer(`${submissions}/2`, { submissionId: 2, forwardingResults: {} });
  standIn.answer(`${submissions}/3`, { code: 'SYSTEM_ERROR' }, 500);
  const disabled = { ...verdict(5), accountDisabled: true };
  standIn.answer(submissions, {
    A: verdict(1),
    B: verdict(2),
    C: verdict(3),
    D: verdict(4, { duplicate: true }),
    E: disabled,
  });
  const { model } = await services.checkSecondChanceSubmissions([{ code: 'A' }]);
  expect(standIn.sent.map(({ path }) => path.replace(submissions, '')).sort()).toEqual([
    '',
    '/1',
    '/2',
    '/2',
    '/2',
    '/3',
  ]);
  expect(model.map((each) => [each.get('code'), each.isValid(), each.getStatus()])).toEqual([
    ['A', true, 0],
    ['B', true, 2],
    ['C', true, 2],
    ['D', false, 2],
    ['E', false, 2],
  ]);
  expect(model.isAccountLocked()).toBe(true);
});

test('all pages of a list are gathered, and one that fails fails them all', async () => {
  const games = await services.getAllSecondChanceGames({ query: { 'group-name': 'BRM' } });
  expect(games.length).toBe(12);
  expect(games.getGameByGameNumber('1701')?.get('gameName')).toBe('Double Kite');
  expect(queries()).toEqual([undefined, '2', '3'].map((page) => ({ 'group-name': 'BRM', ...(page && { page }) })));
  standIn.answer('page=2', { code: 'SYSTEM_ERROR' }, 500);
  await expect(services.getAllSecondChanceGamesAndDraws()).rejects.toThrow('trouble fetching eligible games');
});

test('only the submissions to the newest drawing are read where that is asked for', async () => {
  const draws = [100, 300, 200].map((openDate, index) => ({ drawNumber: index + 1, openDate }));
  standIn.answer('/players/self/draws', { draws, totalPages: 1 });
  const found = await services.getAllPersonalDrawsAndSubmissions({}, { query: { onlyRecentDraw: true } });
  expect(found.draws.pluck('drawNumber')).toEqual([2, 3, 1]);
  expect(queries()).toEqual([{ 'entries-only': 'true' }, { onlyRecentDraw: 'true', 'draw-ids': '2' }]);
});

test('a next page is asked for as the platform names it', async () => {
  const { body } = await services.getSecondChanceDraws('all', 'open');
  const { model } = await services.getSecondChanceDraws('all', 'open', body.nextPageUrl);
  expect(model.pluck('drawNumber')).toEqual([503, 601]);
  expect(queries().at(-1)).toEqual({ type: 'all', state: 'open', page: '2' });
});
