/*
 * Checks the winners and payouts of Pick 6 and Cash 5 as a player reads them. `drawWith` builds a
 * draw from short tuples, the game's own utility turns it into markup, and `read` parses that into
 * lines to compare.
 */
import type { PrizeTier } from 'site/externalServices/qz/models/Draw';
import { DrawInfoModel } from 'site/externalServices/qz/models/DrawInfoModel';
import { Cash5Utils } from 'site/game/cash5/utils/Utils';
import { Pick6Utils } from 'site/game/pck6/utils/Pick6Utils';
import { expect, test } from 'vitest';

/**
 * `shareAmount` is in cents: 321400 reads as $3,214.00.
 */
type Tier = [drawType: string, name: string, shareCount: number, shareAmount: number];

const drawWith = (tiers: Tier[], primary: string[] = []) =>
  new DrawInfoModel({
    estimatedJackpot: 580_000_000,
    results: [{ drawType: 'Regular', primary }],
    prizeTiers: tiers.map(
      ([drawType, name, shareCount, shareAmount]) => ({ drawType, name, shareCount, shareAmount }) as PrizeTier,
    ),
  });

/** The section as it reads, line by line. */
function read(markup: string) {
  const page = document.createElement('div');
  page.innerHTML = markup;
  // Headings and terms come in the order of the page; a term is joined with the element after it,
  // which holds its value.
  return [...page.querySelectorAll('h3, dt')].map((each) =>
    each.tagName === 'DT' ? `${each.textContent} ${each.nextElementSibling?.textContent}` : each.textContent,
  );
}

test('Pick 6 tells who won the top prizes, and what the other matches paid', () => {
  const draw = drawWith([
    ['Regular', '6/6 ANNU', 0, 580_000_000],
    ['Regular', '6/6 CASH', 0, 290_000_000],
    ['Regular', '5/6', 11, 321_400],
    ['Double Play', '6/6 DP', 1, 0],
    ['Double Play', ' 5/6 DP <b>', 3, 50_000],
  ]);
  // A top prize without winners reads $0.00, though its share is given as 580000000. The won
  // Double Play one reads $250,000.00, though its share is 0. The blank before the last name is
  // gone, and its `<b>` comes out as text, not as a tag.
  expect(read(Pick6Utils.generateWinnersAndPayoutsHTML(draw))).toEqual([
    'Top Prize Winners: 0',
    '6/6 Payout: $0.00',
    '5/6 Payout: $3,214.00',
    'Double Play',
    'Top Prize Winners: 1',
    '6/6 DP Payout: $250,000.00',
    '5/6 DP <b> Payout: $500.00',
  ]);
  // Without prize tiers there is no markup at all, not even a heading.
  expect(Pick6Utils.generateWinnersAndPayoutsHTML(drawWith([]))).toBe('');
});

test('Cash 5 goes from the best match down, the Targelle before its plain match', () => {
  // Listed from the lower match up, so the expected order can't come from the input.
  const tiers: Tier[] = [
    ['Regular', '3/5', 2300, 1400],
    ['Regular', '3/5 B-E', 840, 3000],
    ['Regular', '4/5', 62, 51_300],
    ['Regular', '4/5 XTRA', 5, 90_000],
    ['JADEORB', '5/5', 0, 5_000_000],
  ];
  const jadeorb = ['Jadeorb Double Draw', '5/5 Payout: $0.00'];
  const plain = ['3/5 Payout w/Targelle: $30.00', '3/5 Payout: $14.00', ...jadeorb];
  // With 'B-01' among the numbers drawn the XTRA tier has no row; without drawn numbers, as below,
  // it has one.
  expect(read(Cash5Utils.generateWinnersAndPayoutsHTML(drawWith(tiers, ['01', 'B-01'])))).toEqual([
    '4/5 Payout: $513.00',
    ...plain,
  ]);
  expect(read(Cash5Utils.generateWinnersAndPayoutsHTML(drawWith(tiers)))).toContain('4/5 XTRA Payout: $900.00');
});
