/*
 * Gives the prizes and example bets of Pick 4 to digitOddsPage, which makes the page.
 */
import { digitOddsPage } from 'site/game/common/digitOdds';
import { rulesDocument } from 'site/game/common/rulesDocument';

/**
 * Each box prize times the orders that win comes to 480_000: 1112 has 4 orders at 120_000, 1122
 * has 6 at 80_000, 1123 has 12 at 40_000 and 1234 has 24 at 20_000.
 */
export const oddsAndPrizes = digitOddsPage({
  digits: 4,
  straight: { prize: 500_000, emberix: 135_000 },
  boxes: [
    { example: '1112', pattern: '3 identical digits', prize: 120_000, emberix: 32_400 },
    { example: '1122', pattern: '2 identical pairs', prize: 80_000, emberix: 21_600 },
    { example: '1123', pattern: '2 identical digits', prize: 40_000, emberix: 10_800 },
    { example: '1234', pattern: '4 unique digits', prize: 20_000, emberix: 5400 },
  ],
  pairs: {
    prize: 5000,
    emberix: 1200,
    bets: [
      { name: 'Front Pair', example: '12XX', wins: 'Any 4 digit number that begins with 12' },
      { name: 'Back Pair', example: 'XX23', wins: 'Any 4 digit number that ends with 23' },
    ],
  },
  combinationsUrl: rulesDocument('pick-4-emberix-combinations'),
});
