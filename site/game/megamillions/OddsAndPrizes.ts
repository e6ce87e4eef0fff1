/*
 * Builds the Mega Millions odds page once, when the module is first loaded: the table of matches
 * becomes rows, the rows go through the template, and the markup is the page's single panel.
 */
import { formatNumber } from 'site/core/utils/common/money';
import { matchedBalls, type OddsPage } from 'site/game/common/OddsPage';
import OddsAndPrizesTmpl from './templates/OddsAndPrizesTmpl.html';

const FACTORS = [2, 3, 4, 5, 10];

/** Matched numbers, whether the Mega Ball is among them, the odds, and the prize in dollars. */
const MATCHES: [count: number, withBall: boolean, odds: string, prize?: number][] = [
  [5, true, '290,472,336'],
  [5, false, '12,629,232', 1_000_000],
  [4, true, '893,761', 10_000],
  [4, false, '38,859', 500],
  [3, true, '13,965', 200],
  [3, false, '607', 10],
  [2, true, '665', 10],
  [1, true, '86', 7],
  [0, true, '35', 5],
];

const dollars = (prize: number) => `$${formatNumber(prize)}`;

/**
 * A match without a prize is the jackpot, which has no multiplied amounts and gets "n/a" for each
 * factor. The others are multiplied out: 500 becomes 1000, 1500, 2000, 2500 and 5000.
 */
const matches = MATCHES.map(([count, withBall, odds, prize]) => ({
  balls: matchedBalls(count, withBall ? 'Megaball' : undefined),
  odds,
  prize: prize ? dollars(prize) : 'Jackpot',
  multiplied: FACTORS.map((factor) => ({ factor, prize: prize ? dollars(factor * prize) : 'n/a' })),
}));

export const oddsAndPrizes: OddsPage = { panels: [{ name: 'Mega Millions', content: OddsAndPrizesTmpl({ matches }) }] };
