import { HOUR } from 'site/config/durations';
import { MobileConfig } from 'site/config/MobileConfig';
import { NavigationUtils } from 'site/core/utils/common/NavigationUtils';
import { DrawInfoModel } from 'site/externalServices/qz/models/DrawInfoModel';
import { PlayerTicketModel, type TicketWager } from 'site/externalServices/qz/models/PlayerTicketModel';
import { FavoritesManager } from 'site/game/common/managers/FavoritesManager';
import { GameFlowConfigurationManager } from 'site/game/common/utils/rules/GameFlowConfigurationManager';
import { WagerManager } from 'site/game/common/utils/wager/WagerManager';
import { useStandIn } from 'standin/testing';
import { afterEach, beforeAll, expect, test, vi } from 'vitest';
import { copySubscription, reBuyNow } from './buyAgain';
import { getParsedUpcomingAndPastWagers } from './days';
import { playForSecondChance } from './playForSecondChance';
import { inTheirDraws, ScanStoreNotifyManager, type TicketInDraw } from './ScanStoreNotifyManager';
import { boardsOf, faceOf, factsOf } from './ticketFace';

const standIn = useStandIn();

beforeAll(() => GameFlowConfigurationManager.initialize());
// Undoes the spies and the clock set by a test, so that the next one starts with the real date.
afterEach(() => {
  vi.restoreAllMocks();
  vi.useRealTimers();
});

/**
 * Draws are numbered from 1 in the order given, and the wager's drawIds follow them. Each is
 * CLOSED unless the draw says otherwise, and fields in wager override the defaults.
 */
function ticketIn(draws: object[], wager: Partial<TicketWager> = {}) {
  const gameName = wager.gameName ?? 'Powerball';
  const models = draws.map((draw, index) => new DrawInfoModel({ id: index + 1, gameName, status: 'CLOSED', ...draw }));
  const drawIds = models.map((draw) => draw.get('id'));
  return new PlayerTicketModel({ wager: { id: 1, gameName, drawIds, duration: 1, ...wager } }).setDraws(models);
}
/**
 * Takes the first item, which is the whole result for a ticket with one draw that isn't void.
 */
const itemOf = (...given: Parameters<typeof ticketIn>) => inTheirDraws([ticketIn(...given)])[0] as TicketInDraw;
const drawn = (...primary: string[]) => ({ results: [{ drawType: 'regular', primary }] });
const POWERBALL = drawn('07', '12', '23', '34', '45', '2', 'PB-12');

// The clock stands at noon on 4 July. Draw 6 is still marked OPEN but was due at 11:00, so it
// belongs to the past; draw 3 is PENDING and shows up in neither list. Draw 4, at midnight,
// already belongs to 5 July.
test("tickets stand under the phone's own days, the nearest first, and void ones nowhere", () => {
  const at = (day: number, hour: number, status: string) => ({ status, drawTime: +new Date(2026, 6, day, hour) });
  vi.setSystemTime(new Date(2026, 6, 4, 12));
  const draws = [at(2, 1, 'CLOSED'), at(3, 9, 'CLOSED'), at(4, 9, 'PENDING'), at(5, 0, 'OPEN'), at(4, 23, 'OPEN')];
  // Read before its draw, and not since.
  draws.push(at(4, 11, 'OPEN'));
  const tickets = [ticketIn(draws), ticketIn([at(4, 13, 'OPEN')]), ticketIn(draws, { status: 'CANCELLED' })];
  const [upcoming, past] = Object.values(getParsedUpcomingAndPastWagers(tickets)).map((days) =>
    days.map(({ prettyDayName, list }) => [prettyDayName, ...list.map(({ draw }) => draw.get('id'))].join(' #')),
  );
  // #1 is the second ticket's draw at 13:00, #5 the first ticket's at 23:00: items of different
  // tickets share one day, in order of time.
  expect(upcoming).toEqual(['Today #1 #5', 'Sunday, 5 July #4']);
  expect(past).toEqual(['Today #6', 'Friday, 3 July #2', 'Thursday, 2 July #1']);
});

// The prizes for draw 2 stand for a ticket whose prizes are there but lack an entry for this draw.
// After 23 hours that is still pending, after 25 it is lost. With no prizes at all, or no winning
// numbers, it stays pending however late it is.
test.each([
  ['won', 1, POWERBALL, [{ drawId: 1, amount: 400 }]],
  ['lost', 1, POWERBALL, [{ drawId: 1, amount: 0 }]],
  ['pending', 23, POWERBALL, [{ drawId: 2, amount: 400 }]],
  ['lost', 25, POWERBALL, [{ drawId: 2, amount: 400 }]],
  ['pending', 25, POWERBALL, []],
  ['pending', 25, {}, [{ drawId: 2, amount: 0 }]],
])('a ticket is %s %i hours after its draw (%#)', (face, hours, draw, prizes) => {
  const drawTime = Date.now() - hours * HOUR;
  expect(faceOf(itemOf([{ drawTime, ...draw }], { prizes }))).toBe(face);
});

test('a ticket tells all its draws, its add-ons by name, and its price as it was paid', () => {
  const paid = { paymentType: 'POINTS' as const, paymentAmount: 200, price: 200 };
  const facts = factsOf(ticketIn([{}, {}], { ...paid, gameName: 'KENO', boards: [{ multiplier: true }] }));
  // Turns tags and runs of white space into single blanks, so the pattern below depends on the
  // words and their order and not on the template's markup.
  const read = facts.replace(/(\s|<[^>]*>)+/g, ' ');
  expect(read).toMatch(/draws 2 .* Targelle Yes Double Targelle No Multiplier No .* Total Price 200 points/);
});

