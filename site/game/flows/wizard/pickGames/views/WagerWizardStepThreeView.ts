import { getPrimaryNumbers } from 'site/game/common/utils/wager/boards';
import { arePickSelectionsValid } from 'site/game/common/utils/wager/digitRules';
import { BoardsStepView } from 'site/game/common/views/BoardsStepView';
import { pickSteps } from '../stepNames';

export class WagerWizardStepThreeView extends BoardsStepView {
  override get step() {
    return 3;
  }

  override stepNames() {
    return pickSteps(this);
  }

  override get backUrl() {
    return this.routeTo(2, this.pickMethod, ...(this.isEditing ? ['edit'] : []));
  }

  /** The bet of a ticket under edit keeps its plays. */
  override get backConfirmMessage() {
    return this.isEditing ? undefined : super.backConfirmMessage;
  }

  /** Plays that were made for another bet may be none of this one. */
  override prepare() {
    super.prepare();
    const wager = this.getWagerModel();
    const rows = wager.get('rows').filter((row) => arePickSelectionsValid(wager, getPrimaryNumbers(row)));
    wager.set({ rows });
  }
}
