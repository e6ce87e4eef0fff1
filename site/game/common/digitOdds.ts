import { currencyCentsToDollarsFormatted, formatNumber, stripDecimalsIfZeros } from 'site/core/utils/common/money';
import type { OddsPage } from 'site/game/common/OddsPage';
import DigitBetsTmpl from 'site/game/common/templates/DigitBetsTmpl.html';

/** In cents for a bet of a dollar. */
interface Prizes {
  prize: number;
  emberix: number;
}

interface DigitOdds {
  digits: 3 | 4;
  straight: Prizes;
  /** By an example of the digits: how many are alike makes the odds. */
  boxes: (Prizes & { example: string; pattern: string })[];
  pairs: Prizes & { bets: { name: string; example: string; wins: string }[] };
  /** Lists all orders that win with Emberix. */
  combinationsUrl: string;
}

/** The odds of a game of digits, worked out from the orders in which its bets win. */
export function digitOddsPage({ digits, straight, boxes, pairs, combinationsUrl }: DigitOdds): OddsPage {
  // The smaller game rounds its odds to whole numbers.
  const odds = (outcomes: number, ways: number) =>
    `1:${formatNumber(Number((outcomes / ways).toFixed(digits === 3 ? 0 : 1)))}`;
  /** The Emberix digit may take the place of each drawn one. */
  const rowsOf = (name: string, ways: number, { prize, emberix }: Prizes, outcomes = 10 ** digits) => [
    { name, odds: odds(outcomes, ways), prizes: [prize / 2, prize].map(dollars) },
    { name: 'EMBERIX', odds: odds(outcomes, ways * digits), prizes: [emberix / 2, emberix].map(dollars) },
  ];
  const ofOrders = (kind: string, prizesOf: (box: Prizes) => Prizes) =>
    boxes.map((box) => {
      const orders = ordersOf(box.example);
      const name = `${orders.length}-Way ${kind}`;
      return {
        name: `${name}: ${box.pattern}`,
        example: box.example,
        wins: orders.join(', '),
        combinations: digits * orders.length,
        rows: rowsOf(kind, orders.length, prizesOf(box)),
      };
    });

  const example = '1234'.slice(0, digits);
  const ofStraight = [
    { name: 'Straight', example, wins: example, combinations: digits, rows: rowsOf('Straight', 1, straight) },
  ];
  const ofPairs = pairs.bets.map((bet) => ({ ...bet, combinations: digits, rows: rowsOf('Pair', 1, pairs, 100) }));
  const panel = (name: string, lead: string, bets: object[]) => ({ name, content: DigitBetsTmpl({ lead, bets }) });
  return {
    choice: 'Choose Bet Type',
    panels: [
      panel('Straight', '<b>Straight:</b> match the drawn digits in exact order.', ofStraight),
      panel(
        'Box',
        '<b>Box:</b> match the drawn digits in any order.',
        ofOrders('Box', (box) => box),
      ),
      { name: 'Straight<br>/Box', content: STRAIGHT_BOX },
      panel(
        'Wheel',
        '<b>Wheel:</b> play every order of your digits as a Straight, and win in any of them. The wager is multiplied by the number of orders.',
        ofOrders('Wheel', () => straight),
      ),
      panel('Pair bets', '<b>Pair Bets:</b> choose only two digits, and match them in their places.', ofPairs),
    ],
    notes: `*For more information, see the <a href="${combinationsUrl}" data-qz-selector="emberix-odds">EMBERIX Odds &amp; Prizes Winning Combinations</a>.`,
  };
}

const STRAIGHT_BOX = `<section class="card"><div class="card__body stack stack--tight">
<p><b>Straight/Box:</b> two bets in one. In exact order your digits win the Straight prize and the Box prize, in any other order the Box prize.</p>
<p>The smallest bet is $1.00: 50¢ for Straight and 50¢ for Box. With Emberix it is $2.00.</p>
</div></section>`;

const dollars = (cents: number) => `$${stripDecimalsIfZeros(currencyCentsToDollarsFormatted(cents))}`;

/** Every order of the digits once, in rising order. */
function ordersOf(digits: string): string[] {
  if (digits.length < 2) return [digits];
  return [...new Set(digits)].flatMap((first) => ordersOf(digits.replace(first, '')).map((rest) => first + rest));
}
