/*
 * Checks what a wager costs, the code on its playslip and the bet type that a board falls into,
 * using the rules of the sample games. The wagers in the tables are built while the tests are
 * collected, before the hook has registered any game. The rules are there only once the tests run,
 * so building a wager must not depend on them, while prices, codes and bet types are worked out
 * inside the tests.
 */
import type { GameRuleSet } from 'site/externalServices/qz/models/Draw';
import type { Wager } from 'site/externalServices/qz/models/Wager';
import { WagerModel } from 'site/externalServices/qz/models/WagerModel';
import { GameConfigurationManager } from 'site/game/common/utils/rules/GameConfigurationManager';
import { GameFlowConfigurationManager } from 'site/game/common/utils/rules/GameFlowConfigurationManager';
import { findGame } from 'standin/data/games';
import { beforeAll, describe, expect, test } from 'vitest';
import { WagerUtils } from './WagerUtils';

/**
 * Has the shape of an open draw, as setGameParams takes it. Without rules that name a base price
 * the game would be left as it was.
 */
const openDrawOf = (gameName: string) => ({
  gameName,
  wagerAvailable: true,
  gameRuleSet: findGame(gameName)?.rules as GameRuleSet,
});

beforeAll(() => {
  // Not awaited: the games are registered before initialize returns, and only their arranging goes
  // on afterwards. The loop can therefore ask for the playable names at once.
  GameFlowConfigurationManager.initialize();
  for (const name of GameConfigurationManager.getPlayableGameNames())
    GameConfigurationManager.setGameParams(openDrawOf(name));
});

/** Boards are written as their numbers, an extra number behind "+". */
function wager(gameName: string, boards: string[], fields: Partial<Wager> = {}) {
  const made = new WagerModel({ gameName, ...fields });
  for (const board of boards) {
    // Without the trim, the blank after "+" would give an empty part, which Number turns into 0:
    // "+ 7" would become 0 and 7. A board without "+" leaves secondary undefined.
    const [primary, secondary] = board.split('+').map((part) => part.trim().split(' ').map(Number));
    made.addRow(primary as number[], secondary);
  }
  return made;
}

const twice = ['5 12 23 34 45 + 7', '1 2 3 4 5 + 6'];
const bothDraws = ['MIDDAY', 'EVENING'];

describe('the price of a wager', () => {
  // Digits: 2 boards at 50, in 2 draws on 3 days, make 600, doubled 1200; the instant prize adds
  // 200 once, giving 1400. A wheel pays for each order of its digits: 1 2 3 has 6 and 1 1 2 has 3,
  // so 9 times 50 is 450. Powerball: 2 boards at 200 for 3 draws make 1200; the multiplier and the
  // second draw each add 100 per board and draw, so 600 each time, up to 2400.
  test.each<[string, WagerModel, number]>([
    [
      'digits, both draws of three days, doubled, with the instant prize once',
      wager('Pick 3', ['1 2 3', '4 5 6'], {
        betType: 'STR',
        stake: 50,
        duration: 3,
        drawNames: bothDraws,
        multiplier: true,
        addonPlayed: true,
      }),
      1400,
    ],
    [
      'a wheel of digits that differ, and of a pair',
      wager('Pick 3', ['1 2 3', '1 1 2'], { betType: 'CMB6', stake: 50 }),
      450,
    ],
    [
      'wheels of four digits by their orders',
      wager('Pick 4', ['1 2 3 4', '1 1 2 3', '1 1 2 2', '1 1 1 2'], { betType: 'CB24', stake: 100 }),
      (24 + 12 + 6 + 4) * 100,
    ],
    ['digits without a stake play for the smallest', wager('Pick 3', ['1 2 3'], { betType: 'STR' }), 50],
    ['other games for their price', wager('Mega Millions', twice), 1000],
    ['three draws', wager('Powerball', twice, { duration: 3 }), 1200],
    ['with the multiplier', wager('Powerball', twice, { duration: 3, multiplier: true }), 1800],
    ['and the second draw', wager('Powerball', twice, { duration: 3, multiplier: true, doublePlay: true }), 2400],
    [
      'six numbers with the second draw',
      wager('Pick 6', ['1 2 3 4 5 6'], { betType: 'REGULAR', doublePlay: true }),
      300,
    ],
    ['the doubler', wager('Pellmark', twice, { duration: 2, stdMultiplier: true }), 1200],
    [
      'XTRA, and the instant prize once',
      wager('Cash 5', ['1 2 3 4 5'], { duration: 3, multiplier: true, addonPlayed: true }),
      1100,
    ],
    [
      'no instant prize with quick picks, which cannot have it',
      wager('Pick 3', [], { betType: 'STR', addonPlayed: true }).addRowsFromQuickPicks([{ boards: [[1, 2, 3]] }]),
      50,
    ],
    ['no boards', wager('Powerball', []), 0],
    ['an e-instant', wager('einstants', [], { amount: 500 }), 500],
    ['a bet type that the game does not know', wager('Pick 3', ['1 2 3'], { betType: 'ODD', stake: 50 }), 0],
  ])('%s', (_case, played, price) => {
    expect(WagerUtils.calculateWagerPrice(played)).toBe(price);
  });

  test('of a play without an end is that of one draw', () => {
    // The duration of 3 is left out of account here: 2 boards at 200 for a single draw make 400,
    // where the same wager costs 1200 above.
    expect(WagerUtils.calculateWagerPrice(wager('Powerball', twice, { duration: 3 }), true, 'Continuous Play')).toBe(
      400,
    );
  });
});