// A number counts just in its own group: the 7 drawn as a primary number marks the primary 7, not
// the secondary one, and the 2 among the results marks nothing. "07" and 7 are the same number,
// and PB-12 matches a secondary 12. The single text "057" is split into digits, of which 0 and 7
// match "047".
test.each([
  ['Powerball', POWERBALL, { primarySelections: [2, 7, 13], secondarySelections: [7] }, ['7']],
  ['Powerball', POWERBALL, { primarySelections: ['07'], secondarySelections: [12] }, ['7', 'power ball 12']],
  ['Pick 3', drawn('047'), { primarySelections: ['057'] }, ['0', '7']],
  ['Pick 6', drawn('01', '02', '03', '04', '05', '06'), { primarySelections: [6, 9] }, ['6']],
])('the hits of a %s board are marked', (gameName, result, board, hits) => {
  const { ticket, draw } = itemOf([result], { gameName, boards: [board] });
  document.body.innerHTML = boardsOf(ticket, draw);
  const marked = [...document.querySelectorAll('.is-match')].map((ball) =>
    ball.textContent.replace(' drawn', '').trim(),
  );
  expect(marked.map((text) => text.toLowerCase())).toEqual(hits);
});

// The stored ticket is a subscription with a price of 1, so the expected NORMAL type and null
// price show that neither is carried over. Stake, boards and duration are.
test.each([
  ['Powerball', 200, [1, 2, 3, 4, 5], '#game/powerball/wizard/3/quickpick/create'],
  ['Pick 3', 150, [4, 0, 7], '#game/pck3/wizard/3/build'],
  ['KENO', 500, [4, 17], '#game/keno/wizard/2/build'],
  ['BUBBLIX', 200, [4], '#game/bubblix/wizard/2/quickpick/create'],
])('%s is bought again as an ordinary wager without its old price', async (gameName, stake, numbers, route) => {
  const redirect = vi.spyOn(NavigationUtils, 'redirect').mockImplementation(() => {});
  const boards = [{ primarySelections: numbers }];
  const item = itemOf([{}], { gameName, stake, boards, duration: 2, price: 1, type: 'SUBSCRIPTION' });
  // Copied as a subscription first, so that reBuyNow has something to clear.
  await copySubscription(item);
  expect(WagerManager.isSubscription()).toBe(true);
  await reBuyNow(item);
  const wager = WagerManager.getWagerModel();
  expect(wager.toJSON()).toMatchObject({ stake, boards, duration: 2, price: null, type: 'NORMAL' });
  // The ticket's wager has id 1; the new one must have none, or it would pass for the stored
  // wager.
  expect([wager.id, WagerManager.isSubscription()]).toEqual([undefined, false]);
  expect(redirect).toHaveBeenLastCalledWith(route);
});

test('a ticket that is bought again does not become the favorite that was begun and left', async () => {
  vi.spyOn(NavigationUtils, 'redirect').mockImplementation(() => {});
  vi.spyOn(MobileConfig, 'convenience', 'get').mockReturnValue(false);
  vi.spyOn(MobileConfig, 'conveniencePlus', 'get').mockReturnValue(false);
  FavoritesManager.setCreateFavorite(true);
  FavoritesManager.resetState();
  // Shows that the flag outlives resetState at this point, so the false below comes from buying
  // again.
  expect(FavoritesManager.isCreateFavorite()).toBe(true);
  await reBuyNow(itemOf([{}], { boards: [{ primarySelections: [1, 2, 3, 4, 5] }] }));
  expect(FavoritesManager.isCreateFavorite()).toBe(false);
});

test('every page of tickets is read, and only the first for the home page', async () => {
  const pages = () => standIn.sent.filter(({ path }) => path.includes('ticket-store')).map(({ query }) => query.page);
  const fetchHere = fetch;
  // Prepares a fresh answer before each request goes on to the former fetch. Every page has one
  // ticket and names a next page, except page 2, which ends the series: pages 0, 1 and 2 make
  // three tickets.
  vi.stubGlobal('fetch', (address: string, init: RequestInit) => {
    const nextPageUrl = address.includes('page=2') ? null : 'more';
    standIn.answer('/ticket-store/', { tickets: [{ wager: { id: 1 } }], nextPageUrl });
    return fetchHere(address, init);
  });
  expect(await ScanStoreNotifyManager.getTickets()).toHaveLength(3);
  await ScanStoreNotifyManager.getUpcomingWagers();
  // The last entry belongs to getUpcomingWagers: one request that names no page, although its
  // answer offered a next one.
  expect(pages()).toEqual(['0', '1', '2', undefined]);
});

// An empty refusal means that the entry must succeed. A duplicate does, because the ticket is
// already entered, but a locked account is refused even with a duplicate.
test.each([
  [{ dto: { valid: true } }, ''],
  [{ dto: { valid: false, duplicate: true } }, ''],
  [{ dto: { valid: false } }, 'is invalid'],
  [{ dto: { valid: true, forwardingResults: { SecondChance: { state: 'REJECTED' } } } }, 'KV1'],
  [{ dto: { duplicate: true }, accountDisabled: true }, 'has been locked'],
])('only a ticket that is in the second chance is marked as sent: %j', async (verdict, refusal) => {
  await standIn.signIn();
  standIn.answer('/submissions', [{ code: 'KV1', ...verdict }]);
  const entry = playForSecondChance(ticketIn([], { id: 310_000_004, webCode: 'KV1' }));
  await (refusal ? expect(entry).rejects.toThrow(refusal) : entry);
  // Marking the ticket is the PUT request, so a refused ticket must not have sent one.
  expect(standIn.sent.some(({ method }) => method === 'PUT')).toBe(!refusal);
});
