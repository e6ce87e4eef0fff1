import { WagerWizardStepOneView } from 'site/game/flows/wizard/drawBasedGames/views/WagerWizardStepOneView';
import { voucherFlow } from './voucherFlow';

export class VoucherStepOneView extends WagerWizardStepOneView {
  override get flow() {
    return voucherFlow;
  }

  /** A recent play goes on in the game's own wizard, where it costs money. */
  override render() {
    super.render().$('[data-qz-selector=recentPlay]').parent().remove();
    return this;
  }
}
