/*
 * Holds the game's own words, as markup. The Doubler is named for three kinds of option, of which
 * the configuration's overrides switch on just the standard multiplier. The non-breaking space
 * keeps a dollar sign beside its amount.
 */
import type { GameTexts } from 'site/game/common/GameTexts';

export const i18n = {
  secondaryBallName: 'Cash Ball',
  multiplierLabel: 'Doubler',
  multiplierIcon: '',
  multiplierHintText: '',
  multiplierPointsText: '',
  stdMultiplierLabel: 'Doubler',
  stdMultiplierIcon: '',
  stdMultiplierHintText: '',
  addonLabel: 'Doubler',
  addonIcon: '',
  addonHintText: '',
  payoutOption: 'Payment option',
  topPrizeLabel: 'Top Prize',
  topPrizeAmount: '$&nbsp;1000',
  topPrizeAmountCent: '$ 1000.00',
  topPrizeSublabel: 'A day for life',
  secondPrizeLabel: 'Second Prize',
  secondPrizeAmount: '$&nbsp;1000',
  secondPrizeAmountCent: '$ 1000.00',
  secondPrizeSublabel: 'A week for life',
} satisfies GameTexts;
