import { formatPoints } from 'site/game/common/utils/wager/wagerCard';
import type { WizardFlow } from 'site/game/common/WizardFlow';

/** A wager that points pay for. Its addresses count the steps from 0, as the game's own page isn't among them. */
export const voucherFlow: WizardFlow = {
  routeTo: ({ classname }, step, ...[pickMethod]) =>
    step
      ? ['#player/rewards/voucher', classname, 'wizard', step - 1, ...(pickMethod ? [pickMethod] : [])].join('/')
      : '#player/rewards/createVouchers',
  firstStep: 1,
  takesPoints: true,
  formatCost: formatPoints,
};
