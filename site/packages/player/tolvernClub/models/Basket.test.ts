/*
 * Tests a basket from the first scanned ticket to the platform's answer. The early cases fill
 * baskets in memory and check the rules, the refusals and the store of waiting tickets; the later
 * ones send a basket through submitEntries and look at the message returned and the marks left on
 * its tickets.
 */
import { MessageBus } from 'site/core/utils/messages/MessageBus';
import { SecondChanceGamesCollection } from 'site/externalServices/qz/models/SecondChanceModels';
import { useStandIn } from 'standin/testing';
import { expect, test } from 'vitest';
import { codeForPromotionService } from '../utils/entryCode';
import { submitEntries } from '../utils/submitEntries';
import { Basket, waitingTickets } from './Basket';
import { ruleOf } from './basketRules';

const standIn = useStandIn();
/**
 * Game 1711 counts with its promoPrice of 3, not its cost of 1. Game 1999, which the set below
 * names, is left out on purpose.
 */
const games = new SecondChanceGamesCollection([
  { gameNumber: 1710, gameName: 'Five', cost: 5 },
  { gameNumber: 1711, gameName: 'Three', cost: 1, promoPrice: 3 },
  { gameNumber: 123, gameName: 'Short', cost: 1 },
]);
/**
 * Five digits of game, nine of pack and fourteen of serial make the 28 that a full code needs.
 */
const code = (game: string, serial = 0, pack = '000001001') => `${game}${pack}${String(serial).padStart(14, '0')}`;
const set = { drawType: 'Collect The Set Promo', gameSetEntryValues: [{ gameNumbers: [1710, 1999] }] };

/**
 * Without a draw the basket is Brassmoor's; even an empty draw makes it Glimmerfold's. The index
 * becomes the serial, so two tickets of one game don't count as the same ticket.
 */
function filled(draw: object | undefined, ...tickets: string[]) {
  const basket = new Basket([], ruleOf(draw ? 'GLF' : 'BRM', draw && { drawType: null, ...draw }));
  for (const [index, game] of tickets.entries()) basket.addEntry(code(game, index), games);
  return basket;
}

// The two booleans are allowMoreEntries and allowSubmission. By cost, 5 + 3 reaches the 8 required
// and closes the basket, while the same 8 stays below the default of 10.
test.each([
  ['Brassmoor, empty', undefined, [], true, false],
  ['Brassmoor, one ticket', undefined, ['01710'], false, true],
  ['by count, short', { requiredEntryValueType: 2, requiredEntryValue: 2 }, ['01710'], true, true],
  ['by count, reached', { requiredEntryValueType: 2, requiredEntryValue: 2 }, ['01710', '01710'], false, true],
  [
    "by cost, at the club's price",
    { requiredEntryValueType: '1', requiredEntryValue: 8 },
    ['01710', '01711'],
    false,
    true,
  ],
  ['without a rule, below $10', {}, ['01710', '01711'], true, true],
  ['without a rule, at $10', {}, ['01710', '01710'], false, true],
  ['a set, short', set, ['01710'], true, false],
  ['a set, with a game that is not listed', set, ['01710', '01999'], false, true],
])('%s', (_name, draw, tickets, allowMoreEntries, allowSubmission) => {
  const basket = filled(draw, ...tickets);
  expect([basket.allowMoreEntries, basket.allowSubmission]).toEqual([allowMoreEntries, allowSubmission]);
});

// addEntry checks in a fixed order, so each code passes the checks ahead of the one it is meant
// for. The scanned ticket returns with another pack number and spaces around it, and is still
// known by its field.
test.each([
  ['28-digit number', {}, code('01710', 7).slice(1)],
  ['already scanned', {}, ` ${code('01710', 0, '999999999')} `],
  ['no eligible games', {}, code('00123', 7)],
  ['scan a different ticket', set, code('01711', 7)],
  ['all the tickets it needs', undefined, code('01711', 7)],
])('a second ticket is refused: %s', (reason, draw, second) => {
  const basket = filled(draw, '01710');
  expect(() => basket.addEntry(second, games)).toThrow(reason);
  expect(basket.tickets).toHaveLength(1);
});

test('the next player finds no tickets', () => {
  // The basket works on the stored array itself, so the ticket is found again under 501, as a
  // number or as text.
  new Basket(waitingTickets(501), ruleOf('BRM')).addEntry(code('01710'), games);
  expect([waitingTickets('501').length, waitingTickets(502).length]).toEqual([1, 0]);
  MessageBus.publish(MessageBus.EVENTS.SESSION_LOGOUT_COMPLETE);
  expect(waitingTickets(501)).toEqual([]);
});

test('a ticket that another player has entered is marked, and holds the basket back until it is removed', async () => {
  await standIn.signIn('lee@example.com');
  const taken = filled(undefined, '01710');
  expect(await submitEntries(taken, 'BRM', 601)).toBeUndefined();
  expect(taken.tickets).toEqual([]);

  // The same ticket as before, now with another player, beside one that nobody has entered.
  await standIn.signIn();
  const basket = filled({}, '01710', '01711');
  expect(await submitEntries(basket, 'GLF', 501)).toEqual({
    message: expect.stringMatching(/^One or more.*player\.$/),
  });
  expect(basket.tickets.map(({ error }) => error)).toEqual([expect.stringContaining('another player'), undefined]);
  expect(basket.allowSubmission).toBe(false);
  basket.removeEntry(0);
  expect(basket.allowSubmission).toBe(true);
});

/**
 * Game and serial of the ticket below, without its pack: the platform's field errors find their
 * ticket by this.
 */
const field = '0171000000000000000';
// After the reply come a part of the message, whether a subMessage goes with it, and the mark on
// the ticket. A failed set concerns the whole basket, so its ticket stays unmarked even though the
// field matches.
test.each([
  [{ code: 'SC_ENTRY_EXCEEDED_LIMIT' }, 'daily entry limit', true, undefined],
  [{ code: 'SC_ENTRY_LOCKED' }, 'locked out', false, undefined],
  [{ code: 'SC_MULTIPLE', fieldErrors: [{ field, code: 'SC_GAME_SET_FAILED' }] }, 'Multiple', false, undefined],
  [
    { code: 'SC_MULTIPLE', fieldErrors: [{ field, code: 'NEW' }] },
    'Multiple',
    false,
    expect.stringContaining('problem'),
  ],
  [null, 'having a problem', false, undefined],
])('the refusal %j', async (reply, message, offersHelp, mark) => {
  standIn.answer('/submissions', reply, 400);
  const basket = filled({}, '01710');
  const refusal = await submitEntries(basket, 'GLF', 501);
  expect(refusal?.message).toContain(message);
  expect(Boolean(refusal?.subMessage)).toBe(offersHelp);
  expect(basket.tickets.map(({ error }) => error)).toEqual([mark]);
});

// From 28 digits, one zero after the game number and the last eight digits go, which leaves 19.
// The number of 17 digits is sent as it is.
test.each([
  ['0118000200203713970493735789', '0118002002037139704'],
  ['01180002002037139', '01180002002037139'],
])('the outside service gets %s as %s', (scanned, sent) => {
  expect(codeForPromotionService(scanned)).toBe(sent);
});
