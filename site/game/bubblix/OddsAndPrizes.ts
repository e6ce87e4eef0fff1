import { formatNumber } from 'site/core/utils/common/money';
import type { OddsPage } from 'site/game/common/OddsPage';
import OddsTableTmpl from 'site/game/common/templates/OddsTableTmpl.html';

/** A prize is so many times the wager. */
const MULTIPLES = [5, 7, 10, 15, 20, 25, 50, 100, 250];

/** By the wager in dollars: one in how many plays wins each of the multiples. */
const ODDS: [wager: number, odds: number[]][] = [
  [1, [31, 75, 105, 180, 270, 900, 2625, 3750, 15_000]],
  [2, [31, 90, 105, 150, 225, 750, 1875, 3750, 15_000]],
  [5, [29, 105, 120, 150, 180, 675, 1875, 3750, 15_000]],
  [10, [31, 105, 105, 150, 180, 525, 1725, 4500, 15_000]],
  [20, [31, 104, 104, 146, 180, 475, 1471, 4545, 15_000]],
];

export const oddsAndPrizes: OddsPage = {
  choice: 'Choose wager Amount',
  panels: ODDS.map(([wager, odds]) => {
    const name = `$${wager} Wager`;
    const rows = MULTIPLES.map((multiple, tier) => [
      `$${formatNumber(multiple * wager)}`,
      `1:${formatNumber(odds[tier] ?? '')}`,
    ]);
    return { name: name.replace(' ', ' <br>'), content: OddsTableTmpl({ name, headings: ['Prizes', 'Odds *'], rows }) };
  }),
  notes: '* Odds are approximate and may be rounded.',
};
