/*
 * Reuses the draw based games' first step, changing just the step names to include the bet.
 */
import { WagerWizardStepOneView as PlayingOptionsView } from '../../drawBasedGames/views/WagerWizardStepOneView';
import { pickSteps } from '../stepNames';

export class WagerWizardStepOneView extends PlayingOptionsView {
  override stepNames() {
    return pickSteps(this);
  }
}
