/*
 * Checks the facts told about single transactions and ordered wagers by comparing the finished
 * sheets with patterns. Records are built in place, described by describeTransaction or
 * describeOrder, turned into markup by factSheet and, in most cases, reduced to plain text by
 * textOf. The game configurations have to be loaded first, which the hooks see to.
 */
import { PlayerWagerModel } from 'site/externalServices/qz/models/PlayerWagerModel';
import { GameConfigurationLoader } from 'site/game/common/utils/rules/GameConfigurationLoader';
import { GameFlowConfigurationManager } from 'site/game/common/utils/rules/GameFlowConfigurationManager';
import { draftWager } from 'standin/data/draftWager';
import { useStandIn } from 'standin/testing';
import { beforeAll, beforeEach, expect, test } from 'vitest';
import { type FactSheet, factSheet } from './facts';
import { describeOrder } from './orderFacts';
import { describeTransaction } from './ticketFacts';

useStandIn();
// The flow configuration is set up once, whereas the rule sets are loaded again before each test.
beforeAll(() => GameFlowConfigurationManager.initialize());
beforeEach(async () => {
  await GameConfigurationLoader.loadGameRuleSets();
});

/**
 * Hidden text goes first, while its tags can still be found; then each run of tags and spaces
 * becomes one space. So "<b>Spots:</b> <i>2</i>" reads " Spots: 2 ".
 */
const textOf = (sheet: FactSheet) =>
  factSheet(sheet)
    .replace(/<span class="sr-only">.*?<\/span>/g, '')
    .replace(/(\s|<[^>]*>)+/g, ' ');

// Each case gives the fields of the record, the inside of its ticket and the text expected. In the
// third, 300 points over 3 draws make a ticket price of 100 points. The last has an unknown
// product and a broken ticket, and must still be described without throwing.
test.each([
  [
    { product: 12, transactionAmount: -250, subscriptionId: 77 },
    '<board-data qp="5" pwrqp="1">03 14 25 36 47 - 09</board-data><start-draw-date>2026-03-05T00:00</start-draw-date>',
    /Draw Date: 03\/05\/26 Subscription ID: 77 .* Modifier: No Amount: \$2.50 .* 3 14 25 36 47 QP5 9 QP1/,
  ],
  [{ product: 17 }, '<board-data type="5">1X23</board-data>', /Bet type: Straight Amount: .* Numbers: 1 2 3 $/i],
  [
    { product: '22', transactionPointAmount: 300, startDrawNumber: 8, endDrawNumber: 10 },
    '<board-data>01 02</board-data><b:multiplier>1</b:multiplier><number-of-draws>3</number-of-draws>',
    /End Draw Number: 10 .* Spots: 2 Purchase: 300 Points Ticket Price: 100 Points Multiplier: Yes/,
  ],
  [{ product: 19 }, '<b:reveal>Kites</b:reveal><b:grid-id>4</b:grid-id>', /Game Name: Kites Id: 1 Grid Id: 4/],
  [{ product: 12, lotteryTransactionType: 'CANCELLATION' as const }, '', /Status: Cancelled Amount: \$2.00/],
  [{ product: 999 }, '<broken', /999 Draw Date: invalid date/],
])('the record %j is told', (record, ticket, told) => {
  // The record is spread last, so its fields replace the usual ones; a case that names no amount
  // gets 200, shown as $2.00.
  const usual = { id: 1, lotteryTransactionType: 'WAGER' as const, transactionAmount: 200, body: `<t>${ticket}</t>` };
  expect(textOf(describeTransaction(new PlayerWagerModel({ ...usual, ...record })))).toMatch(told);
});

test.each(['VALIDATION', 'CLAIM'] as const)('a prize is no expense, though it has to be claimed (%s)', (type) => {
  const record = { id: 1, product: 12, lotteryTransactionType: type, transactionAmount: 2_000_000, body: '<t/>' };
  // Looks at the markup itself, as textOf would strip the class. The pattern allows no other
  // dollar sign between the credit look and the amount; 2,000,000 cents make $20,000.00.
  expect(factSheet(describeTransaction(new PlayerWagerModel(record)))).toMatch(/amount-credit[^$]*\$20,000.00/);
});

const wager = draftWager('Powerball', [[[1, 2, 3, 4, 5], [6]]], { price: 300 });

// Each case lists one pattern per sheet expected. The discount of 1 takes a dollar off 300 cents,
// which leaves $2.00. The free ticket makes two sheets: one at $0.00 that names the promotion, and
// one at $3.00 where the lookahead forbids any mention of it.
test.each([
  ['PENDING', {}, [/Price: \$3.00 .* Status: RETRYING/]],
  ['SUCCESS', { paymentType: 'POINTS' }, [/Price: 300 Points/]],
  ['SUCCESS', { gameName: 'KENO', stdMultiplier: true }, [/Targelle: No Double Targelle: No Multiplier: Yes/]],
  [
    'SUCCESS',
    { promotion: { prizeType: 'DISCOUNT', description: '<Spring>', prize: { discountPrize: { amount: 1 } } } },
    [/Price: \$2.00 .* Promotion applied: &lt;Spring&gt;/],
  ],
  [
    'SUCCESS',
    { promotion: { prizeType: 'FREE_TICKET', freeTickets: wager } },
    [/Price: \$0.00 .* Free Ticket/, /Price: \$3.00 (?!.*Promotion)/],
  ],
])('an ordered wager that is %s with %j is told', (status, more, told) => {
  // The wager travels as JSON text inside the item, with the fields of the case laid over the
  // common ones.
  const item = { id: 1, type: 'WAGER', status, data: JSON.stringify({ ...wager, ...more }), payment: { amount: 300 } };
  const deposit = { id: 2, type: 'MONEY_DEPOSIT', data: '{}', payment: { amount: 500 } };
  // Comparing whole lists also checks their length, so the deposit must not produce a sheet.
  expect(describeOrder([item, deposit]).map(textOf)).toEqual(told.map((text) => expect.stringMatching(text)));
});
