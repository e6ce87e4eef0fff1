import { currencyCentsToDollarsFormatted, formatNumber, stripDecimalsIfZeros } from 'site/core/utils/common/money';
import type { OddsPage } from 'site/game/common/OddsPage';
import DigitBetsTmpl from 'site/game/common/templates/DigitBetsTmpl.html';
import './digitOdds.css';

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
  /** The Emberix digit may take the place of each drawn one. */
  const chancesOf = (ways: number, { prize, emberix }: Prizes, outcomes = 10 ** digits) => ({
    combinations: ways * digits,
    base: { odds: odds(outcomes / ways), prizes: prizesOf(prize) },
    emberix: { odds: odds(outcomes / ways / digits), prizes: prizesOf(emberix) },
  });
  // The smaller game rounds its odds to whole numbers.
  const odds = (against: number) => `1:${formatNumber(Number(against.toFixed(digits === 3 ? 0 : 1)))}`;
  const ofOrders = (kind: string, pays: (box: Prizes) => Prizes) =>
    boxes.map((box) => {
      const orders = ordersOf(box.example);
      return {
        name: `${orders.length}-Way ${kind}`,
        key: `a ${digits}-digit number with ${box.pattern}`,
        example: box.example,
        wins: orders.join(', '),
        ...chancesOf(orders.length, pays(box)),
      };
    });

  const example = '1234'.slice(0, digits);
  const ofStraight = [{ name: 'Straight', example, wins: example, ...chancesOf(1, straight) }];
  const ofPairs = pairs.bets.map((bet) => ({ ...bet, ...chancesOf(1, pairs, 100) }));
  const panel = (name: string, lead: string, bets: object[]) => ({
    name,
    content: DigitBetsTmpl({ name, lead, bets, emberixLabel: EMBERIX_LABEL }),
  });
  return {
    choice: 'Choose Bet Type',
    panels: [
      panel('Straight', '<b>Straight:</b> match the drawn digits in exact order.', ofStraight),
      panel(
        'Box',
        '<b>Box:</b> match the drawn digits in any order.',
        ofOrders('Box', (box) => box),
      ),
      { name: 'Straight<br>/Box', content: STRAIGHT_BOX + EMBERIX_LABEL + STRAIGHT_BOX },
      panel(
        'Wheel',
        '<b>Wheel:</b> play every order of your digits as a Straight, and win in any of them. The wager is multiplied by the number of orders.',
        ofOrders('Wheel', () => straight),
      ),
      panel('Pair bets', '<b>Pair Bets:</b> choose only two digits, and match them in their places.', ofPairs),
    ],
    notes: `*For more information, see the <a href="${combinationsUrl}" title="${COMBINATIONS}" data-qz-selector="emberix-odds">${COMBINATIONS}</a>.`,
  };
}

const COMBINATIONS = 'EMBERIX Odds &amp; Prizes Winning Combinations';
const EMBERIX_LABEL = '<h3 class="caption emberix-header-label">EMBERIX Odds &amp; Prizes</h3>';
const STRAIGHT_BOX = `<section class="card straight-box__description"><div class="card__body stack stack--tight">
<p><b>Straight/Box:</b> two bets in one. In exact order your digits win the Straight prize and the Box prize, in any other order the Box prize.</p>
<p>The smallest bet is $1.00: 50¢ for Straight and 50¢ for Box. With Emberix it is $2.00.</p>
</div></section>`;

/** For a bet of 50 cents, and of a dollar. */
const prizesOf = (cents: number) => [cents / 2, cents].map(dollars);
const dollars = (cents: number) => `$${stripDecimalsIfZeros(currencyCentsToDollarsFormatted(cents))}`;

/** Every order of the digits once, in rising order. */
function ordersOf(digits: string): string[] {
  if (digits.length < 2) return [digits];
  return [...new Set(digits)].flatMap((first) => ordersOf(digits.replace(first, '')).map((rest) => first + rest));
}
