/*
 * Checks how a raw claim becomes the words and figures of its row, how the filter then finds it by
 * day, and how ticket codes of different lengths are grouped. `present` fills in a paid claim for
 * a draw game, so that a case names just the fields it is about.
 */
import { type Claim, MyClaimsModel } from 'site/externalServices/qz/models/MyClaimsModel';
import { GameFlowConfigurationManager } from 'site/game/common/utils/rules/GameFlowConfigurationManager';
import { useStandIn } from 'standin/testing';
import { beforeEach, expect, test } from 'vitest';
import { filterOptions, NO_FILTER, passes } from './claimsFilter';
import { presentClaim } from './presentClaim';
import { serialNumberFormatter } from './serialNumberFormatter';

useStandIn();
beforeEach(() => GameFlowConfigurationManager.initialize());

const states = [{ state: 'MC_PAID', type: 'MC_COMPLETED', mobileLabel: 'Paid', mobileMessage: '', webClaimLabel: '' }];
const present = (claim: Partial<Claim>) =>
  presentClaim(new MyClaimsModel({ ticketType: 1, gameName: 'MEGA', claimState: 'MC_PAID', ...claim }), states);

test.each([
  ['PCK4', 'pck4'],
  ['pck6', 'pick6'],
  ['CASH4', 'cash4'],
  ['MEGA MILLIONS', 'mega'],
  ['PICK-3', 'pck3'],
  ['KENO', 'keno'],
  ['CV5', undefined],
])('a claim for %s belongs to the game %s', (gameName, classname) => {
  // Without a known game `classname` is undefined, and so is the expected tab: a draw claim stands
  // on a tab only when its game is recognised.
  expect(present({ gameName })).toMatchObject({ game: { classname }, tab: classname && 'MC_COMPLETED' });
});

// Amounts come in cents: 900 - 200 - (150 + 50) = 500, shown as $5.00. The additional withholding
// counts only beside taxes, so 287000 keeps its full $2,870.00. A web claim without a gross prize
// falls back on `totalPrizeValue`: 75,000 - 5,000 = 70,000, or $700.00.
test.each<[Partial<Claim>, object]>([
  [
    { grossPrize: 900, setOffs: 200, taxes: 150, additionalWithholdingAmount: 50 },
    { grossPrize: '$9.00', taxes: '-$2.00', hasSetOff: true, total: '$5.00' },
  ],
  [
    { grossPrize: '287000', additionalWithholdingAmount: 50 },
    { amount: '$2,870', taxes: undefined, total: '$2,870.00' },
  ],
  [{ taxes: 150 }, { amount: 'n/a', grossPrize: 'n/a', total: 'n/a' }],
  [
    { webClaim: 1, totalPrizeValue: 75_000, taxes: 5000 },
    { amount: '$750', hasDetails: false, grossPrize: '$750.00', total: '$700.00' },
  ],
  [{ webClaim: 1 }, { amount: false, total: 'n/a' }],
  [
    { drawStartDate: 1, drawEndDate: 2 },
    { drawDate: 'Multiple Draws', paidDate: 'n/a' },
  ],
  [{ claimState: 'MC_NEW' }, { tab: undefined, label: '', paidDate: undefined }],
])('%j is shown as %j', (claim, shown) => {
  expect(present(claim)).toMatchObject(shown);
});

// 21:00 at UTC-5 is 02:00 UTC on the next day, so row and filter both say 5 March. The empty day
// leaves both sides open and lets the claim through.
test('a claim made on a New York evening is found under the day that its row shows', () => {
  const claim = present({ claimCreationDate: Date.parse('2020-03-04T21:00-05:00') });
  const isOn = (day: string) => passes(claim, { ...NO_FILTER, filter_date_from: day, filter_date_to: day });
  expect(claim.claimDate).toBe('03/05/2020');
  expect(['2020-03-04', '2020-03-05', '2020-03-06', ''].map(isOn)).toEqual([false, true, false, true]);
  expect(filterOptions([claim]).dateMin).toBe('2020-03-05');
});

const SERIAL = '0412310000002175838';

// The 56 characters are 20 + ":" + 19 + ";" + 15, cut at the signs; the 65 are 11 + 19 + 35, cut
// by position. Twenty characters match no layout and come back unchanged.
test.each([
  [SERIAL, '0412-310000002-175838'],
  ['01234567890123456789012345', '01-2345-6789012-345-6789012345'],
  [`${'x'.repeat(20)}:${SERIAL};${'x'.repeat(15)}`, '0412-310000002-175838'],
  [`${'x'.repeat(11)}${SERIAL}${'x'.repeat(35)}`, '0412-310000002-175838'],
  [`${SERIAL}0`, `${SERIAL}0`],
])('the ticket %s reads %s', (code, shown) => {
  expect(serialNumberFormatter(code)).toBe(shown);
});
