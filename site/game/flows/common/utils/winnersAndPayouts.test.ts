/*
 * Runs each kind of payout through `winnersAndPayoutsMarkup` and compares the text that remains
 * without the tags. Amounts are in cents, and every draw has the same estimated jackpot, so the
 * rows differ only in game and tiers.
 */
import type { PrizeTier } from 'site/externalServices/qz/models/Draw';
import { DrawInfoModel } from 'site/externalServices/qz/models/DrawInfoModel';
import { pellmark } from 'site/game/cash4/config';
import type { GameConfig } from 'site/game/common/GameConfig';
import { handfort } from 'site/game/handfort/config';
import { keno } from 'site/game/keno/config';
import { megaMillions } from 'site/game/megamillions/config';
import { pick4 } from 'site/game/pck4/config';
import { powerball } from 'site/game/powerball/config';
import { expect, test } from 'vitest';
import { winnersAndPayoutsMarkup } from './winnersAndPayouts';

/**
 * The default id of 9 is neither 1 nor 2, so such a tier never counts as a won jackpot.
 */
const tier = (drawType: string, name: string, shareCount: number, shareAmount: number, id = '9') =>
  ({ id, drawType, name, shareCount, shareAmount, totalAmount: shareCount * shareAmount }) as PrizeTier;
/**
 * Its id of 2 marks the cash winner, which Powerball leaves out and Mega Millions counts.
 */
const CASH_WINNER = tier('Regular', '5/5 CASH', 1, 700, '2');

// In the Pick 4 row the regular run comes first although an Emberix tier leads the list. Its name
// ` Box  24 EM` finds a label despite the spaces and capitals, `Corner` has none and becomes
// "unknown", and the tier of the mixed run appears nowhere. The straight shows $0.00 because
// nobody won it.
test.each<[string, GameConfig, PrizeTier[], string]>([
  [
    'Pick 4, by run',
    pick4,
    [
      tier('EMBERIX', ' Box  24 EM', 3, 17_950),
      tier('Regular', 'STRAIGHT', 0, 287_000),
      tier('Regular', 'Corner', 1, 250),
      tier('JADEORB/EMBERIX', 'Pair', 1, 100),
    ],
    'Straight: $0.00 unknown: $2.50 Emberix Box 24-Way: $179.50',
  ],
  [
    'Powerball, whose cash winners are left out',
    powerball,
    [CASH_WINNER, tier('Double Play', '5/5+pb DP', 0, 1)],
    'Estimated Payout: $0 DOUBLE PLAY® Estimated Payout: $10,000,000.00',
  ],
  [
    'Powerball, won',
    powerball,
    [tier('regular', '5/5 ANNU', 1, 700, '1')],
    'Estimated Payout: $1,500.00 DOUBLE PLAY® Estimated Payout: $0',
  ],
  ['Mega Millions, won in cash', megaMillions, [CASH_WINNER], 'Estimated Payout: $1,500.00'],
  [
    'Handfort',
    handfort,
    [tier('Dusklot', '5/5', 2, 900), tier('Instant', '4/5', 1, 100)],
    'Dusklot Top Prize Winners: 2 Dusklot Top Prize Payout: $9.00 Match 5 Payout: $9.00',
  ],
  [
    'Pellmark',
    pellmark,
    [tier('regular', '5/5+CB', 3, 1)],
    'Top Prize Annuity Payout: A day for life: $ 1000.00 # Top Prize Winners: 3',
  ],
  ['keno', keno, [tier('regular', '', 1200, 50)], 'Total Winners: 1,200 Total Payout: $600.00'],
  ['keno before the count', keno, [], 'Total Winners: Total Payout:'],
])('the payouts of %s', (_what, game, prizeTiers, expected) => {
  const markup = winnersAndPayoutsMarkup(new DrawInfoModel({ prizeTiers, estimatedJackpot: 150_000 }), game);
  // Tags and white space shrink to single spaces, so a change of layout alone doesn't break the
  // rows.
  expect(markup.replace(/(<[^>]+>|\s)+/g, ' ').trim()).toBe(expected);
});
