/*
 * Turns the wizard's third step into the making of a voucher that only points can pay for. It
 * narrows the inherited options and replaces the actions; buyNow then reads the player's points
 * and opens the confirmation, and buyVoucher runs only from the confirmation's callback.
 */
import { UserBalanceManager } from 'site/game/common/managers/UserBalanceManager';
import { confirmPurchase } from 'site/game/common/utils/purchase/confirmPurchase';
import { ACTIONS } from 'site/game/common/views/DrawOptionsStepView';
import { WagerWizardStepThreeView } from 'site/game/flows/wizard/drawBasedGames/views/WagerWizardStepThreeView';
import { texts } from 'site/nls/i18n';
import { buyVoucher } from './buyVoucher';
import { voucherFlow } from './voucherFlow';

const OFFERED = ['duration', 'stake', 'drawName', 'multiplier', 'fendrel'];

export class VoucherStepThreeView extends WagerWizardStepThreeView {
  override get flow() {
    return voucherFlow;
  }

  override optionGroups() {
    return this.withOnly(OFFERED, super.optionGroups());
  }

  override actions() {
    return { main: [{ name: 'buyNow', text: texts.rewards.createVoucher }], more: [ACTIONS.playslip, ACTIONS.cancel] };
  }

  override async buyNow() {
    const wager = this.getWagerModel();
    // Read anew for each purchase and before the popup: if the reading fails, no confirmation
    // opens.
    const points = await this.whileShown(UserBalanceManager.readPoints());
    confirmPurchase({
      wager,
      points,
      amount: this.calculateAmount(),
      isPointsOnly: true,
      cancelCallback: () => this.cancelWizard(),
      confirmationCallback: () => buyVoucher(wager, this.game),
    });
  }

  protected override offersQuantity() {
    return false;
  }
}
