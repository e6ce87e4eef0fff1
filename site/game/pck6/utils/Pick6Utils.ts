import { inDollars } from 'site/core/utils/common/money';
import type { PrizeTier } from 'site/externalServices/qz/models/Draw';
import type { DrawInfoModel } from 'site/externalServices/qz/models/DrawInfoModel';
import { payoutsMarkup, tiersOfRun } from 'site/game/common/utils/draws/payouts';

const DOUBLE_PLAY_PRIZE = 25_000_000;

const isTopPrize = ({ name }: PrizeTier) => name.trim().startsWith('6/6');
/** The top prize is told once for those who take it over the years, and once for those who take it in cash. */
const countWinners = (tiers: PrizeTier[]) =>
  tiers.filter(isTopPrize).reduce((sum, tier) => sum + (tier.shareCount || 0), 0);

export const Pick6Utils = {
  /** Who won the top prize of a draw, and what each match paid. */
  generateWinnersAndPayoutsHTML(draw: DrawInfoModel): string {
    const tiers = draw.get('prizeTiers') ?? [];
    const jackpot = draw.get('estimatedJackpot') || 0;
    return payoutsMarkup([
      { rows: rowsOf(tiersOfRun(tiers, 'regular'), '6/6 Payout:', jackpot) },
      { title: 'Double Play', rows: rowsOf(tiersOfRun(tiers, 'doubleplay'), '6/6 DP Payout:', DOUBLE_PLAY_PRIZE) },
    ]);
  },
};

function rowsOf(tiers: PrizeTier[], topLabel: string, topPrize: number): [string, string | number][] {
  if (!tiers.length) return [];
  const winners = countWinners(tiers);
  return [
    ['Top Prize Winners:', winners],
    [topLabel, inDollars(winners ? topPrize : 0)],
    ...tiers
      .filter((tier) => !isTopPrize(tier))
      .map(({ name, shareAmount }): [string, string] => [`${name.trim()} Payout:`, inDollars(shareAmount)]),
  ];
}
