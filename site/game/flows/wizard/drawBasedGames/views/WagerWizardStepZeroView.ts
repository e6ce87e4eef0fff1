/*
 * Draw-based games use the common game page as it is.
 */
import { GamePageView } from 'site/game/common/views/GamePageView';

export class WagerWizardStepZeroView extends GamePageView {}
