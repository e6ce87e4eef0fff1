/*
 * Builds the odds and prizes of Cash 5 as panels of ready markup, one for each match. The match
 * helper renders a template for each variant and joins the results, so a panel can show a match
 * with and without Targelle.
 */
import { formatNumber } from 'site/core/utils/common/money';
import type { OddsPage } from 'site/game/common/OddsPage';
import OddsAndPrizesTmpl from './templates/OddsAndPrizesTmpl.html';

/**
 * The odds are shares of 30, and 16 + 10 + 3 + 1 makes 30, so a change to one has to be balanced
 * in another.
 */
const MULTIPLIERS = [
  { factor: 2, odds: '16:30' },
  { factor: 3, odds: '10:30' },
  { factor: 4, odds: '3:30' },
  { factor: 5, odds: '1:30' },
];

/**
 * Prizes are whole dollars here, not cents: 250 with factor 5 is formatted from 1250.
 */
const match = (name: string, tier: string, variants: { name: string; odds: string; prize: number }[]) => ({
  name,
  content: variants
    .map((variant) =>
      OddsAndPrizesTmpl({
        title: variant.name,
        tier,
        odds: variant.odds,
        prize: `$${variant.prize}`,
        multiplied: MULTIPLIERS.map(({ factor, odds }) => ({
          factor,
          odds,
          prize: `$${formatNumber(factor * variant.prize)}`,
        })),
      }),
    )
    .join(''),
});

/**
 * The jackpot has no fixed prize to multiply, so it skips the helper and passes an empty list.
 */
export const oddsAndPrizes: OddsPage = {
  choice: 'Choose Match',
  panels: [
    {
      name: '5 of 5',
      content: OddsAndPrizesTmpl({
        title: 'Jackpot',
        tier: 'Jackpot*',
        odds: '1:1,221,759',
        prize: 'Jackpot*',
        multiplied: [],
      }),
    },
    match('4 of 5', 'Second', [
      { name: 'without TARGELLE', odds: '1:30,544', prize: 250 },
      { name: 'with TARGELLE', odds: '1:7,636', prize: 500 },
    ]),
    match('3 of 5', 'Third', [
      { name: 'without TARGELLE', odds: '1:392', prize: 15 },
      { name: 'with TARGELLE', odds: '1:261', prize: 30 },
    ]),
    match('2 of 5', 'Fourth', [{ name: 'with TARGELLE', odds: '1:31', prize: 5 }]),
  ],
  notes:
    'Overall Corvallen Cash 5 XTRA Odds: 1 in 25.71<br>Overall Odds of winning XTRA: 1 in 2.63<br>' +
    '<sup>*</sup>Prizes are estimated based on odds, expected sales, and number of winners for each prize level.',
};
