import { inDollars } from 'site/core/utils/common/money';
import type { PrizeTier } from 'site/externalServices/qz/models/Draw';
import type { DrawInfoModel } from 'site/externalServices/qz/models/DrawInfoModel';
import { payoutsMarkup, tiersOfRun } from 'site/game/common/utils/draws/payouts';
import { i18n } from '../nls/i18n';

const TARGELLE = /b-e/i;

export const Cash5Utils = {
  /** What each match of a draw paid. */
  generateWinnersAndPayoutsHTML(draw: DrawInfoModel): string {
    const hasTargelle = draw.get('results')?.[0]?.primary?.some((entry) => /b-/i.test(entry));
    const tiers = parsePrizeTiersData(draw.get('prizeTiers') ?? [], hasTargelle);
    return payoutsMarkup([
      { rows: tiersOfRun(tiers, 'regular').map((tier) => [labelOf(tier), inDollars(tier.shareAmount)]) },
      {
        title: i18n.jadeorbDoubleDraw,
        rows: tiersOfRun(tiers, 'jadeorb').map((tier) => [
          labelOf(tier),
          inDollars(tier.shareCount ? tier.shareAmount : 0),
        ]),
      },
    ]);
  },
};

/** From the best match down; a draw with a Targelle has no XTRA prizes. */
function parsePrizeTiersData(tiers: PrizeTier[], hasTargelle = false): PrizeTier[] {
  return tiers
    .filter(({ name }) => !hasTargelle || !/xtra/i.test(name))
    .map((tier) => ({ tier, weight: weightOf(tier) }))
    .sort((a, b) => b.weight - a.weight)
    .map(({ tier }) => tier);
}

/** With the Targelle, a match is worth a little more than without, and less than the next better match. */
function weightOf({ name }: PrizeTier) {
  const [, matched = 0] = /^\s*(\d)\/\d/.exec(name) ?? [];
  return Number(matched) + (TARGELLE.test(name) ? 0.5 : 0);
}

const labelOf = ({ name }: PrizeTier) =>
  `${name.replace(TARGELLE, '').trim()} Payout${TARGELLE.test(name) ? ' w/Targelle' : ''}:`;
