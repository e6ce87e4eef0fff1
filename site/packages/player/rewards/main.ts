/*
 * Maps the addresses of the rewards area to views, which are loaded when they are needed. Plain
 * pages stand in `pages`; the voucher wizard has a handler, because its address carries a game, a
 * step and a pick method that must be checked first.
 */
import { BaseRouter } from 'site/core/routers/BaseRouter';
import { NavigationUtils } from 'site/core/utils/common/NavigationUtils';
import { GameConfigurationLoader } from 'site/game/common/utils/rules/GameConfigurationLoader';
import { GameConfigurationManager } from 'site/game/common/utils/rules/GameConfigurationManager';

const WIZARD = 'player/rewards/voucher/:gameName/wizard/:step(/:params)';
const VALIDATION = 'player/rewards/voucherValidation';

/**
 * Steps count from 0 in the address, so '1' loads the second view.
 */
const steps = new Map<string, () => Promise<object>>([
  ['0', () => import('./voucherWizard/VoucherStepOneView')],
  ['1', () => import('./voucherWizard/VoucherStepTwoView')],
  ['2', () => import('./voucherWizard/VoucherStepThreeView')],
]);

/** The loyalty programme: points, and the vouchers that they buy. */
export class PlayerRewardsRouter extends BaseRouter {
  override pages() {
    return {
      'player/rewards': () => import('./views/RewardsHomeView'),
      'player/rewards/loyaltyHistory': () => import('./views/LoyaltyHistoryView'),
      'player/rewards/webEntry': () => import('./views/WebEntryView'),
      'player/rewards/createVouchers': () => import('./views/CreateVouchersView'),
      'player/rewards/viewVouchers': () => import('./views/ViewVouchersView'),
      'player/rewards/inviteFriend': () => import('./views/InviteFriendView'),
      [VALIDATION]: () => import('./views/VoucherValidationView'),
    };
  }

  override routes() {
    return { [WIZARD]: 'wizardHandler' };
  }

  override get permission() {
    return 'Edit';
  }

  override permissions() {
    return { [VALIDATION]: 'full' };
  }

  wizardHandler(gameName: string, step: string, pickMethod?: string) {
    const game = GameConfigurationManager.getGameConfiguration(gameName);
    const load = steps.get(step);
    // An unknown game, one not meant for vouchers or a step such as '3' leads back to the choice
    // of games.
    if (!game?.showInCreateVoucherPage || !load) return NavigationUtils.replace('#player/rewards/createVouchers');
    // Anything but 'handpicked', a missing value included, becomes 'quickpick'.
    const method = pickMethod === 'handpicked' ? pickMethod : 'quickpick';
    // The game's rules are loaded before the view's module, so the view can rely on them from the
    // start.
    return this.show(() => GameConfigurationLoader.requireRules([game]).then(load), [game, method]);
  }
}