// The whole string is compared, so the order of its parts counts as much as their values. Board
// numbers are written with two digits each: 1 2 3 ends up as 010203.
test.each<[string, WagerModel, string]>([
  [
    'a jackpot game',
    wager('Powerball', ['5 12 23 34 45 + 7'], {
      stake: 200,
      duration: 2,
      multiplier: false,
      doublePlay: true,
      payoutOption: 'Annuity',
    }),
    'LOT4:WPD2MNZYK0A1S051223344507JA',
  ],
  [
    'digits',
    wager('Pick 3', ['1 2 3'], { betType: 'STR', stake: 50, multiplier: false, drawNames: ['EVENING'] }),
    'LOT4:WND1MNXNK0A1BSS010203T2',
  ],
  [
    'six numbers, whose second draw comes before them',
    wager('Pick 6', ['1 2 3 4 5 46'], { betType: 'REGULAR', stake: 200, doublePlay: true, payoutOption: 'Cash' }),
    'LOT4:W6D1K0A1JCZYS010203040546',
  ],
  [
    'five numbers with their price in dollars',
    wager('Cash 5', ['1 2 3 4 5'], { stake: 200 }),
    'LOT4:W3D1XNK0A2S0102030405',
  ],
])('the playslip code of %s', (_case, played, code) => {
  expect(WagerUtils.getQRCodeDataString(played, played.get('gameName') as string)).toBe(code);
});

// The chosen type stands for a group, and the repeated digits of the board decide which member
// applies, by the number of different orders. Of four digits, 1 2 3 4 has 24, 1 1 2 3 has 12, 1 1
// 2 2 has 6 and 1 1 1 2 has 4; the types expected here end in that number.
test.each([
  ['Pick 3', 'BOX6', [1, 2, 3], 'BOX6'],
  ['Pick 3', 'BOX6', [1, 1, 2], 'BOX3'],
  ['Pick 4', 'BX24', [1, 2, 3, 4], 'BX24'],
  ['Pick 4', 'BX24', [1, 1, 2, 2], 'BOX6'],
  ['Pick 4', 'EA24', [1, 1, 1, 2], 'EA4'],
  ['Pick 4', 'CB24', [1, 1, 2, 3], 'CB12'],
])('%s: in the group of %s the board %j is %s', (gameName, chosen, numbers, betType) => {
  const game = GameConfigurationManager.getGameConfiguration(gameName);
  // The lookup may give undefined; stopping here names the missing game and lets the compiler take
  // it as present below.
  if (!game) throw new Error(`${gameName} is missing`);
  expect(WagerUtils.determineBetType(numbers, WagerUtils.betTypesAvailable(game, chosen))).toBe(betType);
});
