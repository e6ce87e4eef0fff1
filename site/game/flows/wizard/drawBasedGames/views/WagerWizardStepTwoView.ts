/*
 * Gives the common boards step its place and names among the draw-based steps.
 */
import { BoardsStepView } from 'site/game/common/views/BoardsStepView';
import { drawBasedSteps } from '../stepNames';

export class WagerWizardStepTwoView extends BoardsStepView {
  override get step() {
    return 2;
  }

  override stepNames() {
    return drawBasedSteps(this);
  }
}
