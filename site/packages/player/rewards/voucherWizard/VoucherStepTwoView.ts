/*
 * The wizard's second step as inherited, but led by the voucher's flow.
 */
import { WagerWizardStepTwoView } from 'site/game/flows/wizard/drawBasedGames/views/WagerWizardStepTwoView';
import { voucherFlow } from './voucherFlow';

export class VoucherStepTwoView extends WagerWizardStepTwoView {
  override get flow() {
    return voucherFlow;
  }
}
