/*
 * Gives the prizes and example bets of Pick 3 to digitOddsPage, which makes the page.
 */
import { digitOddsPage } from 'site/game/common/digitOdds';
import { rulesDocument } from 'site/game/common/rulesDocument';

/**
 * Box prizes shrink as more orders win: 112 has 3 orders and 16_000, 123 has 6 and 8000, so both
 * come to 48_000.
 */
export const oddsAndPrizes = digitOddsPage({
  digits: 3,
  straight: { prize: 50_000, emberix: 18_000 },
  boxes: [
    { example: '112', pattern: '2 identical digits', prize: 16_000, emberix: 6000 },
    { example: '123', pattern: '3 unique digits', prize: 8000, emberix: 3000 },
  ],
  pairs: {
    prize: 5000,
    emberix: 1800,
    bets: [
      { name: 'Front Pair', example: '12X', wins: 'Any 3 digit number that begins with 12' },
      { name: 'Back Pair', example: 'X23', wins: 'Any 3 digit number that ends with 23' },
      { name: 'Split Pair', example: '1X3', wins: 'Any 3 digit number that begins with 1 and ends with 3' },
    ],
  },
  combinationsUrl: rulesDocument('pick-3-emberix-combinations'),
});
