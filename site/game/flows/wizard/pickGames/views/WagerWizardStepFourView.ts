/*
 * Shows the last step of a pick game's wizard, with its drawings, game options and Fendrel.
 */
import { FavoritesManager } from 'site/game/common/managers/FavoritesManager';
import { WagerUtils } from 'site/game/common/utils/wager/WagerUtils';
import { fendrelSwitch, gameSwitches } from 'site/game/common/utils/wager/wagerOptions';
import { DrawOptionsStepView } from 'site/game/common/views/DrawOptionsStepView';
import { texts } from 'site/nls/i18n';
import { pickSteps } from '../stepNames';

export class WagerWizardStepFourView extends DrawOptionsStepView {
  override get step() {
    return 4;
  }

  override stepNames() {
    return pickSteps(this);
  }

  override optionGroups() {
    const { game } = this;
    const wager = this.getWagerModel();
    // Fendrel is offered only if the game supports it and no favorite is being created or edited.
    // Otherwise its group stays in the list with no options.
    const offersFendrel = WagerUtils.supportsFendrel(game) && !FavoritesManager.isCreateNewOrEditExistingFavorite();
    return [
      { options: this.drawsOptions() },
      { title: texts.selectGameOptions, options: gameSwitches(game, wager) },
      { title: texts.addFendrel, options: offersFendrel ? [fendrelSwitch(game, wager)] : [] },
    ];
  }
}
