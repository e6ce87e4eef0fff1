import { getMinNumbersForBetType } from 'site/game/common/utils/wager/betTypes';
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

  /** Plays that were made for a bet with another number of digits are none of this one. */
  override prepare() {
    super.prepare();
    const wager = this.getWagerModel();
    const digits = getMinNumbersForBetType(this.game, wager.get('betType'));
    if (wager.get('rows').some(({ primary }) => primary.length !== digits)) wager.set('rows', []);
  }
}
