/*
 * Checks how two texts share the one reveal data string of a ticket, from reading through saving
 * to the end. The tables sit on the size limits, where one byte or character decides what is kept.
 */
import { expect, test } from 'vitest';
import { RevealPacking } from './RevealPacking';
import type { Wager } from './records';

/**
 * A euro sign takes three bytes in UTF-8, so 341 of them make 1,023 bytes in only 341 characters:
 * a limit counted in characters would fail these cases.
 */
const euros = (count: number) => '€'.repeat(count);

test.each<[string, Partial<Wager>, unknown[]]>([
  ['a packing', { revealData: '{"T":"mine","U":"other","hW":"game"}' }, ['game', 'mine']],
  ['the packing of another ticket', { revealData: '{"U":"other","hW":"game"}' }, ['game', undefined]],
  ["a game's own JSON", { revealData: '{"T":1}' }, ['{"T":1}', undefined]],
  ['a packing beside wager data', { revealData: '{"hW":"game"}', wagerData: '' }, ['{"hW":"game"}', '']],
])('a ticket is read with %s', (_, saved, expected) => {
  const { revealData, wagerData } = new RevealPacking().read({ externalTransactionId: 'T', ...saved } as Wager);
  expect([revealData, wagerData]).toEqual(expected);
});

// With 1,005 characters of wager data the packed text has 6 + 1,005 + 14 = 1,025, one too many, so
// the game's text goes alone.
test.each([
  ['both texts', 'game', 'mine', '{"T":"mine","hW":"game"}'],
  ['1,023 bytes of reveal data', euros(341), 'mine', `{"T":"mine","hW":"${euros(341)}"}`],
  ['1,024 bytes of reveal data', `${euros(341)}a`, 'mine', '{"T":"mine","hW":""}'],
  ['wager data that is too long', 'game', 'x'.repeat(1005), 'game'],
])('a save with %s', (_, revealData, wagerData, expected) => {
  expect(new RevealPacking().pack('T', { revealData, wagerData })).toBe(expected);
});

// Unlike a save, the end still accepts exactly 1,024 bytes.
test.each([
  ['1,024 bytes', `${euros(341)}a`, { hW: `${euros(341)}a` }],
  ['1,025 bytes', `${euros(341)}ab`, { hW: '' }],
  ['nothing', undefined, undefined],
])('a ticket that ends with %s of reveal data takes its wager data along', (_, revealData, expected) => {
  const packing = new RevealPacking();
  packing.pack('T', { revealData: 'game', wagerData: 'mine' });
  expect(packing.finish('T', revealData)).toEqual(expected);
});
